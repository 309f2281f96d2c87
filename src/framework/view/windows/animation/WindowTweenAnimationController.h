#pragma once
// The usual window animation: two authored sequences, one to open and one to close, always on unscaled time. The end of
// the closing one is the window's closed look, from which it opens.

#include "framework/ui/tweens/TweenAnimationPlayer.h"
#include "framework/view/windows/animation/AWindowAnimationController.h"

namespace Qorv {

// Its own steps and those of the preset play side by side.
class WindowTweenAnimationField : public ATweenAnimationPlayer {
public:
    static void Describe(TypeBuilder<WindowTweenAnimationField>& type);

    Storyboard CreateSequence() override;

private:
    Ref<TweenAnimationPreset> Preset_;
    TweenSequence Sequence_;
    float TimeScale_ = 1;
};

class WindowTweenAnimationController : public AWindowAnimationController, public virtual ITweenReferencesHolder {
public:
    static void Describe(TypeBuilder<WindowTweenAnimationController>& type);

    bool IsAnimating() const override { return OpenAnimation_.IsPlaying() || CloseAnimation_.IsPlaying(); }
    void SetToOpenedState() override { Play(OpenAnimation_).Complete(); }
    void SetToClosedState() override { Play(CloseAnimation_).Complete(); }
    Task<bool> AnimateOpen() override;
    Task<bool> AnimateClose() override;
    void FinishAnimation() override;

    TweenReferencesDictionary GetReferencesDictionary() const override { return References_.GetReferencesDictionary(); }

private:
    // The other one stops where it is.
    Tween Play(WindowTweenAnimationField& animation);

    TweenObjectReferenceValueSet References_;
    WindowTweenAnimationField OpenAnimation_;
    int OpenFramesDelay_ = 0;
    WindowTweenAnimationField CloseAnimation_;
};

} // namespace Qorv
