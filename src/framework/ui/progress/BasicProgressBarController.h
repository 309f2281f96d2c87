/*
 * Declares two controllers that differ in what the displayed progress is. In the basic one it is
 * the progress itself, so setting either sets both. The animated one has a field of its own for
 * it, which a BarAnimation writes step by step until it meets the progress. Each draws itself once
 * when it is created.
 */
#pragma once
// Bars with one fill: the basic one shows each value at once, the animated one glides to it.

#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/progress/BarAnimation.h"

namespace Qorv {

class ABasicProgressBarDisplay;

class BasicProgressBarController : public AProgressBarController {
public:
    static void Describe(TypeBuilder<BasicProgressBarController>& type);

    float DisplayedProgress() const override { return Progress(); }
    // Takes the full way of a new progress, with the constraint and the redraw.
    void DisplayedProgress(float progress) override { Progress(progress); }
    void FIllColor(Color color) override;

protected:
    // Draws the initial value; the delta doesn't matter, since the override below ignores it.
    void OnCreate() override { ProgressChanged(0); }
    void ProgressChanged(float) override { Show(Progress()); }
    void Show(float fill);

private:
    Ref<ABasicProgressBarDisplay> ProgressBarDisplay_;
};

class AnimatedProgressBarController : public BasicProgressBarController {
public:
    static void Describe(TypeBuilder<AnimatedProgressBarController>& type);

    float DisplayedProgress() const override { return displayedProgress_; }
    // Leaves the stored progress alone and applies no constraint, so a value outside the range is
    // drawn as it comes.
    void DisplayedProgress(float progress) override { Show(displayedProgress_ = progress); }
    virtual void JumpToProgress(float progress);

    float Duration() const { return Duration_; }
    void Duration(float seconds) { Duration_ = seconds; }

protected:
    // A jump, so the bar opens at its initial progress instead of gliding up from 0.
    void OnCreate() override { JumpToProgress(Progress()); }
    // The animation lives in the global sequencer and not on this object, so it has to be ended
    // here or it would go on without the bar.
    void OnDestroy() override { animation_.Stop(); }
    void ProgressChanged(float delta) override;

private:
    float Duration_ = 1;
    float Delay_ = 0;
    Ease Ease_ = Ease::OutQuad;
    float displayedProgress_ = 0;
    BarAnimation animation_;
};

} // namespace Qorv
