/*
 * Leads the player through a claim: rewards popping out of a chest, a summary of them all, or one
 * reward in detail. Initialize makes a list and a queue of the same rewards; the chest empties the
 * queue one by one, while the list stays whole for the summary. Animator signals and taps meet in
 * two flags, animatingChest_ and rewardVisible_, which decide what a tap does. Whatever has to
 * wait runs as the single routine in step_. The claim's own visuals are played only when the
 * window closes.
 */
#include "game/shop/claiming/ClaimWindowController.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/rewards/display/RewardInstanceButtonDisplay.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "game/common/sound/SoundManager.h"
#include "game/shop/claiming/ChestAnimationEvents.h"
#include "game/shop/claiming/RewardSummaryRevealController.h"
#include "game/shop/claiming/ShownRewards.h"

namespace Entities {
namespace {

// These must match the trigger names in the chest's animator.
constexpr const char* OpenChestTrigger = "OpenChest";
constexpr const char* NextChestRewardTrigger = "NextChestReward";
constexpr const char* SkipTrigger = "Skip";
constexpr const char* ShowSummaryTrigger = "ShowSummary";

constexpr const char* ContinueHint = "Continue";
constexpr const char* CloseWindowHint = "CloseWindow";

constexpr int FramesBeforeTheFirstView = 2;
constexpr float SecondsBeforeAPoppedReward = 0.2f;

} // namespace

REGISTER_TYPE(ClaimWindowController);

void ClaimWindowController::Describe(TypeBuilder<ClaimWindowController>& type) {
    using Self = ClaimWindowController;
    type.Base<AWindowController>();
    type.Field("WindowState", &Self::WindowState_);
    type.Field("VisualSwitcher", &Self::VisualSwitcher_);
    type.Field("HadPopupToggle", &Self::HadPopupToggle_);
    type.Field("CloseButtons", &Self::CloseButtons_);
    type.Field("TapTextState", &Self::TapTextState_);
    type.Field("ChestAnimator", &Self::ChestAnimator_);
    type.Field("AnimatorEvents", &Self::AnimatorEvents_);
    type.Field("ContinueButtons", &Self::ContinueButtons_);
    type.Field("SkipAllButtonToggle", &Self::SkipAllButtonToggle_);
    type.Field("SkipAllButton", &Self::SkipAllButton_);
    type.Field("ShowRemainingRewardsToggle", &Self::ShowRemainingRewardsToggle_);
    type.Field("RemainingRewardsText", &Self::RemainingRewardsText_);
    type.Field("ChestSingleRewardDisplay", &Self::ChestSingleRewardDisplay_);
    type.Field("RewardSummaryRevealController", &Self::RewardSummaryRevealController_);
    type.Field("SummaryDisplay", &Self::SummaryDisplay_);
    type.Field("DetailedDisplay", &Self::DetailedDisplay_);
    type.Field("DetailedViewButtonToggle", &Self::DetailedViewButtonToggle_);
    type.Field("DetailedViewRevealSoundName", &Self::DetailedViewRevealSoundName_);
}

Any ClaimWindowController::DefaultContext() const {
    // Has an empty ClaimContext and not a null one, because PrepareToOpenWindow refuses null.
    return New<ClaimWindowContext>(ShownRewards::SampleCard(), New<ClaimResultContext>(),
                                   New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary));
}

Ref<VisualPresetBundle> ClaimWindowController::VisualPreset() const {
    return CurrentContext() ? CurrentContext()->WindowMetaData->VisualPreset() : nullptr;
}

// The listeners are added here and not in Initialize, which runs at each opening and would add
// them again.
void ClaimWindowController::OnCreate() {
    using Self = ClaimWindowController;
    WindowController::OnCreate();
    for (const Ref<Button>& button : ContinueButtons_)
        button->OnClick().Add(Bind<&Self::OnContinueClicked>(this));
    for (const Ref<Button>& button : CloseButtons_)
        button->OnClick().Add(Bind<&Self::OnAnyCloseButtonClicked>(this));
    if (SkipAllButton_) SkipAllButton_->OnClick().Add(Bind<&Self::OnSkipAllButtonClicked>(this));
    // A window without a chest has no animator events. Only their listeners may follow this line,
    // as anything else would be skipped for such a window.
    if (!AnimatorEvents_) return;
    AnimatorEvents_->RewardVisibleSignal().AddListener(Bind<&Self::OnChestRewardVisible>(this));
    AnimatorEvents_->RewardOpenedSignal().AddListener(Bind<&Self::OnChestRewardOpened>(this));
}

// Opening and closing

void ClaimWindowController::PrepareToOpenWindow(const Ref<ClaimWindowContext>& context) {
    if (context->ClaimContext) return Initialize(*context);
    Debug::LogError("[ClaimWindowController] ClaimContext is null!");
    // With the context cleared, OnWindowOpened and OnWindowClosing skip their work for it, and the
    // latter doesn't dereference the missing ClaimContext.
    CurrentContext(nullptr);
    CloseWindowImmediately();
}

void ClaimWindowController::Initialize(const ClaimWindowContext& context) {
    using enum ClaimWindowBehavior;
    const ClaimWindowBehavior behavior = context.WindowMetaData->ClaimWindowBehavior();
    allowSummary_ = behavior != ShowOnlyPopup;
    isDetailOfSummary_ = false;
    currentRewards_ = ShownRewards::ListOf(context.Reward, *context.WindowMetaData);
    // The queue is a copy, so popping from it leaves currentRewards_ complete.
    rewardsQueue_.assign(currentRewards_.begin(), currentRewards_.end());

    HadPopupToggle_->State(behavior == ShowOnlyPopup || behavior == ShowBoth);
    // VisualPreset reads CurrentContext and not the parameter, so the context must already be the
    // current one here.
    VisualSwitcher_.ApplyPresets(VisualPreset());
    SummaryDisplay_->CleanDisplay();
    ShowHint(ContinueHint);

    if (behavior != ShowOnlySummary) return StartChestAnimation();
    // Without a reward there is no view, and so no button that would let the windows behind this one have their turn.
    if (currentRewards_.empty()) return CloseWindowImmediately();
    StartStep(ShowWithoutChest());
}

Routine ClaimWindowController::ShowWithoutChest() {
    co_await Wait::Frames(FramesBeforeTheFirstView);
    // A single reward needs no summary and is shown in detail at once. The list can't be empty
    // here, since Initialize has closed the window in that case.
    currentRewards_.size() > 1 ? ShowSummary() : ShowRewardDetailed(currentRewards_.front(), Origin::Claim);
}

void ClaimWindowController::OnWindowOpened() {
    WindowController::OnWindowOpened();
    if (!CurrentContext()) return;
    if (const Action<>& callback = CurrentContext()->WindowMetaData->CallbackOnClaimWindowOpened()) callback();
}

void ClaimWindowController::OnWindowClosing() {
    // The routine must stop before the displays are cleaned, or it could still fill one in a
    // closing window.
    step_.Stop();
    if (RewardSummaryRevealController_) RewardSummaryRevealController_->KillEffect();
    SummaryDisplay_->CleanDisplay();
    WindowController::OnWindowClosing();

    // Played after the base class has handled the closing. Without a claimer or a context there is
    // nothing to play.
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (claimer && CurrentContext()) claimer->PerformVisualClaim(*CurrentContext()->ClaimContext, {});
}

void ClaimWindowController::HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) {
    if (eventID != RewardInstanceButtonDisplay::REWARD_DISPLAY_CLICKED_EVENT)
        return WindowController::HandleGameEvent(eventID, param, stopPropagation);
    // A tap on a reward in the summary is fully handled here, so the event goes no further.
    stopPropagation = true;
    ShowRewardDetailed(param.As<IRewardInstance>(), Origin::Summary);
}

// The chest

void ClaimWindowController::StartChestAnimation() {
    WindowState_->ApplyState("ChestAnimation");
    animatingChest_ = true;
    rewardVisible_ = false;
    // Must come after the resets of the two flags, which describe the reward that is about to pop.
    StartStep(PopReward());
    UpdateSkipAllButton();

    // A trigger that an earlier opening left unused is still set.
    for (const char* trigger : {NextChestRewardTrigger, SkipTrigger, ShowSummaryTrigger})
        ChestAnimator_->ResetTrigger(trigger);
    ChestAnimator_->SetTrigger(OpenChestTrigger);
}

// Takes the next reward from the queue and shows it after a short delay, during which the display
// stays empty. With three rewards queued, the remaining count is switched on and reads 2.
Routine ClaimWindowController::PopReward() {
    ChestSingleRewardDisplay_->CleanDisplay();
    // Asked before the pop, so more than 1 means that at least one will be left after it.
    if (ShowRemainingRewardsToggle_) ShowRemainingRewardsToggle_->State(rewardsQueue_.size() > 1);
    // An empty claim still plays the chest, just without a reward, and taps then lead to closing.
    if (rewardsQueue_.empty()) co_return;

    const Ref<IRewardInstance> reward = rewardsQueue_.front();
    rewardsQueue_.pop_front();
    if (RemainingRewardsText_) RemainingRewardsText_->Content(ToText(rewardsQueue_.size()));
    // This is the last reward and no summary follows, so the next step is closing.
    if (!allowSummary_ && rewardsQueue_.empty()) ShowHint(CloseWindowHint);

    co_await Wait::RealSeconds(SecondsBeforeAPoppedReward);
    ChestSingleRewardDisplay_->SetRewardInstance(reward);
}

// The reward can be seen but still moves. A tap now both ends the animation and goes on to the
// next reward, if there is one.
void ClaimWindowController::OnChestRewardVisible() {
    animatingChest_ = true;
    rewardVisible_ = true;
    UpdateSkipAllButton();
}

// The reward rests, so OnContinueClicked no longer has an animation to skip.
void ClaimWindowController::OnChestRewardOpened() {
    animatingChest_ = false;
    rewardVisible_ = true;
    UpdateSkipAllButton();
}

void ClaimWindowController::UpdateSkipAllButton() const {
    // Skipping needs a summary to skip to and at least one reward still in the chest.
    if (SkipAllButtonToggle_) SkipAllButtonToggle_->State(allowSummary_ && !rewardsQueue_.empty());
}

// A tap first finishes a running animation, then brings the next reward, and with the queue empty
// ends in the summary or in closing.
void ClaimWindowController::OnContinueClicked() {
    if (animatingChest_) return SkipChestAnimation();
    if (!rewardsQueue_.empty()) return ShowNextReward();
    // One reward has been seen in full already, so the summary appears only from two on.
    allowSummary_&& currentRewards_.size() > 1 ? ShowSummary() : CloseWindow();
}

// A tap never takes away a reward that the player hasn't seen yet.
void ClaimWindowController::SkipChestAnimation() {
    // The exchange reads the old value and sets the flag in one step. If the reward was still
    // hidden, this tap only reveals it, and it takes another tap to move on.
    const bool wasVisible = std::exchange(rewardVisible_, true);
    animatingChest_ = false;
    ChestAnimator_->SetTrigger(SkipTrigger);
    if (wasVisible && !rewardsQueue_.empty()) ShowNextReward();
}

void ClaimWindowController::ShowNextReward() {
    ChestAnimator_->SetTrigger(NextChestRewardTrigger);
    animatingChest_ = true;
    rewardVisible_ = false;
    StartStep(PopRewardNextFrame());
}

// PopReward begins by cleaning the display, so the wait keeps the old reward there for one more
// frame after the trigger is set.
Routine ClaimWindowController::PopRewardNextFrame() {
    co_await Wait::NextFrame();
    co_await PopReward();
}

// The summary and the detailed view

void ClaimWindowController::ShowSummary() {
    isDetailOfSummary_ = false;
    LeaveChestFor("Summary");
    // Uses the full list, so rewards still in the queue are included.
    SummaryDisplay_->ShowOnly(New<MultiRewardInstance>(currentRewards_));
    if (!RewardSummaryRevealController_) return;

    // Playing ends an earlier reveal, whose signal must not count for this one.
    RewardSummaryRevealController_->PlayRevealEffect();
    RewardSummaryRevealController_->EffectCompletedSignal().AddListener(
        Bind<&ClaimWindowController::OnRevealEffectCompleted>(this));
    // Closing is locked until OnRevealEffectCompleted unlocks it. A window without a reveal has
    // returned above, as nothing would ever unlock its buttons.
    EnableCloseButtons(false);
}

void ClaimWindowController::OnRevealEffectCompleted() {
    // ShowSummary adds the listener at each reveal, so it has to go again after each one.
    RewardSummaryRevealController_->EffectCompletedSignal().RemoveListener(
        Bind<&ClaimWindowController::OnRevealEffectCompleted>(this));
    ShowHint(CloseWindowHint);
    EnableCloseButtons(true);
}

// Serves two ways in: directly from a claim, with the reveal sound, or from a tap in the summary,
// without the sound but with the button of the detailed view.
void ClaimWindowController::ShowRewardDetailed(const Ref<IRewardInstance>& reward, Origin origin) {
    isDetailOfSummary_ = origin == Origin::Summary;
    DetailedViewButtonToggle_->State(isDetailOfSummary_);
    if (!isDetailOfSummary_ && !DetailedViewRevealSoundName_.empty()) SoundManager::Play(DetailedViewRevealSoundName_);

    DetailedDisplay_->CleanDisplay();
    LeaveChestFor("Detailed");
    DetailedDisplay_->SetRewardInstance(ShownRewards::AsOwned(reward));
}

void ClaimWindowController::LeaveChestFor(const char* windowState) {
    if (ShowRemainingRewardsToggle_) ShowRemainingRewardsToggle_->State(false);
    WindowState_->ApplyState(windowState);
    ShowHint(ContinueHint);
    // Also set when the chest was never shown. The trigger may then stay unused, which is why
    // StartChestAnimation resets it. That method uses the animator unchecked, so a window without
    // one may only be opened with ShowOnlySummary.
    if (ChestAnimator_) ChestAnimator_->SetTrigger(ShowSummaryTrigger);
}

// Only one step runs at a time. Otherwise a reward still waiting out its delay could land in the
// display after the next one had begun.
void ClaimWindowController::StartStep(Routine step) {
    step_.Stop();
    step_ = StartRoutine(std::move(step));
}

void ClaimWindowController::ShowHint(const char* state) const {
    // The hint is optional, so windows without the text simply show none.
    if (TapTextState_) TapTextState_->ApplyState(state);
}

void ClaimWindowController::EnableCloseButtons(bool areEnabled) const {
    for (const Ref<Button>& button : CloseButtons_)
        button->Interactable(areEnabled);
}

} // namespace Entities
