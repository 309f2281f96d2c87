/*
 * Shows the caption that fits the kind of trailer, then counts down once the window has opened.
 * CountDown subtracts capped frame times and redraws each frame through ShowTimeLeft. Reaching
 * zero closes the window with true, which TrailerPlayer takes as watched to the end.
 */
#include "standins/adverts/TrailerWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/ui/progress/AProgressBarController.h"

namespace StandIns {
namespace {

// The first frame after a stay in the background is as long as the stay, which is no time spent watching.
constexpr float LongestFrame = 0.25f;

} // namespace

REGISTER_TYPE(TrailerWindowController);

void TrailerWindowController::Describe(TypeBuilder<TrailerWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("Duration", &TrailerWindowController::Duration_);
    type.Field("SecondsText", &TrailerWindowController::SecondsText_).Required();
    type.Field("ProgressBar", &TrailerWindowController::ProgressBar_).Required();
    type.Field("RewardedCaption", &TrailerWindowController::RewardedCaption_).Required();
    type.Field("UnrewardedCaption", &TrailerWindowController::UnrewardedCaption_).Required();
}

void TrailerWindowController::PrepareToOpenWindow(const TrailerKind& kind) {
    RewardedCaption_->SetActive(kind == TrailerKind::Rewarded);
    UnrewardedCaption_->SetActive(kind == TrailerKind::Unrewarded);
    ShowTimeLeft(Duration_);
}

Routine TrailerWindowController::CountDown() {
    // With 5 seconds left, a first frame of 60 seconds after a pause takes off just 0.25, leaving
    // 4.75.
    for (float left = Duration_; left > 0; left -= std::min(Time::UnscaledDeltaTime(), LongestFrame)) {
        ShowTimeLeft(left);
        co_await Wait::NextFrame();
        // The player may have closed the window during the wait; going on would close it a second
        // time, with a result.
        if (State() != WindowState::Opened) co_return;
    }
    CloseWindow(true);
}

void TrailerWindowController::ShowTimeLeft(float seconds) {
    // Rounded up, so 4.2 seconds left of 5 reads "5" with the bar at 0.16, and the countdown never
    // shows 0 while time remains.
    SecondsText_->Content(Format("{0}", int(std::ceil(seconds))));
    ProgressBar_->Progress(1 - seconds / Duration_);
}

} // namespace StandIns
