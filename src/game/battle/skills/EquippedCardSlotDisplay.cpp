/*
 * Shows whether a skill's slot is locked, judging by an optional requirement. The state is set
 * when the slot is linked to its parent view, and a change of language refreshes the display.
 */
#include "game/battle/skills/EquippedCardSlotDisplay.h"

#include "engine/localization/Localization.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(EquippedCardSlotDisplay);

void EquippedCardSlotDisplay::Describe(TypeBuilder<EquippedCardSlotDisplay>& type) {
    type.Base<BaseEquippedCardSlotDisplay>();
    type.Field("UnlockRequirement", &EquippedCardSlotDisplay::UnlockRequirement_);
    type.Field("SlotLockedToggle", &EquippedCardSlotDisplay::SlotLockedToggle_);
}

void EquippedCardSlotDisplay::OnCreate() {
    BaseEquippedCardSlotDisplay::OnCreate();
    Localization::SelectedLocaleChanged().Add(Bind<&EquippedCardSlotDisplay::OnLocaleChanged>(this));
}

bool EquippedCardSlotDisplay::IsUnlocked() const {
    return ConditionExtensions::TryEvaluate(UnlockRequirement_);
}

void EquippedCardSlotDisplay::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    BaseEquippedCardSlotDisplay::OnLinked(parentViewBehaviour);
    // The toggle is on while the slot is locked. Without a requirement it keeps the state it came
    // with. Progress made after linking shows only when the slot is linked again.
    if (SlotLockedToggle_ && UnlockRequirement_) SlotLockedToggle_->State(!IsUnlocked());
}

} // namespace Entities
