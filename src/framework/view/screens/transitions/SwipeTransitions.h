#pragma once
// Transitions that push the old screen out and the new one in. They move nothing themselves, but feed the same progress
// to a swipe controller for each screen. If a screen lacks one, the change goes on without the swipe.

#include "framework/view/screens/transitions/AScreenTransition.h"
#include "framework/view/screens/transitions/SwipeControllers.h"

namespace Qorv {

class ASwipeTransition : public AScreenTransition {
public:
    static void Describe(TypeBuilder<ASwipeTransition>& type);

    Task<> OnNewScreenLoaded(Ref<IScreenDetail> newScreen) override;
    bool DisposeOldScreenBeforeAnimation() const override { return false; }
    Task<> Animate(bool deactivateOnComplete) override;
    void Cleanup() override;

protected:
    Ref<ISwipeTransitionController> FindController(const IScreenDetail& screen, std::string_view which) const;
    virtual void PrepareLeavingScreen() {}

    Ref<ISwipeTransitionController> leaving_;

private:
    void ShowProgress(float progress);

    SwipeDirection Direction_ = SwipeDirection::Left;
    Ease Ease_ = Ease::InOutQuad;
    float Duration_ = 0.5f;
    Ref<ISwipeTransitionController> arriving_;
};

// Both screens are live.
class SwipeTransition : public ASwipeTransition {
public:
    Task<> OnOldScreenClosing(Ref<IScreenDetail> oldScreen) override;

protected:
    void PrepareLeavingScreen() override { leaving_->PrepareAnimation(); }
};

// The old screen leaves as a still, and needs no controller.
class ScreenshotSwipeTransition : public ASwipeTransition {
public:
    static void Describe(TypeBuilder<ScreenshotSwipeTransition>& type);

    Task<> OnOldScreenClosing(Ref<IScreenDetail> oldScreen) override;

private:
    Ref<ImageSwipeTransitionController> ScreenshotController_ = New<ImageSwipeTransitionController>();
};

} // namespace Qorv
