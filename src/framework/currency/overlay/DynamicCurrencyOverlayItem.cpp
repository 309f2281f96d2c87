/*
 * Decides when one counter is on screen, from a request flag, a waiting flag and two counts of
 * running chunk animations. A change to one of these ends in UpdateState, which compares the need
 * with the current state and then slides the item in, keeps it or starts its hide delay. SetState
 * announces each step and, on reaching Visible, may clear the waiting flag and run UpdateState
 * again. The shortage flash and the notification mark run beside this and leave the state alone.
 */
#include "framework/currency/overlay/DynamicCurrencyOverlayItem.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/currency/overlay/AnimatedLayout.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/extensions/TarnelExtensions.h"

namespace Qorv {

REGISTER_TYPE(DynamicCurrencyOverlayItem);
void DynamicCurrencyOverlayItem::Describe(TypeBuilder<DynamicCurrencyOverlayItem>& type) {
    type.Base<CurrencyOverlayItem>();
    type.Field("AnimationTarget", &DynamicCurrencyOverlayItem::AnimationTarget_).Required();
    type.Field("AnimatedLayout", &DynamicCurrencyOverlayItem::AnimatedLayout_).Required();
    type.Field("CurrencyImage", &DynamicCurrencyOverlayItem::CurrencyImage_);
    type.Field("CurrencyText", &DynamicCurrencyOverlayItem::CurrencyText_);
    type.Field("DelayAfterRequired", &DynamicCurrencyOverlayItem::DelayAfterRequired_);
    type.Field("DelayAfterWaitingForDisplay", &DynamicCurrencyOverlayItem::DelayAfterWaitingForDisplay_);
    type.Field("DelayAfterChunks", &DynamicCurrencyOverlayItem::DelayAfterChunks_);
    type.Field("NotificationToggle", &DynamicCurrencyOverlayItem::NotificationToggle_);
    type.Field("NotifyWhenTimerActive", &DynamicCurrencyOverlayItem::NotifyWhenTimerActive_);
}

void DynamicCurrencyOverlayItem::OnEnable() {
    CurrencyOverlayItem::OnEnable();
    UpdateNotification();
    // No delay runs on an inactive object.
    if (state_ == State::HideTimeOut) StartHideDelay(HideDelay());
}

void DynamicCurrencyOverlayItem::HandleCurrencyChange(const ICurrencyChange& change) {
    CurrencyOverlayItem::HandleCurrencyChange(change);
    onCurrencyUpdated_.Invoke(*this);
}

// Reasons to be seen

void DynamicCurrencyOverlayItem::IsRequested(bool isRequested) {
    isRequested_ = isRequested;
    UpdateState();
}

void DynamicCurrencyOverlayItem::AddWaitingForDisplayAnimation() {
    isWaitingForDisplay_ = true;
    UpdateState();
}

void DynamicCurrencyOverlayItem::SetChunksAddedAnimationPromise(IBasePromise& promise) {
    // A count and not a flag, since flights can overlap: with two promises open, the first to
    // settle leaves 1 and the item stays. It goes up before Finally is attached, so the callback
    // can't take it below zero.
    ++addedAnimations_;
    OnChunksChanged();
    promise.Finally(Bind(this, [](DynamicCurrencyOverlayItem& item) {
        --item.addedAnimations_;
        item.OnChunksChanged();
    }));
}

void DynamicCurrencyOverlayItem::SetChunksSpentAnimationPromise(IBasePromise& promise) {
    ++spentAnimations_;
    OnChunksChanged();
    promise.Finally(Bind(this, [](DynamicCurrencyOverlayItem& item) {
        --item.spentAnimations_;
        // Must be set before OnChunksChanged, because UpdateState reads it through HideDelay to
        // choose how long the item lingers.
        item.spendingFinishedAt_ = Time::UnscaledNow();
        item.OnChunksChanged();
    }));
}

void DynamicCurrencyOverlayItem::OnChunksChanged() {
    UpdateState();
    onChunksAnimationState_.Invoke();
}

// Coming and going

void DynamicCurrencyOverlayItem::UpdateState() {
    if (!IsNeeded()) {
        // The slide-in is given up without reaching Visible. Its callback later finds another
        // state than Showing and does nothing.
        if (state_ == State::Showing) StartHideDelay(0);
        if (state_ == State::Visible) StartHideDelay(HideDelay());
    } else if (state_ == State::Hidden || state_ == State::Hiding) {
        SlideIn();
    } else if (state_ == State::HideTimeOut) {
        // Stop the delay before SetState: that call can lead back to StartHideDelay, which returns
        // early while a delay is still running.
        hideDelay_.Stop();
        SetState(State::Visible);
    }
}

bool DynamicCurrencyOverlayItem::IsNeeded() const {
    return isRequested_ || isWaitingForDisplay_ || IsAnimatingAddedChunks() || IsAnimatingSpentChunks();
}

void DynamicCurrencyOverlayItem::SlideIn() {
    SetState(State::Showing);
    AnimatedLayout_->AnimateIn(Bind(this, [](DynamicCurrencyOverlayItem& item) {
        // Without this check, a slide-in that ends after the need has gone would turn HideTimeOut
        // back into Visible while the hide delay runs on.
        if (item.state_ == State::Showing) item.SetState(State::Visible);
    }));
}

// Takes the longer of two remainders, and DelayAfterRequired_ stands in once the one after
// spending is used up. With the default delays, a gain seen 1.5 s ago and no spending give
// max(0.1, 0.5) = 0.5 s. Spending that ended 0.5 s ago, with no gain, gives 1.5 s. The initial
// minus infinity makes a remainder that never counts.
float DynamicCurrencyOverlayItem::HideDelay() const {
    const double afterSpending = spendingFinishedAt_ + DelayAfterChunks_ - Time::UnscaledNow();
    const double afterGain = waitingForDisplayFinishedAt_ + DelayAfterWaitingForDisplay_ - Time::UnscaledNow();
    return static_cast<float>(std::max(afterSpending > 0 ? afterSpending : DelayAfterRequired_, afterGain));
}

void DynamicCurrencyOverlayItem::StartHideDelay(float seconds) {
    if (hideDelay_.IsRunning()) return;
    // On an inactive object the state still becomes HideTimeOut, which is how OnEnable knows that
    // it has a delay to start.
    if (IsActiveAndEnabled()) hideDelay_ = StartRoutine(HideAfter(seconds));
    SetState(State::HideTimeOut);
}

Routine DynamicCurrencyOverlayItem::HideAfter(float seconds) {
    // Even a delay of 0 waits for a frame, so StartHideDelay gets to set HideTimeOut first, and a
    // need that returns within the same frame can still stop the routine.
    co_await Wait::NextFrame();
    co_await Wait::RealSeconds(seconds);
    AnimatedLayout_->AnimateOut(Bind(this, [](DynamicCurrencyOverlayItem& item) { item.SetState(State::Hidden); }));
    SetState(State::Hiding);
}

// To wait for the display can be the item's only reason to be there. UpdateState then takes it on to HideTimeOut, and
// its signal still tells that it has become visible.
void DynamicCurrencyOverlayItem::SetState(State state) {
    state_ = state;
    onStateUpdated_.Invoke(*this);
    if (state_ != State::Visible) return;
    // The flag is cleared before UpdateState so that it no longer counts as a need, and the time
    // is stored first so that HideDelay grants the full DelayAfterWaitingForDisplay_. The nested
    // call can't loop, as HideTimeOut returns above.
    if (std::exchange(isWaitingForDisplay_, false)) {
        waitingForDisplayFinishedAt_ = Time::UnscaledNow();
        UpdateState();
    }
    onChangedToVisible_.Dispatch();
}

// A shortage

void DynamicCurrencyOverlayItem::AnimateNotEnoughCurrency() {
    constexpr float FlashTime = 0.3f, RecoveryTime = 2, ShakeTime = 1.5f;
    const Color red{1, 0, 0, 1};
    // Completing an earlier flash first puts the normal colours back. Otherwise a second shortage
    // during the flash would read a reddish colour below as the one to return to.
    CancelAnimationNotEnoughCurrency();
    if (!CurrencyImage_ || !CurrencyText_) return;

    // The colours to return to are read while the storyboard is built, before it has turned
    // anything red.
    Storyboard::Create()
        .Append(Tweens::Recolor(*CurrencyImage_, red, FlashTime))
        .Join(Tweens::Recolor(*CurrencyText_, red, FlashTime))
        .Append(Tweens::Recolor(*CurrencyImage_, CurrencyImage_->GetColor(), RecoveryTime))
        .Append(Tweens::Recolor(*CurrencyText_, CurrencyText_->GetColor(), RecoveryTime))
        .Id(this);
    for (Transform* part : {&CurrencyImage_->GetTransform(), &CurrencyText_->GetTransform()})
        TarnelExtensions::DOBlendablePunchPosition(*part, {0.2f, 0, 0}, ShakeTime).Id(this);
}

void DynamicCurrencyOverlayItem::CancelAnimationNotEnoughCurrency() {
    // The storyboard and both shakes carry this item as their ID, so one call ends them all.
    Tweens::Kill(this, TweenEnding::Complete);
}

// The notification mark

void DynamicCurrencyOverlayItem::SetNotificationTimer(const std::string& timerID) {
    if (timer_) timer_->Dispose();
    timer_ = timerID.empty() ? nullptr : New<TimerHandler>(timerID);
    if (timer_) {
        // The listener is attached before Enable, so a state change raised while enabling isn't
        // missed.
        timer_->SignalOnTimerStateChange().AddListener(
            Bind(this, [](DynamicCurrencyOverlayItem& item, TimerState) { item.UpdateNotification(); }));
        timer_->Enable();
    }
    // Needed also without a timer, to turn off a mark that the previous timer left on.
    UpdateNotification();
}

void DynamicCurrencyOverlayItem::UpdateNotification() {
    // With NotifyWhenTimerActive_ false, the default, the mark shows while the timer is not
    // active, for example once it has run out.
    if (NotificationToggle_) NotificationToggle_->State(timer_ && timer_->IsActive() == NotifyWhenTimerActive_);
}

} // namespace Qorv
