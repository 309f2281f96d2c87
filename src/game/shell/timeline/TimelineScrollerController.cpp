/*
 * Fills a strip of age cards and runs its entrance as a routine. SetTimeline stops what an earlier
 * call left running, then ShowStrip sets the bar, fills the cards and jumps to the current one,
 * reveals the first age on the spot, or travels from the card before. A travel ends in the
 * scroller's callback, which calls Reveal.
 */
#include "game/shell/timeline/TimelineScrollerController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/Button.h"
#include "framework/ui/scrolling/AutoScroller.h"
#include "game/battle/campaign/TimelineDefinition.h"
#include "game/common/feedback/Vibrator.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {
namespace {

// Ages sit at equal steps from 0 to 1: with 5 ages, index 2 gives 2 / 4 = 0.5 and index 4 gives 1.
// A single age would divide by zero, so its bar is simply full.
float ProgressAt(int ageIndex, int ageCount) {
    return ageCount > 1 ? static_cast<float>(ageIndex) / static_cast<float>(ageCount - 1) : 1;
}

} // namespace

REGISTER_TYPE(TimelineScrollerController);

void TimelineScrollerController::Describe(TypeBuilder<TimelineScrollerController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("ProgressFill", &TimelineScrollerController::ProgressFill_).Required();
    type.Field("AgeViewParent", &TimelineScrollerController::AgeViewParent_).Required();
    type.Field("AgeViewTembrel", &TimelineScrollerController::AgeViewTembrel_);
    type.Field("AutoScroller", &TimelineScrollerController::AutoScroller_).Required();
    type.Field("ProgressAnimationDuration", &TimelineScrollerController::ProgressAnimationDuration_);
    type.Field("AnimationDelay", &TimelineScrollerController::AnimationDelay_);
    type.Field("ContinueButton", &TimelineScrollerController::ContinueButton_).Required();
}

void TimelineScrollerController::SetTimeline(const Ref<TimelineDefinition>& timeline, int currentAgeIndex,
                                             Entrance entrance) {
    // The routine, the bar's tween and the scroll each run on their own, so all three are stopped;
    // a leftover one could go on moving the bar or the strip under the new entrance.
    strip_.Stop();
    filling_.Kill();
    AutoScroller_->CancelScroll();
    strip_ = StartRoutine(ShowStrip(timeline, currentAgeIndex, entrance));
}

Routine TimelineScrollerController::ShowStrip(Ref<TimelineDefinition> timeline, int ageIndex, Entrance entrance) {
    ContinueButton_->GetObject().SetActive(false);
    ProgressFill_->FillAmount(ProgressAt(ageIndex, timeline->AgeCount()));
    if (!cards_) CreateCardList();
    FillCards(*timeline, ageIndex);
    // An index outside the timeline still gets its bar and cards, but has no card to go to, and
    // the continue button stays hidden.
    if (ageIndex < 0 || ageIndex >= timeline->AgeCount()) co_return;

    if (entrance == Entrance::AtOnce) {
        co_await Wait::NextFrame(); // For the layout to place the cards.
        JumpTo(ageIndex);
        ContinueButton_->GetObject().SetActive(true);
    } else if (ageIndex > 0) {
        co_await TravelTo(ageIndex, timeline->AgeCount());
    } else {
        co_await Wait::Seconds(AnimationDelay_);
        Reveal(ageIndex);
    }
}

void TimelineScrollerController::CreateCardList() {
    // Cards already placed under the parent are removed once, before the list makes its own; other
    // children stay. The loop walks a copy, as destroying a child may change the parent's list.
    for (const Ref<Transform>& child : AgeViewParent_->ChildrenCopy())
        if (child->GetComponent<TimelineAgeView>()) Destroy(&child->GetObject());
    cards_ = New<DynamicStagelList<TimelineAgeView>>(AgeViewTembrel_, AgeViewParent_);
}

void TimelineScrollerController::FillCards(const TimelineDefinition& timeline, int ageIndex) {
    cards_->UpdateActiveState(timeline.AgeCount(), MissingItems::Create);
    for (int index = 0; index < timeline.AgeCount(); ++index) {
        const AgeDefinition& age = *timeline.GetAge(index);
        TimelineAgeView& card = *cards_->GetObjectAt(index);
        card.SetImage(age.Icon());
        card.SetTitle(age.LocalizedTitle());
        card.SetDesc(age.LocalizedDesc());
        card.SetArmy(age);
        // At index 2, cards 0, 1 and 2 are unlocked and the rest are locked.
        card.SetUnlocked(index <= ageIndex);
        card.SetAgeNumber(index + 1);
    }
}

Routine TimelineScrollerController::TravelTo(int ageIndex, int ageCount) {
    const Ref<TimelineAgeView> card = cards_->GetObjectAt(ageIndex);
    // FillCards has unlocked this card and ShowStrip has filled the bar up to it, so both are
    // first set back by one age. With 5 ages and index 3, the bar starts at 0.5 and travels to
    // 0.75. The index must be at least 1.
    card->SetUnlocked(false);
    ProgressFill_->FillAmount(ProgressAt(ageIndex - 1, ageCount));
    co_await Wait::NextFrame();
    JumpTo(ageIndex - 1);
    co_await Wait::Seconds(AnimationDelay_);

    filling_ =
        Tweens::To(Properties::FillAmount(*ProgressFill_), ProgressAt(ageIndex, ageCount), ProgressAnimationDuration_)
            .Eased(Ease::InOutQuad);
    // The scroll outlasts this routine, so the callback tests its reference to the controller
    // before it reveals the card.
    const auto arrive = [self = Ref(this), ageIndex] {
        if (self) self->Reveal(ageIndex);
    };
    // The scroll takes as long as the bar's tween, so that both arrive together.
    AutoScroller_->ScrollTo(card->GetComponent<RectTransform>(), ScrollPace::Animated, arrive,
                            ProgressAnimationDuration_);
}

void TimelineScrollerController::JumpTo(int ageIndex) {
    AutoScroller_->ScrollTo(cards_->GetObjectAt(ageIndex)->GetComponent<RectTransform>(), ScrollPace::Immediate);
}

void TimelineScrollerController::Reveal(int ageIndex) {
    TimelineAgeView& card = *cards_->GetObjectAt(ageIndex);
    card.SetUnlocked(true);
    card.PlayUnlockAnimation();
    SoundManager::Play("Evolve");
    Vibrator::Vibrate(VibrationIntensity::Strong);
    ContinueButton_->GetObject().SetActive(true);
}

} // namespace Entities
