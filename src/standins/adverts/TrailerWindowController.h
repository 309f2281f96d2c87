#pragma once
// Counts down on real time while its template plays the trailer, and then closes with the result true. Any other way
// out of the window leaves without a result.

#include "framework/view/windows/WindowController.h"
#include "standins/adverts/TrailerKind.h"

namespace Engine {
class Text;
}

namespace Qorv {
class AProgressBarController;
}

namespace StandIns {

class TrailerWindowController : public WindowController<TrailerKind> {
public:
    static void Describe(TypeBuilder<TrailerWindowController>& type);

protected:
    void PrepareToOpenWindow(const TrailerKind& kind) override;
    void OnWindowOpened() override { StartRoutine(CountDown()); }

private:
    Routine CountDown();
    void ShowTimeLeft(float seconds);

    float Duration_ = 5;
    Ref<Text> SecondsText_;
    Ref<AProgressBarController> ProgressBar_;
    Ref<SceneObject> RewardedCaption_;
    Ref<SceneObject> UnrewardedCaption_;
};

} // namespace StandIns
