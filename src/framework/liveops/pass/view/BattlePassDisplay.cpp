/*
 * Draws a pass from its current values and redraws all of it on each progress or tier signal. A
 * pass comes in through SetModule, by ID or directly, and UpdateData then fills the look, the
 * progress, the timer and the states. OnShow starts the listening and OnHide ends it. Without a
 * season service or a pass, only the season state is set, to Undefined.
 */
#include "framework/liveops/pass/view/BattlePassDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Slider.h"
#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/modules/VisualPresetSeasonModule.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "framework/ui/visuals/VisualSwitchers.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(BattlePassDisplayState, InProgress, ClaimReward, NewSeason, Completed, InBonusBank, Locked);
REGISTER_TYPE(BattlePassDisplay);
REGISTER_TYPE(BattlePassDisplayComponent);

void BattlePassDisplay::Describe(TypeBuilder<BattlePassDisplay>& type) {
    using Self = BattlePassDisplay;
    type.Base<AViewBehaviour>();
    type.Field("VisualSwitcher", &Self::VisualSwitcher_);
    type.Field("LocalizedStrings", &Self::LocalizedStrings_);
    type.Field("GraphicColors", &Self::GraphicColors_);
    type.Field("ImageSprites", &Self::ImageSprites_);
    type.Field("Tembrels", &Self::Tembrels_);
    type.Field("CurrentTierText", &Self::CurrentTierText_);
    type.Field("RewardProgressText", &Self::RewardProgressText_);
    type.Field("RewardProgressSlider", &Self::RewardProgressSlider_);
    type.Field("SeasonTimer", &Self::SeasonTimer_);
    type.Field("SeasonState", &Self::SeasonState_);
    type.Field("ProgressState", &Self::ProgressState_);
    type.Field("IgnoreClaimState", &Self::IgnoreClaimState_);
    type.Field("HighestPassUnlockedState", &Self::HighestPassUnlockedState_);
    type.Field("IsMultiPassToggle", &Self::IsMultiPassToggle_);
    type.AfterLoad<&Self::MigrateSwitchers>();
}

void BattlePassDisplay::MigrateSwitchers() {
    // Hands the four older switcher fields to the bundle after loading, so that ShowLook has only
    // the bundle to apply.
    VisualSwitcher_.TryMigrateSwitchers({LocalizedStrings_, GraphicColors_, ImageSprites_, Tembrels_});
}

void BattlePassDisplay::OnCreate() {
    AViewBehaviour::OnCreate();
    AGame::OnServiceWeak<SeasonalityManager>(Bind<&BattlePassDisplay::OnSeasonsReady>(this));
}

void BattlePassDisplay::OnSeasonsReady(Ref<SeasonalityManager> seasons) {
    seasons_ = std::move(seasons);
}

void BattlePassDisplay::OnShow() {
    AViewBehaviour::OnShow();
    // A missing service is logged but doesn't stop the display: UpdateData copes with it.
    if (!AGame::TryGetService(seasons_)) Debug::LogError("SeasonalityManager not found!", this);
    Listen();
    UpdateData();
}

void BattlePassDisplay::OnHide() {
    StopListening();
    AViewBehaviour::OnHide();
}

void BattlePassDisplay::SetModule(const Ref<SeasonModuleID>& passID) {
    if (!passID) return;
    Ref<BattlePassSeasonModule> pass;
    // A failed lookup leaves the pass null, and that null is passed on, so the display drops its
    // former pass rather than keep showing it.
    if (AGame::TryGetService(seasons_)) seasons_->TryGetActiveUniqueModule(passID, pass);
    SetModule(pass);
    Listen();
}

void BattlePassDisplay::SetModule(const Ref<BattlePassSeasonModule>& pass) {
    // This must come before the assignment, because StopListening removes the listeners from
    // whatever pass_ holds. Swapped, the old pass would go on calling this display.
    StopListening();
    pass_ = pass;
    // A season may turn under a display that stays shown.
    if (IsVisible()) Listen();
    UpdateData();
}

void BattlePassDisplay::Listen() {
    if (!pass_) return;
    pass_->ProgressPointsChanged().AddListener(Bind<&BattlePassDisplay::OnProgress>(this));
    // A level-up gets the same full redraw as a change of points, since it can change the tier,
    // the points required and the state.
    pass_->TierLevelUp().AddListener(Bind<&BattlePassDisplay::OnProgress>(this));
}

void BattlePassDisplay::StopListening() {
    if (!pass_) return;
    pass_->ProgressPointsChanged().RemoveListener(Bind<&BattlePassDisplay::OnProgress>(this));
    pass_->TierLevelUp().RemoveListener(Bind<&BattlePassDisplay::OnProgress>(this));
}

void BattlePassDisplay::UpdateData() {
    if (!seasons_ || !pass_) {
        // The other parts keep what they last showed.
        if (SeasonState_) SeasonState_->ApplyState(SeasonState::Undefined);
        return;
    }
    // The group is looked up before the states are drawn, because both the claim state and the
    // multi-pass toggle depend on it.
    pass_->TryGetModule(multiPass_);
    ShowLook();
    ShowProgress();
    if (SeasonTimer_) SeasonTimer_->TimerID(pass_->ParentSeason()->TimerID());
    ShowStates();
}

void BattlePassDisplay::ShowLook() const {
    if (Ref<VisualPresetSeasonModule> look; pass_->TryGetModule(look)) VisualSwitcher_.ApplyPresets(look->Presets());
    // The pass's own look goes on after the season's, so it has the last word where both set the
    // same thing.
    VisualSwitcher_.ApplyPresets(pass_->VisualBundle());
}

void BattlePassDisplay::ShowProgress() const {
    const int points = pass_->ProgressPoints();
    const int required = pass_->RequiredPoints();
    if (RewardProgressText_) RewardProgressText_->Content(Format("{0} / {1}", points, required));
    // The cast keeps the fraction: 30 of 120 points gives 0.25, where integer division would give
    // 0. If no points are required the slider is full, which also avoids dividing by zero.
    if (RewardProgressSlider_) RewardProgressSlider_->Value(required > 0 ? float(points) / float(required) : 1);
    // Tiers count from zero, so tier 4 is written as 5.
    if (CurrentTierText_) CurrentTierText_->Content(Format("{0}", pass_->CurrentTier() + 1));
}

void BattlePassDisplay::ShowStates() const {
    if (SeasonState_) SeasonState_->ApplyState(pass_->ParentSeason()->CurrentState());
    if (ProgressState_) ProgressState_->ApplyState(ProgressState());
    // With no unlocked track the state is left as it was.
    if (const PassTrackRef best = pass_->GetHighestUnlockedTrack(); best && HighestPassUnlockedState_)
        HighestPassUnlockedState_->ApplyState(Format("{0}", best->Index()));
    if (IsMultiPassToggle_) IsMultiPassToggle_->State(IsMultiPass());
}

// The first match wins, so a locked pass shows Locked whatever else is true, and an unseen one
// shows NewSeason even with rewards waiting.
BattlePassDisplayState BattlePassDisplay::ProgressState() const {
    using enum BattlePassDisplayState;
    if (!pass_->IsBattlePassUnlocked()) return Locked;
    if (!pass_->HasSeen()) return NewSeason;
    // In a group, rewards waiting in another of its passes also give ClaimReward.
    // IgnoreClaimState_ skips the test, so the states below can show in spite of them.
    if (!IgnoreClaimState_ && (pass_->HasUnclaimedRewards() || (multiPass_ && multiPass_->HasUnclaimedRewards())))
        return ClaimReward;
    // With 35 tiers in total and a last track tier of 29, tier 28 is InProgress, tiers 29 to 33
    // are InBonusBank and tier 34 is Completed. Completed must be tested first, as tier 34 is past
    // the last track tier too.
    if (pass_->CurrentTier() >= pass_->Template()->TotalTiers() - 1) return Completed;
    return pass_->CurrentTier() < pass_->Template()->LastTrackTier() ? InProgress : InBonusBank;
}

void BattlePassDisplayComponent::Describe(TypeBuilder<BattlePassDisplayComponent>& type) {
    type.Base<AUniqueSeasonModuleComponent>();
    type.Field("Display", &BattlePassDisplayComponent::Display_);
}

void BattlePassDisplayComponent::Refresh() {
    // A null module is passed on as well, which takes the former pass off the display.
    if (Display_) Display_->SetModule(Module());
}

} // namespace Qorv
