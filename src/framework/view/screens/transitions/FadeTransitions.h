#pragma once
// The two transitions that hide the change behind a cover, and fade that away over the new screen.

#include "framework/view/screens/transitions/AScreenTransition.h"
#include "framework/view/screens/transitions/ScreenTransitionUtils.h"

namespace Qorv {

// The cover is a colour or a picture, which first fades in over the old screen.
class FadeOutTransition : public AScreenTransition {
public:
    static void Describe(TypeBuilder<FadeOutTransition>& type);

    Task<> OnOldScreenClosing(Ref<IScreenDetail> oldScreen) override;
    Task<> OnNewScreenLoaded(Ref<IScreenDetail> newScreen) override { return {}; }
    bool DisposeOldScreenBeforeAnimation() const override { return true; }
    Task<> Animate(bool deactivateOnComplete) override;
    void Cleanup() override;

private:
    Ref<Sprite> OptionalSprite_;
    Color Color_ = Color::Black();
    float HideDuration_ = 0.5f;
    Ease HidingEase_ = Ease::OutQuad;
    float ShowDuration_ = 0.3f;
    Ease ShowingEase_ = Ease::InQuad;
    Ref<Image> cover_;
};

// The cover is a still of the old screen, so one screen seems to blend into the other.
class ScreenshotFadeOut : public AScreenTransition {
public:
    static void Describe(TypeBuilder<ScreenshotFadeOut>& type);

    Task<> OnOldScreenClosing(Ref<IScreenDetail> oldScreen) override;
    Task<> OnNewScreenLoaded(Ref<IScreenDetail> newScreen) override { return {}; }
    bool DisposeOldScreenBeforeAnimation() const override { return true; }
    Task<> Animate(bool deactivateOnComplete) override;
    void Cleanup() override { still_.Release(); }

private:
    Color Color_ = Color::White();
    int DownSample_ = 0;
    LayerMask ScreenshotIgnoresLayers_;
    float ShowDuration_ = 0.3f;
    Ease ShowingEase_ = Ease::InQuad;
    FrozenScreen still_;
};

} // namespace Qorv
