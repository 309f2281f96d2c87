/*
 * Closes the window a set delay after the track's reward is claimed, listening to the track only
 * from the preparation to the closing.
 */
#include "game/progression/daily/view/DailyRewardWindow.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/QuindleExtensions.h"

namespace Entities {

REGISTER_TYPE(DailyRewardWindow);

void DailyRewardWindow::Describe(TypeBuilder<DailyRewardWindow>& type) {
    type.Base<AWindowController>();
    type.Field("Track", &DailyRewardWindow::Track_).Required();
    type.Field("CloseWindowAfterClaimDelay", &DailyRewardWindow::CloseWindowAfterClaimDelay_);
}

void DailyRewardWindow::PrepareToOpenWindow() {
    Track_->RewardClaimedSignal().AddListener(Bind<&DailyRewardWindow::OnRewardClaimed>(this));
}

void DailyRewardWindow::OnWindowClosing() {
    Track_->RewardClaimedSignal().RemoveListener(Bind<&DailyRewardWindow::OnRewardClaimed>(this));
    // A delay that is still running must not reach into the next opening of the window.
    pendingClose_.Stop();
}

void DailyRewardWindow::OnRewardClaimed() {
    pendingClose_ = QuindleExtensions::InvokeAfterTime(this, Bind<&DailyRewardWindow::CloseIfOpen>(this),
                                                       CloseWindowAfterClaimDelay_);
}

void DailyRewardWindow::CloseIfOpen() {
    // By the time the delay is over, the window may be in another state, and then nothing happens.
    if (State() == WindowState::Opened) CloseWindow();
}

} // namespace Entities
