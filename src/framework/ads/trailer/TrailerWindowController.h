#pragma once
// Counts down on real time while its template plays the trailer, and then closes with the result true. Any other way
// out of the window leaves without a result.

#include "framework/view/windows/WindowController.h"

namespace Engine {
class Text;
}

namespace Qorv {

class AProgressBarController;

class TrailerWindowController : public WindowController<> {
public:
    static void Describe(TypeBuilder<TrailerWindowController>& type);

protected:
    void PrepareToOpenWindow() override { ShowTimeLeft(Duration_); }
    void OnWindowOpened() override { StartRoutine(CountDown()); }

private:
    Routine CountDown();
    void ShowTimeLeft(float seconds);

    float Duration_ = 5;
    Ref<Text> SecondsText_;
    Ref<AProgressBarController> ProgressBar_;
};

} // namespace Qorv
