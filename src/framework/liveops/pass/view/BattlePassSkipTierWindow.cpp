/*
 * Checks the context, finds the pass and offers one tier skip for sale, then waits for the
 * purchase or for a change of the season. A wrong context, an ID that no active pass has, or a
 * pass at its last tier makes the opening throw before any listener is added. A successful
 * purchase asks the pass to skip a tier and closes the window.
 */
#include "framework/liveops/pass/view/BattlePassSkipTierWindow.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/PurchaseWithCurrencyButton.h"
#include "framework/liveops/pass/view/BattlePassWindowContexts.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/rewards/display/RewardDisplayControllers.h"

namespace Qorv {

REGISTER_TYPE(BattlePassSkipTierWindow);

void BattlePassSkipTierWindow::Describe(TypeBuilder<BattlePassSkipTierWindow>& type) {
    type.Base<BaseWindowController>();
    type.Field("PurchaseButton", &BattlePassSkipTierWindow::PurchaseButton_).Required();
    type.Field("TierRewards", &BattlePassSkipTierWindow::TierRewards_);
}

void BattlePassSkipTierWindow::PrepareToOpenWindow(const Any& context) {
    BaseWindowController::PrepareToOpenWindow(context);
    if (!context.Is<Ref<BattlePassWindowContext>>()) throw ArgumentException("Invalid context type.");
    const auto seasons = AGame::Service<SeasonalityManager>();
    const Ref<SeasonModuleID> passID = context.Get<Ref<BattlePassWindowContext>>()->BattlePassID();
    if (!seasons || !seasons->TryGetActiveUniqueModule(passID, pass_)) throw ArgumentException("Invalid BattlePassID.");
    // With a last track tier of 9, a player at tier 8 can still buy tier 9, while one at tier 9
    // gets the exception. ShowNextRewards relies on this when it asks for the tier after the
    // current one.
    if (pass_->CurrentTier() >= pass_->Template()->LastTrackTier())
        throw ArgumentException("Battle Pass is already at max tier.");

    PurchaseButton_->SetPurchaseCost(pass_->GetCurrentTierSkipCost());
    PurchaseButton_->SignalOnPurchaseSuccess().AddListener(Bind<&BattlePassSkipTierWindow::OnPurchaseSuccess>(this));
    // The season can end while the window is open, so it is watched until OnWindowClosed takes the
    // listener off.
    pass_->ParentSeason()->StateChanged().AddListener(Bind<&BattlePassSkipTierWindow::OnSeasonStateChanged>(this));
    if (TierRewards_) ShowNextRewards();
}

// Gathers the next tier's rewards into one combined reward, leaving out tracks that are still
// locked. At tier 4 with one of two tracks unlocked, it shows that track's reward for tier 5.
void BattlePassSkipTierWindow::ShowNextRewards() const {
    const auto rewards = New<MultiRewardInstance>();
    for (const Ref<BattlePassTrackRecord>& record : pass_->Tracks())
        if (pass_->IsTrackUnlocked(record->TrackDefinition()))
            rewards->AddReward(pass_->GetTierReward(pass_->CurrentTier() + 1, record->TrackDefinition()));
    TierRewards_->ShowOnly(rewards);
}

void BattlePassSkipTierWindow::OnPurchaseSuccess() {
    pass_->TrySkipTier();
    CloseWindow();
}

void BattlePassSkipTierWindow::OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState state) {
    // Nobody could claim the rewards of a tier that is bought now.
    if (state == SeasonState::Ended) CloseWindowImmediately();
}

void BattlePassSkipTierWindow::OnWindowClosed(bool onPreload) {
    // Both the pass and its season may be null here, and then there is no listener to take off.
    if (const Ref<SeasonInstance> season = pass_ ? pass_->ParentSeason() : nullptr)
        season->StateChanged().RemoveListener(Bind<&BattlePassSkipTierWindow::OnSeasonStateChanged>(this));
    if (TierRewards_) TierRewards_->CleanDisplay();
    BaseWindowController::OnWindowClosed(onPreload);
}

} // namespace Qorv
