#pragma once
// The window of the daily rewards. It closes by itself shortly after its track has paid.

#include "framework/view/windows/WindowController.h"
#include "game/progression/daily/ADailyRewardTrack.h"

namespace Entities {

class DailyRewardWindow : public WindowController<> {
public:
    static void Describe(TypeBuilder<DailyRewardWindow>& type);

protected:
    void PrepareToOpenWindow() override;
    void OnWindowClosing() override;

private:
    void OnRewardClaimed();
    void CloseIfOpen();

    Ref<ADailyRewardTrack> Track_;
    float CloseWindowAfterClaimDelay_ = 1.5f;

    RoutineHandle pendingClose_;
};

} // namespace Entities
