/*
 * Runs one level-up from opening to grant. Opening clears the last choice, lists the held
 * abilities and asks the manager for candidates, which go to the upgrade buttons. A button's
 * signal brings the chosen bundle back, which is kept while the window closes and handed to the
 * manager once it is closed. When there are no candidates, the heal and coins buttons are bound
 * instead, and both are released again on closing.
 */
#include "game/battle/abilities/window/AbilityLevelUpWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/abilities/model/AbilityManager.h"
#include "game/battle/abilities/window/AbilityDisplays.h"
#include "game/common/currency/CurrencyGlobalData.h"

namespace Entities {

namespace {

// Keeps the order of the abilities, so the place of each display follows the order in the run
// state. Entries must not be null.
AbilityDefinitionList DefinitionsOfAbilities(const AbilityList& abilities) {
    AbilityDefinitionList definitions;
    for (const auto& ability : abilities)
        definitions.push_back(ability->Definition());
    return definitions;
}

} // namespace

REGISTER_TYPE(AbilityLevelUpWindowController);

void AbilityLevelUpWindowController::Describe(TypeBuilder<AbilityLevelUpWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("AbilityUpgradeButtons", &Self::AbilityUpgradeButtons_);
    type.Field("ActiveAbilityDisplay", &Self::ActiveAbilityDisplay_);
    type.Field("PassiveAbilityDisplay", &Self::PassiveAbilityDisplay_);
    type.Field("AbilitiesAvailableToggle", &Self::AbilitiesAvailableToggle_);
    type.Field("HealButton", &Self::HealButton_);
    type.Field("CoinsButton", &Self::CoinsButton_);
}

void AbilityLevelUpWindowController::PrepareToOpenWindow() {
    // A window that is used again would grant its last choice a second time.
    selectedAbility_.reset();
    abilityManager_ = AGame::Service<AbilityManager>();
    // The state is dereferenced at once, so the window may open only while a run state exists.
    const AbilitiesRunState& state = *abilityManager_->CurrentState();
    ActiveAbilityDisplay_->SetAbilities(DefinitionsOfAbilities(state.ActiveAbilities()));
    PassiveAbilityDisplay_->SetAbilities(DefinitionsOfAbilities(state.PassiveAbilities()));
    // Must come after abilityManager_ is set, since the candidates are asked of it.
    RefreshAbilities();
}

void AbilityLevelUpWindowController::RefreshAbilities() {
    const std::vector<AbilityObtainBundle> candidates = abilityManager_->GenerateLevelUpAbilities();
    AbilitiesAvailableToggle_->State(!candidates.empty());
    if (candidates.empty()) {
        // AddUnique keeps a second refresh in the same window from binding the handler twice,
        // which for the coins would claim the reward twice on one click.
        HealButton_->OnClick().AddUnique(Bind<&Self::OnHealSelected>(this));
        CoinsButton_->OnClick().AddUnique(Bind<&Self::OnCoinsSelected>(this));
        return;
    }
    // Every button is visited so that none keeps an earlier offer. With two candidates and three
    // buttons, the third is emptied; candidates beyond the last button are not offered.
    for (std::size_t index = 0; index < AbilityUpgradeButtons_.size(); ++index) {
        AbilityUpgradeButton& button = *AbilityUpgradeButtons_[index];
        if (index < candidates.size()) {
            button.SetAbility(candidates[index]);
            button.AbilityUpgradedSignal().AddListener(Bind<&Self::OnAbilityUpgraded>(this));
        } else {
            button.SetEmpty();
        }
    }
}

void AbilityLevelUpWindowController::OnAbilityUpgraded(const AbilityObtainBundle& bundle) {
    // The bundle is copied, so it outlives the signal that brought it. It has to be stored before
    // the window is told to close, because the grant reads it afterwards.
    selectedAbility_ = bundle;
    CloseWindow();
}

void AbilityLevelUpWindowController::OnHealSelected() {
    CloseWindow();
}

void AbilityLevelUpWindowController::OnCoinsSelected() {
    const int coins = abilityManager_->AbilityActionConfig()->CoinsReward();
    AGame::Service<IGlobalRewardClaimer>()->TryClaim(New<CurrencyIntRewardInstance>(CurrencyGlobalData::Coins(), coins),
                                                     nullptr);
    CloseWindow();
}

void AbilityLevelUpWindowController::OnWindowClosing() {
    // Runs on every closing, also when candidates were offered and these handlers were not bound.
    // The method and object must match those given to AddUnique.
    HealButton_->OnClick().Remove(Bind<&Self::OnHealSelected>(this));
    CoinsButton_->OnClick().Remove(Bind<&Self::OnCoinsSelected>(this));
}

void AbilityLevelUpWindowController::OnWindowClosed(bool) {
    // A window that closes without a choice, or after heal or coins, has no bundle and grants
    // nothing.
    if (selectedAbility_ && abilityManager_) abilityManager_->AddAbility(*selectedAbility_);
}

} // namespace Entities
