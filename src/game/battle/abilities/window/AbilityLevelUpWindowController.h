#pragma once
// The window of a level-up. It lists what the player holds and offers up to three abilities, of which the chosen one is
// granted once it has closed. If none is left, it offers a heal and coins.

#include "framework/view/windows/WindowController.h"
#include "game/battle/abilities/window/AbilityUpgradeButton.h"

namespace Entities {

class AbilityListDisplay;
class AbilityManager;

class AbilityLevelUpWindowController : public WindowController<> {
public:
    static void Describe(TypeBuilder<AbilityLevelUpWindowController>& type);

    void RefreshAbilities();
    void OnAbilityUpgraded(const AbilityObtainBundle& bundle);
    // Nothing in a run has health to restore yet, so this only closes the window.
    void OnHealSelected();
    void OnCoinsSelected();

private:
    using Self = AbilityLevelUpWindowController;

    void PrepareToOpenWindow() override;
    void OnWindowClosing() override;
    void OnWindowClosed(bool onPreload) override;

    std::vector<Ref<AbilityUpgradeButton>> AbilityUpgradeButtons_;
    Ref<AbilityListDisplay> ActiveAbilityDisplay_, PassiveAbilityDisplay_;
    Ref<AToggleableBehaviour> AbilitiesAvailableToggle_;
    Ref<Button> HealButton_, CoinsButton_;

    Ref<AbilityManager> abilityManager_;
    std::optional<AbilityObtainBundle> selectedAbility_;
};

} // namespace Entities
