/*
 * Each multiplier turns the signals of its controls into the same reports, so the window needn't
 * know which one is running. The wheel starts to spin after the video and pays for the segment
 * where it comes to rest. The bar stops its pointer as the video starts, and pays once the video
 * has been watched, or after a short wait if a ticket was used. On the wheel and the bar, a factor
 * of 0 wins nothing and hands the controls back.
 */
#include "game/shell/afterlevel/Multipliers.h"

#include "engine/text/Text.h"
#include "framework/offers/skip/VideoButtonWithSkip.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "game/common/sound/SoundManager.h"
#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"

namespace Entities {
namespace {

// Without a video in between, the player needs a moment to see where the pointer stands.
constexpr float SecondsToSeeThePointer = 1;

} // namespace

VideoMultiplier::VideoMultiplier(Ref<VideoButton> button, Ref<Text> label, int factor)
    : button_(std::move(button)), label_(std::move(label)), factor_(factor) {}

void VideoMultiplier::Prepare() {
    if (button_) button_->SignalVideoWatched().AddListener(Bind<&VideoMultiplier::OnVideoWatched>(this).Weak());
    if (label_) label_->Content(Format("x{0}", factor_));
    // This factor never changes, so it is reported just once. A listener must be added before
    // Prepare, or it misses the report.
    FactorChanged().Dispatch(float(factor_));
}

WheelMultiplier::WheelMultiplier(Ref<LuckyWheelController> wheel, Ref<VideoButtonWithSkip> button)
    : wheel_(std::move(wheel)), button_(std::move(button)) {}

void WheelMultiplier::Prepare() {
    button_->IsDisabled(false);
    button_->SignalVideoWatched().AddListener(Bind<&WheelMultiplier::Spin>(this).Weak());
    // PlayStart only sets the wheel going. SpinStarted then leads to SlowDown, which asks for the
    // stop, and OnSpinEnd brings the segment.
    wheel_->AnimationPreset().SpinStarted().AddListener(Bind<&WheelMultiplier::SlowDown>(this).Weak());
    wheel_->OnSelectionChange().AddListener(Bind<&WheelMultiplier::Tick>(this).Weak());
    wheel_->OnSpinEnd().AddListener(Bind<&WheelMultiplier::OnWheelStopped>(this).Weak());
}

void WheelMultiplier::OnWindowOpening() {
    wheel_->AnimationPreset().PlayEnable();
}

void WheelMultiplier::Finish() {
    wheel_->AnimationPreset().Stop(); // If this ends the start, the wheel begins to slow down.
    wheel_->AnimationPreset().Stop();
}

void WheelMultiplier::Spin() {
    PlayingChanged().Dispatch(true);
    button_->IsDisabled(true);
    wheel_->AnimationPreset().PlayStart();
}

void WheelMultiplier::SlowDown() {
    wheel_->AnimationPreset().PlayStop();
}

void WheelMultiplier::Tick(const LuckyWheelController::Segment&) {
    if (wheel_->State() != LuckyWheelState::Idle) SoundManager::Play("WheelTick");
}

void WheelMultiplier::OnWheelStopped(const LuckyWheelController::Segment& segment) {
    // A factor of 0 falls through to the lines below, and the player may spin again.
    if (const float factor = wheel_->GetReward<float>(segment)) return Won().Dispatch(factor);
    button_->IsDisabled(false);
    PlayingChanged().Dispatch(false);
}

BarMultiplier::BarMultiplier(Ref<LuckyWheelController> bar, Ref<LuckyWheelController> wheel,
                             Ref<VideoButtonWithSkip> button)
    : bar_(std::move(bar)), wheel_(std::move(wheel)), button_(std::move(button)) {}

void BarMultiplier::Prepare() {
    bar_->SetInitState(true);
    bar_->OnSelectionChange().AddListener(Bind<&BarMultiplier::OnSelectionChanged>(this).Weak());
    bar_->OnSpinEnd().AddListener(Bind<&BarMultiplier::OnPointerStopped>(this).Weak());
    button_->IsDisabled(false);
    button_->SignalVideoStarted().AddListener(Bind<&BarMultiplier::StopPointer>(this).Weak());
    button_->SignalVideoWatched().AddListener(Bind<&BarMultiplier::OnVideoWatched>(this).Weak());
    // The pointer was stopped when the video started, so a canceled video has to set it swinging
    // again.
    button_->SignalVideoCanceled().AddListener(Bind<&BarMultiplier::SwingOn>(this).Weak());
    button_->SignalVideoSkipped().AddListener(Bind<&BarMultiplier::OnTicketUsed>(this).Weak());
}

void BarMultiplier::OnWindowOpening() {
    bar_->AnimationPreset().PlayEnable();
}

void BarMultiplier::OnWindowOpened() {
    bar_->AnimationPreset().PlayStart();
}

void BarMultiplier::Finish() {
    // Only a ticket has been paid for by now. A video that wasn't watched to its end has earned
    // nothing.
    if (!isTicketUsed_) return;
    // This completes a stop that is still under way, so that OnPointerStopped stores the segment
    // before Pay reads it.
    bar_->AnimationPreset().Stop();
    Pay();
}

void BarMultiplier::StopPointer() {
    PlayingChanged().Dispatch(true);
    bar_->AnimationPreset().PlayStop();
}

void BarMultiplier::OnTicketUsed() {
    // The flag is set before the pointer is told to stop, because OnPointerStopped and
    // OnVideoWatched both decide by it who pays.
    isTicketUsed_ = true;
    button_->IsDisabled(true);
    StopPointer();
}

void BarMultiplier::OnPointerStopped(const Segment& segment) {
    // For a video this only remembers the segment, and OnVideoWatched pays for it later.
    segment_ = segment;
    if (isTicketUsed_)
        QuindleExtensions::InvokeAfterTimeRealtime(bar_, Bind<&BarMultiplier::Pay>(this).Weak(),
                                                   SecondsToSeeThePointer);
}

// The button also reports a ticket as a watched video, and the pointer is then still moving.
void BarMultiplier::OnVideoWatched() {
    if (!isTicketUsed_) Pay();
}

void BarMultiplier::Pay() {
    const float factor = FactorOf(segment_);
    if (factor == 0) return SwingOn();
    button_->IsDisabled(true);
    Won().Dispatch(factor);
}

void BarMultiplier::SwingOn() {
    // The next round may be played with a video, which must not pass for a ticket.
    isTicketUsed_ = false;
    bar_->SetInitState(false);
    bar_->AnimationPreset().PlayStart();
    // Only now, since starting completes a stop that is still under way.
    segment_ = nullptr;
    button_->IsDisabled(false);
    PlayingChanged().Dispatch(false);
}

} // namespace Entities
