#pragma once
// What draws one screen shifted aside during a swipe: by cutting its camera's picture, or by moving a still of it.

#include "engine/canvas/Canvas.h"
#include "framework/view/screens/transitions/ScreenTransitionUtils.h"

namespace Qorv {

class CameraCutout;

// Where both screens move to.
enum class SwipeDirection { Left, Right, Down, Up };
enum class SwipeMode { Arriving, Leaving };

class ISwipeTransitionController {
public:
    virtual ~ISwipeTransitionController() = default;

    SwipeDirection Direction() const { return direction_; }
    void Direction(SwipeDirection direction) { direction_ = direction; }
    SwipeMode Mode() const { return mode_; }
    void Mode(SwipeMode mode) { mode_ = mode; }

    virtual void PrepareAnimation() = 0;
    virtual void Animate(float progress) = 0;
    // Harmless without a preparation.
    virtual void CleanUpAfterAnimation() = 0;

protected:
    // How far the screen is from its place, in screens.
    Vector2 OffsetAt(float progress) const;

private:
    SwipeDirection direction_ = SwipeDirection::Left;
    SwipeMode mode_ = SwipeMode::Arriving;
};

// Beside the controller of a screen whose canvas is drawn by a camera of its own.
class CameraSwipeTransitionController : public Component, public virtual ISwipeTransitionController {
public:
    static void Describe(TypeBuilder<CameraSwipeTransitionController>& type);

    void PrepareAnimation() override;
    void Animate(float progress) override;
    void CleanUpAfterAnimation() override;

private:
    Ref<CameraCutout> CameraCutout_;
    Ref<Canvas> RootCanvas_;
    std::optional<CanvasMode> prevRenderMode_;
    bool prevRaycasterEnabled_ = false;
};

class ImageSwipeTransitionController : public Object, public virtual ISwipeTransitionController {
public:
    static void Describe(TypeBuilder<ImageSwipeTransitionController>& type);

    void PrepareAnimation() override { still_.Show(DownSample_, ScreenshotIgnoresLayers_, Color_); }
    void Animate(float progress) override { ShiftStill(OffsetAt(progress)); }
    void CleanUpAfterAnimation() override;

private:
    void ShiftStill(Vector2 offset);

    Color Color_ = Color::White();
    int DownSample_ = 0;
    LayerMask ScreenshotIgnoresLayers_;
    FrozenScreen still_;
};

} // namespace Qorv
