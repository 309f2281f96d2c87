#pragma once
// A bar that shows each change as an area between the old value and the new, and after a moment animates that area
// away: hit points. After a loss the main fill drops at once and the delta fill follows; after a gain the delta fill
// goes ahead and the main fill follows. The displayed progress is that of the fill that follows.

#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/progress/BarAnimation.h"

namespace Qorv {

class ABaseDeltaProgressBarView;

class DeltaProgressBarController : public AProgressBarController {
public:
    static void Describe(TypeBuilder<DeltaProgressBarController>& type);

    float DisplayedProgress() const override { return displayedProgress_; }
    void DisplayedProgress(float progress) override;
    void FIllColor(Color color) override;
    void DeltaFIllColor(Color color);

    // While it is off, the delta area stays.
    bool Animate() const { return animate_; }
    void Animate(bool animates);
    float Duration() const { return Duration_; }

    // Shows a change whose area stays until the next one.
    float StaticProgress() const { return Progress(); }
    void StaticProgress(float progress);
    // No area and no animation.
    void JumpToProgress(float progress);
    void SetProgressFromTo(float fromProgress, float toProgress);
    void SetProgressFromToDelta(float fromProgress, float delta) {
        SetProgressFromTo(fromProgress, fromProgress + delta);
    }
    void SetProgressChange(float currentProgress, float newProgress) {
        SetProgressFromTo(currentProgress, newProgress);
    }
    void SetProgressDelta(float currentProgress, float delta) { SetProgressFromToDelta(currentProgress, delta); }

protected:
    void OnCreate() override { JumpToProgress(Progress()); }
    void OnDestroy() override { animation_.Stop(); }
    void ProgressChanged(float delta) override;

private:
    void SetUpView();
    void FollowSmallChange();
    void StartAnimation();
    void CatchUp();

    Ref<ABaseDeltaProgressBarView> ProgressBarView_;
    float Duration_ = 1;
    float Delay_ = 0.2f;
    float MinimumDeltaAnimation_ = 0.01f;
    Ease Ease_ = Ease::OutQuad;
    bool DoNotUseTarnel_ = false; // Without a tween, small changes join the running animation instead of ending it.
    bool animate_ = true;
    float displayedProgress_ = 0;
    BarAnimation animation_;
};

} // namespace Qorv
