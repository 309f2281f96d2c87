/*
 * Declares a choice that keeps its offer as an optional bundle and reports a click through a
 * signal, so the owner decides what choosing means.
 */
#pragma once
// One choice of a level-up. It only says that it was chosen.

#include "game/battle/abilities/model/AbilityRequirement.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class AbilityInstanceDisplay;

class AbilityUpgradeButton : public Component {
public:
    static void Describe(TypeBuilder<AbilityUpgradeButton>& type);

    void SetAbility(const std::optional<AbilityObtainBundle>& bundle);
    // Takes the same path as a real offer, so the stored bundle and the visibility cannot drift
    // apart.
    void SetEmpty() { SetAbility(std::nullopt); }
    Signal<const AbilityObtainBundle&>& AbilityUpgradedSignal() { return abilityUpgradedSignal_; }

private:
    void OnCreate() override;
    void OnClicked();

    Ref<AbilityInstanceDisplay> AbilityDisplay_;
    Ref<Button> AbilityLevelUpButton_;
    Ref<AToggleableBehaviour> VisibilityToggle_;

    std::optional<AbilityObtainBundle> abilityBundle_;
    Signal<const AbilityObtainBundle&> abilityUpgradedSignal_;
};

} // namespace Entities
