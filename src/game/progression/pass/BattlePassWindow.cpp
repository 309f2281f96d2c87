/*
 * Binds a window to one active pass module and keeps it current until it closes.
 * PrepareToOpenWindow finds the season manager and the pass and listens for season changes and
 * swaps; OnWindowOpening adds the pass's own signals, which all end in Refresh. TryShowPass sets
 * activeModule_, which most other methods dereference unchecked, so it must succeed before they
 * run. A swap repeats the cycle in place: unregister, show, refresh, register, scroll.
 */
#include "game/progression/pass/BattlePassWindow.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"
#include "framework/liveops/pass/view/BattlePassScrollerController.h"
#include "framework/liveops/pass/view/BattlePassTrackController.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

REGISTER_TYPE(BattlePassWindow);

// The strings are the keys by which window data sets these fields, so renaming one cuts off the
// data that uses it.
void BattlePassWindow::Describe(TypeBuilder<BattlePassWindow>& type) {
    using Self = BattlePassWindow;
    type.Base<AWindowController>();
    type.Field("OverrideClaimMode", &Self::OverrideClaimMode_);
    type.Field("ClaimAllButton", &Self::ClaimAllButton_);
    type.Field("ScrollerController", &Self::ScrollerController_).Was("TracksController");
    type.Field("TracksControllers", &Self::TracksControllers_);
    type.Field("MultiBattlePassModuleID", &Self::MultiBattlePassModuleID_);
    type.Field("DefaultBattlePassModuleID", &Self::DefaultBattlePassModuleID_);
    type.Field("IsMultiBattlePass", &Self::IsMultiBattlePass_);
}

// A toggled override wins over the module's own default, and without a module the answer is
// Single.
BattlePassClaimMode BattlePassWindow::ClaimMode() const {
    if (OverrideClaimMode_.IsToggled()) return OverrideClaimMode_.Field();
    return activeModule_ ? activeModule_->DefaultClaimMode() : BattlePassClaimMode::Single;
}

void BattlePassWindow::PrepareToOpenWindow() {
    if (!AGame::TryGetService(seasons_))
        throw ArgumentException("Could not get Seasonality manager or Battle Pass Module");
    const bool isMultiPass = seasons_->TryGetActiveUniqueModule(MultiBattlePassModuleID_, multiPass_);
    if (IsMultiBattlePass_) IsMultiBattlePass_->State(isMultiPass);

    // The default ID serves two cases: no group is running, or the group names no active pass.
    const Ref<SeasonModuleID> chosenID = multiPass_ ? multiPass_->GetActiveBattlePassModule() : nullptr;
    if (!TryShowPass(chosenID ? chosenID : DefaultBattlePassModuleID_))
        throw ArgumentException("Could not get Battle Pass Module");
    // The listeners come after both throws, so a failed preparation leaves none behind.
    seasons_->SeasonStateChanged().AddListener(Bind<&BattlePassWindow::OnSeasonStateChanged>(this));
    if (multiPass_)
        multiPass_->SignalOnDisplayedPassChanged().AddListener(Bind<&BattlePassWindow::OnDisplayedPassChanged>(this));
}

// ClaimMode and the button's count read activeModule_, so the lookup has to come first. On failure
// no widget is touched.
bool BattlePassWindow::TryShowPass(const Ref<SeasonModuleID>& passID) {
    if (!seasons_->TryGetActiveUniqueModule(passID, activeModule_)) return false;
    UpdateClaimAllButton();
    ScrollerController_->BattlePassClaimMode(ClaimMode());
    ScrollerController_->SetBattlePass(activeModule_);
    return true;
}

// With the threshold of 3, two unclaimed rewards hide the button and three show it.
void BattlePassWindow::UpdateClaimAllButton() const {
    if (!ClaimAllButton_) return;
    ClaimAllButton_->GetObject().SetActive(activeModule_->GetNumberOfUnclaimedRewards() >= REWARDS_TO_SHOW_CLAIM_ALL);
}

void BattlePassWindow::OnWindowOpening() {
    WindowController::OnWindowOpening();
    if (ClaimAllButton_) ClaimAllButton_->OnClick().Add(Bind<&BattlePassWindow::ClaimAll>(this));
    RegisterPass();
}

// Runs on opening and again after each successful swap. The listeners go on before anything is
// claimed, so that a reward claimed here already reaches Refresh.
void BattlePassWindow::RegisterPass() {
    activeModule_->TrackUnlocked().AddListener(Bind<&BattlePassWindow::OnTrackUnlocked>(this));
    activeModule_->TierLevelUp().AddListener(Bind<&BattlePassWindow::OnTierLevelUp>(this));
    activeModule_->TierRewardClaimed().AddListener(Bind<&BattlePassWindow::OnTierRewardClaimed>(this));
    activeModule_->MarkAsSeen();
    // After a long pause, that may be the first to notice that the season is over, and has then closed this window.
    if (!SeasonStateExtensions::IsActiveState(activeModule_->ParentSeason()->CurrentState())) return;
    if (ClaimMode() == BattlePassClaimMode::UponOpen) activeModule_->TryClaimReward(ClaimMode(), -1, nullptr);
    // Each controller receives its own position in the list, so the order of TracksControllers_ in
    // the window data matters.
    for (int index = 0; index < std::ssize(TracksControllers_); ++index)
        TracksControllers_[index]->SetModuleID(activeModule_, index);
}

// Must mirror the three signals of RegisterPass, or a pass that was swapped away would go on
// refreshing the window.
void BattlePassWindow::UnregisterPass() {
    if (!activeModule_) return;
    activeModule_->TrackUnlocked().RemoveListener(Bind<&BattlePassWindow::OnTrackUnlocked>(this));
    activeModule_->TierLevelUp().RemoveListener(Bind<&BattlePassWindow::OnTierLevelUp>(this));
    activeModule_->TierRewardClaimed().RemoveListener(Bind<&BattlePassWindow::OnTierRewardClaimed>(this));
}

void BattlePassWindow::OnWindowOpened() {
    WindowController::OnWindowOpened();
    ScrollToCurrentTier();
}

void BattlePassWindow::ScrollToCurrentTier() const {
    // CurrentTier can pass the last track tier: with MaxTrackTier 28 and CurrentTier 35 the list
    // scrolls to 28.
    ScrollerController_->ScrollToTier(std::min(activeModule_->CurrentTier(), activeModule_->MaxTrackTier()));
}

void BattlePassWindow::OnWindowClosed(bool onPreload) {
    using Self = BattlePassWindow;
    UnregisterPass();
    if (ClaimAllButton_) ClaimAllButton_->OnClick().Remove(Bind<&Self::ClaimAll>(this));
    if (multiPass_)
        multiPass_->SignalOnDisplayedPassChanged().RemoveListener(Bind<&Self::OnDisplayedPassChanged>(this));
    if (seasons_) seasons_->SeasonStateChanged().RemoveListener(Bind<&Self::OnSeasonStateChanged>(this));
    WindowController::OnWindowClosed(onPreload);
}

void BattlePassWindow::Refresh() const {
    UpdateClaimAllButton();
    ScrollerController_->Refresh();
}

void BattlePassWindow::OnDisplayedPassChanged(Ref<SeasonModuleID> passID) {
    // Has to run before TryShowPass replaces activeModule_, as the old pass can't be reached
    // through it afterwards.
    UnregisterPass();
    if (!TryShowPass(passID)) return Debug::LogError("Could not get Battle Pass Module", this);
    ScrollerController_->Refresh();
    RegisterPass();
    ScrollToCurrentTier();
}

void BattlePassWindow::OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState state) {
    if (state != SeasonState::Ended) return;
    // A window that is still opening refuses to close with an animation.
    State() == WindowState::Opening ? CloseWindowImmediately() : CloseWindow();
}

void BattlePassWindow::ClaimAll() {
    // Hidden before the claim, not after it, so that a Refresh raised by the claim has the last
    // word on whether the button shows.
    ClaimAllButton_->GetObject().SetActive(false);
    if (activeModule_ && activeModule_->HasUnclaimedRewards())
        activeModule_->TryClaimReward(BattlePassClaimMode::All, -1, nullptr);
}

} // namespace Entities
