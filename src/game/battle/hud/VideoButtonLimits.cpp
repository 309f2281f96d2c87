/*
 * Disables a video button once its allowance is used up. VideoButtonLimiter first records a
 * watched video in its variables and then decides from them, so the order in VideoWatchedHandler
 * matters. The counter limit and the cool-down limit are independent, and if both are on, both
 * must agree. DeactivateVideoButtonAfterWatch keeps no record and just switches its object off.
 */
#include "game/battle/hud/VideoButtonLimits.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"

namespace Entities {
namespace {

// Gives all writes of the limiter the same dirty flag, for numbers and dates alike.
template <class T> void Store(AVariable<T>& variable, T value) {
    SavedVariablesExtensions::SetValueAndDirty<T>(variable, value, DirtyFlag::OnEndOfFrame);
}

} // namespace

REGISTER_TYPE(VideoButtonLimiter);
REGISTER_TYPE(DeactivateVideoButtonAfterWatch);

void VideoButtonLimiter::Describe(TypeBuilder<VideoButtonLimiter>& type) {
    type.Base<AViewBehaviour>();
    type.Field("VideoButton", &VideoButtonLimiter::VideoButton_).Required();
    type.Field("LimitWithCounter", &VideoButtonLimiter::LimitWithCounter_);
    type.Field("LimiterVariable", &VideoButtonLimiter::LimiterVariable_);
    type.Field("LastUsedLimiterVariable", &VideoButtonLimiter::LastUsedLimiterVariable_);
    type.Field("LimitWithCooldown", &VideoButtonLimiter::LimitWithCooldown_);
    type.Field("Cooldown", &VideoButtonLimiter::Cooldown_);
    type.Field("MaxAmountPerCooldown", &VideoButtonLimiter::MaxAmountPerCooldown_);
    type.Field("RemainingViewsVariable", &VideoButtonLimiter::RemainingViewsVariable_);
    type.Field("CooldownStartVariable", &VideoButtonLimiter::CooldownStartVariable_);
}

void VideoButtonLimiter::OnCreate() {
    AViewBehaviour::OnCreate();
    VideoButton_->SignalVideoWatched().AddListener(Bind<&VideoButtonLimiter::VideoWatchedHandler>(this));
}

void VideoButtonLimiter::OnShow() {
    VideoButton_->IsDisabled(!ShouldBeAvailable());
    AViewBehaviour::OnShow();
}

void VideoButtonLimiter::VideoWatchedHandler() {
    RegisterVideoWatched();
    VideoButton_->IsDisabled(!ShouldBeAvailable());
}

void VideoButtonLimiter::RegisterVideoWatched() {
    // Remembers the counter's value at this video. If it was 5, the button stays disabled until
    // the counter holds something other than 5.
    if (LimitWithCounter_) Store(*LastUsedLimiterVariable_, LimiterVariable_->GetValue());
    if (!LimitWithCooldown_) return;
    // The first video after a cool-down has run out opens a new one and refills the views. With 3
    // allowed, it stores 3 and then falls through to 2; the third video reaches 0.
    if (!IsCooldownActive()) {
        Store(*CooldownStartVariable_, Clock::UtcNow());
        Store(*RemainingViewsVariable_, MaxAmountPerCooldown_);
    }
    Store(*RemainingViewsVariable_, RemainingViewsVariable_->GetValue() - 1);
}

bool VideoButtonLimiter::ShouldBeAvailable() const {
    if (LimitWithCounter_ && LastUsedLimiterVariable_->GetValue() == LimiterVariable_->GetValue()) return false;
    // The remaining views count only during a cool-down. A 0 left from an old one doesn't block,
    // as the next video refills it.
    if (LimitWithCooldown_ && IsCooldownActive()) return RemainingViewsVariable_->GetValue() != 0;
    return true;
}

bool VideoButtonLimiter::IsCooldownActive() const {
    // The end itself no longer belongs to the cool-down: started at 12:00 with one hour, it is
    // over at 13:00 sharp.
    return Clock::UtcNow() < CooldownStartVariable_->GetValue() + Cooldown_.Value();
}

void DeactivateVideoButtonAfterWatch::Describe(TypeBuilder<DeactivateVideoButtonAfterWatch>& type) {
    type.Base<Component>();
    type.Requires<VideoButton>();
}

void DeactivateVideoButtonAfterWatch::OnCreate() {
    GetComponent<VideoButton>()->SignalVideoWatched().AddListener(
        Bind<&DeactivateVideoButtonAfterWatch::Deactivate>(this));
}

} // namespace Entities
