/*
 * Keeps a stored unlock state in step with a requirement and tells listeners of each check.
 * Initialize starts the watching and Terminate ends it. Readers get the stored value, which is
 * false until Initialize has run, whatever the requirement says.
 */
#include "game/common/navigation/NavigationScreenDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Entities {

REGISTER_TYPE(NavigationScreenDefinition);

void NavigationScreenDefinition::Describe(TypeBuilder<NavigationScreenDefinition>& type) {
    type.Base<AddressableScreenDefinition>();
    type.Field("NameLocalized", &NavigationScreenDefinition::NameLocalized_);
    type.Field("ConditionTextLocalized", &NavigationScreenDefinition::ConditionTextLocalized_);
    type.Field("UnlockRequirement", &NavigationScreenDefinition::UnlockRequirement_);
    type.Field("Colors", &NavigationScreenDefinition::Colors_);
    type.Field("Sprites", &NavigationScreenDefinition::Sprites_);
}

void NavigationScreenDefinition::Initialize() {
    Watch(UnlockRequirement_, Bind<&NavigationScreenDefinition::CheckUnlockState>(this));
    // The first state is worked out right away, without waiting for the requirement to change.
    CheckUnlockState();
}

void NavigationScreenDefinition::Terminate() {
    Unwatch(UnlockRequirement_, Bind<&NavigationScreenDefinition::CheckUnlockState>(this));
}

void NavigationScreenDefinition::CheckUnlockState() {
    // Stored before the signal goes out, so a listener that asks UnlockState() gets the new value.
    unlockState_ = ConditionExtensions::TryEvaluate(UnlockRequirement_);
    unlockStateChanged_.Dispatch(unlockState_);
}

} // namespace Entities
