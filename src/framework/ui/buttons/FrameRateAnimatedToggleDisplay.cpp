/*
 * Switches the target frame rate between 60 and 30 at each click and plays the animator state that
 * fits. No flag is kept here: the rate is read from FrameRateSetter each time, and clicks count
 * only between OnShow and OnHide.
 */
#include "framework/ui/buttons/FrameRateAnimatedToggleDisplay.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/utils/platform/FrameRateSetter.h"

namespace Qorv {
namespace {

constexpr int FullFrameRate = 60;
constexpr int HalfFrameRate = 30;

bool RunsAtFullRate() {
    // A rate such as 45 counts as not full, so the next click goes to 60.
    return FrameRateSetter::GetTargetFps() == FullFrameRate;
}

} // namespace

REGISTER_TYPE(FrameRateAnimatedToggleDisplay);

void FrameRateAnimatedToggleDisplay::Describe(TypeBuilder<FrameRateAnimatedToggleDisplay>& type) {
    using Self = FrameRateAnimatedToggleDisplay;
    type.Base<AViewBehaviour>();
    type.Field("Animator", &Self::Animator_);
    type.Field("ToggleAnimation1ID", &Self::ToggleAnimation1ID_);
    type.Field("ToggleAnimation2ID", &Self::ToggleAnimation2ID_);
    type.Field("ToggleAnimation1EndID", &Self::ToggleAnimation1EndID_);
    type.Field("ToggleAnimation2EndID", &Self::ToggleAnimation2EndID_);
    type.Field("Button", &Self::Button_);
}

void FrameRateAnimatedToggleDisplay::OnShow() {
    Button_->OnClick().Add(Bind<&FrameRateAnimatedToggleDisplay::Toggle>(this));
    // Showing the view goes straight to the resting state, without the move.
    Animator_->Play(RunsAtFullRate() ? ToggleAnimation1EndID_ : ToggleAnimation2EndID_);
}

void FrameRateAnimatedToggleDisplay::OnHide() {
    if (Button_) Button_->OnClick().Remove(Bind<&FrameRateAnimatedToggleDisplay::Toggle>(this));
}

void FrameRateAnimatedToggleDisplay::Toggle() {
    FrameRateSetter::SetTargetFps(RunsAtFullRate() ? HalfFrameRate : FullFrameRate);
    // The rate has already changed here, so this asks for the new one: a click at 60 sets 30 and
    // plays animation 2.
    Animator_->Play(RunsAtFullRate() ? ToggleAnimation1ID_ : ToggleAnimation2ID_);
}

} // namespace Qorv
