/*
 * Turns the progress of a swipe into a shift measured in screens, and applies it to a single
 * screen. One controller cuts the picture of the screen's camera, while the other moves the
 * anchors of a still. Both take the shift from OffsetAt, so two screens with the same direction
 * and progress stay edge to edge. Preparation comes before the first Animate, and the clean-up
 * puts back what the preparation and the shifts changed.
 */
#include "framework/view/screens/transitions/SwipeControllers.h"

#include "engine/canvas/Raycaster.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/camera/CameraCutout.h"

namespace Qorv {
namespace {

// What is left of the unit square where it overlaps a copy of itself that has moved.
Rect Overlap(Vector2 offset) {
    // A shift of (-0.25, 0) gives x 0 and width 0.75, the opposite shift x 0.25 and width 0.75.
    return {std::max(offset.x, 0.0f), std::max(offset.y, 0.0f), 1 - std::abs(offset.x), 1 - std::abs(offset.y)};
}

} // namespace

REGISTER_ENUM(SwipeDirection, Left, Right, Down, Up);
REGISTER_TYPE(CameraSwipeTransitionController);
REGISTER_TYPE(ImageSwipeTransitionController);

Vector2 ISwipeTransitionController::OffsetAt(float progress) const {
    // Leaving runs from 0 to 1, arriving from -1 to 0. At progress 0.25 to the left, the leaving
    // screen stands at x -0.25 and the arriving one at 0.75, exactly one screen apart.
    const float way = mode_ == SwipeMode::Leaving ? progress : progress - 1;
    switch (direction_) {
    case SwipeDirection::Left: return {-way, 0};
    case SwipeDirection::Right: return {way, 0};
    case SwipeDirection::Down: return {0, -way};
    case SwipeDirection::Up: return {0, way};
    }
    throw ArgumentOutOfRangeException(Format("Unknown swipe direction {0}", direction_));
}

void CameraSwipeTransitionController::Describe(TypeBuilder<CameraSwipeTransitionController>& type) {
    type.Base<Component>();
    type.Implements<ISwipeTransitionController>();
    // Both references are used below without a null check, and so must be set.
    type.Field("CameraCutout", &CameraSwipeTransitionController::CameraCutout_).Required();
    type.Field("RootCanvas", &CameraSwipeTransitionController::RootCanvas_).Required();
}

void CameraSwipeTransitionController::PrepareAnimation() {
    // Taken before the first Animate, which overwrites both cutout rectangles.
    CameraCutout_->TakeSettingsSnapshot();
    // Left in the world, the canvas is cut with the picture instead of being fitted into what remains of it.
    RootCanvas_->FitToScreen();
    // Also the mark that a preparation took place, which the clean-up tests.
    prevRenderMode_ = RootCanvas_->Mode();
    RootCanvas_->Mode(CanvasMode::World);
    if (const auto raycaster = RootCanvas_->GetComponent<Raycaster>()) {
        prevRaycasterEnabled_ = raycaster->Enabled();
        raycaster->Enabled(false);
    }
}

void CameraSwipeTransitionController::Animate(float progress) {
    const Vector2 offset = OffsetAt(progress);
    // The viewport gets the part of the screen still covered, the camera the matching part of its
    // picture. Moved left by a quarter, the right three quarters of the picture fill the left
    // three quarters of the screen.
    CameraCutout_->ViewportCutoutRect = Overlap(offset);
    CameraCutout_->CameraCutoutRect = Overlap(-offset);
    CameraCutout_->Apply();
}

void CameraSwipeTransitionController::CleanUpAfterAnimation() {
    if (!prevRenderMode_) return;
    CameraCutout_->RestoreSettingsSnapshot();
    // Emptying the remembered mode makes a second clean-up do nothing.
    RootCanvas_->Mode(*std::exchange(prevRenderMode_, std::nullopt));
    if (const auto raycaster = RootCanvas_->GetComponent<Raycaster>()) raycaster->Enabled(prevRaycasterEnabled_);
}

void ImageSwipeTransitionController::Describe(TypeBuilder<ImageSwipeTransitionController>& type) {
    type.Implements<ISwipeTransitionController>();
    type.Field("Color", &ImageSwipeTransitionController::Color_);
    type.Field("DownSample", &ImageSwipeTransitionController::DownSample_);
    type.Field("ScreenshotIgnoresLayers", &ImageSwipeTransitionController::ScreenshotIgnoresLayers_);
}

void ImageSwipeTransitionController::CleanUpAfterAnimation() {
    // Must precede Release, since there is no picture to move afterwards. It also keeps the shift
    // from staying on the raw image.
    if (still_.Picture()) ShiftStill({0, 0});
    still_.Release();
}

void ImageSwipeTransitionController::ShiftStill(Vector2 offset) {
    // Needs a shown still, as the picture is null otherwise.
    RectTransform& rect = *still_.Picture()->GetComponent<RectTransform>();
    // Both anchors move by the same amount, so the still keeps its full size.
    rect.AnchorMin(offset);
    rect.AnchorMax(offset + Vector2::One());
}

} // namespace Qorv
