/*
 * Shows one offered bundle and sends that same bundle out when the button is clicked. The stored
 * bundle links the two steps: SetAbility replaces it, and a click reads whatever is there at that
 * moment.
 */
#include "game/battle/abilities/window/AbilityUpgradeButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/abilities/window/AbilityDisplays.h"

namespace Entities {

REGISTER_TYPE(AbilityUpgradeButton);

void AbilityUpgradeButton::Describe(TypeBuilder<AbilityUpgradeButton>& type) {
    type.Base<Component>();
    type.Field("AbilityDisplay", &AbilityUpgradeButton::AbilityDisplay_);
    type.Field("AbilityLevelUpButton", &AbilityUpgradeButton::AbilityLevelUpButton_);
    type.Field("VisibilityToggle", &AbilityUpgradeButton::VisibilityToggle_);
}

void AbilityUpgradeButton::OnCreate() {
    if (AbilityLevelUpButton_) AbilityLevelUpButton_->OnClick().AddUnique(Bind<&AbilityUpgradeButton::OnClicked>(this));
}

void AbilityUpgradeButton::SetAbility(const std::optional<AbilityObtainBundle>& bundle) {
    abilityBundle_ = bundle;
    // An empty offer leaves the old picture in place and relies on the toggle below to hide it.
    if (bundle && AbilityDisplay_) AbilityDisplay_->SetDefinition(bundle->Definition);
    if (VisibilityToggle_) VisibilityToggle_->State(bundle.has_value());
}

void AbilityUpgradeButton::OnClicked() {
    // An emptied button has no bundle, so a click on it sends nothing.
    if (abilityBundle_) abilityUpgradedSignal_.Dispatch(*abilityBundle_);
}

} // namespace Entities
