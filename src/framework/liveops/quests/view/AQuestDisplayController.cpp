/*
 * Keeps a row in step with one quest by listening to its state signal. Initialize stores the
 * quest, moves the listener over and draws the row. Later changes redraw it at once while it is
 * active, and otherwise only set a flag that OnEnable acts on. UpdateDisplay clears the flag and
 * refreshes the parts that are set.
 */
#include "framework/liveops/quests/view/AQuestDisplayController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "engine/tween/Tweens.h"
#include "engine/widgets/Slider.h"
#include "framework/liveops/quests/AQuestInstance.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_ENUM(QuestDisplayState, InProgress, Claimable, Claimed);
REGISTER_TYPE(AQuestDisplayController);

void AQuestDisplayController::Describe(TypeBuilder<AQuestDisplayController>& type) {
    using Self = AQuestDisplayController;
    type.Base<Component>();
    type.Field("TitleText", &Self::TitleText_);
    type.Field("ProgressPercentageText", &Self::ProgressPercentageText_);
    type.Field("ProgressBar", &Self::ProgressBar_);
    type.Field("SliderTweenDuration", &Self::SliderTweenDuration_);
    type.Field("SliderEase", &Self::SliderEase_);
    type.Field("ProgressText", &Self::ProgressText_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
    type.Field("StateBehaviour", &Self::StateBehaviour_);
}

void AQuestDisplayController::Initialize(const QuestRef& quest) {
    if (!quest) return;
    const auto listener = Bind<&AQuestDisplayController::OnQuestStateUpdated>(this);
    // The new quest is stored first, because MoveBar and UpdateDisplay both read questInstance_.
    // When the quest changes, the bar jumps to the new progress, so that it doesn't slide there
    // from the value of the previous quest.
    if (const QuestRef previous = std::exchange(questInstance_, quest); previous != quest) {
        if (previous) previous->StateUpdatedSignal().RemoveListener(listener);
        MoveBar(/*seconds=*/0);
    }
    UpdateDisplay();
    questInstance_->IsNew(false);
    questInstance_->StateUpdatedSignal().AddListener(listener);
}

// An override has to call this one, or the flag stays set and each OnEnable draws the row again.
void AQuestDisplayController::UpdateDisplay() {
    isOutOfDate_ = false;
    if (!questInstance_) return;
    if (TitleText_) TitleText_->StringReference(questInstance_->GetFilledTitle());
    ShowReward();
    // Progress is a fraction here: 0.25 is shown as "25%".
    if (ProgressPercentageText_)
        ProgressPercentageText_->Content(Format("{0:0}%", questInstance_->CurrentProgress() * 100));
    MoveBar(SliderTweenDuration_);
    if (ProgressText_) ProgressText_->Content(questInstance_->GetProgressText());
    if (StateBehaviour_) StateBehaviour_->ApplyState(StateOfQuest());
}

void AQuestDisplayController::ShowReward() {
    if (!RewardDisplay_) return;
    RewardDisplay_->ShowOnly(questInstance_->Reward());
}

void AQuestDisplayController::MoveBar(float seconds) {
    if (!ProgressBar_) return;
    // A tween that is still running would go on writing to the slider against the new value, so it
    // is stopped first, also when the value is set directly.
    barTween_.Kill();
    const float progress = questInstance_->CurrentProgress();
    if (seconds == 0) return ProgressBar_->Value(progress);
    const auto value = PropertyOf(*ProgressBar_, &Slider::Value, &Slider::Value);
    barTween_ = Tweens::To(value, progress, seconds).Eased(SliderEase_);
}

// Claimable is asked first and so wins over claimed. A quest that is neither counts as in
// progress.
QuestDisplayState AQuestDisplayController::StateOfQuest() const {
    if (questInstance_->IsClaimable()) return QuestDisplayState::Claimable;
    return questInstance_->IsClaimed() ? QuestDisplayState::Claimed : QuestDisplayState::InProgress;
}

// A quest may advance hundreds of times while its row is put away, so the row catches up when it comes back.
void AQuestDisplayController::OnQuestStateUpdated() {
    // The flag is set in either case. An active row clears it at once through UpdateDisplay, and
    // an inactive one keeps it until OnEnable, so many changes cost a single redraw.
    isOutOfDate_ = true;
    if (IsActiveAndEnabled()) UpdateDisplay();
}

void AQuestDisplayController::OnEnable() {
    if (isOutOfDate_) UpdateDisplay();
}

void AQuestDisplayController::OnDestroy() {
    // A region that goes with the row is inactive by now, and must not hand its doomed displays to the pool.
    if (RewardDisplay_ && RewardDisplay_->IsActiveAndEnabled()) RewardDisplay_->CleanDisplay();
}

} // namespace Qorv
