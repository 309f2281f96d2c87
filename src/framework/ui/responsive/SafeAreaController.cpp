/*
 * Looks at the safe area and the screen in each frame and, when either differs from the last look,
 * turns the pixel edges of the safe area into anchors, as shares of the canvas. OnCreate does this
 * once at the start, after looking for the canvas.
 */
#include "framework/ui/responsive/SafeAreaController.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SafeAreaController);

void SafeAreaController::Describe(TypeBuilder<SafeAreaController>& type) {
    type.Base<Component>();
    type.Requires<RectTransform>();
    type.Field("Left", &SafeAreaController::Left_);
    type.Field("Right", &SafeAreaController::Right_);
    type.Field("Top", &SafeAreaController::Top_);
    type.Field("Bottom", &SafeAreaController::Bottom_);
}

RectTransform& SafeAreaController::TargetRect() const {
    return *GetComponent<RectTransform>();
}

void SafeAreaController::OnCreate() {
    canvas_ = GetComponentInParent<Canvas>(Search::IncludeInactive);
    Refresh();
}

void SafeAreaController::OnFrame() {
    if (CheckSafeAreaChange()) Refresh();
}

bool SafeAreaController::CheckSafeAreaChange() {
    // Both are compared, because a notch can be reported while the screen keeps its size, and the
    // same safe area gives other shares on a changed screen.
    return GetSafeArea() != currentSafeArea_ || ScreenShape::Now() != currentScreen_;
}

void SafeAreaController::Refresh() {
    currentSafeArea_ = GetSafeArea();
    currentScreen_ = ScreenShape::Now();
    const Vector2 whole = canvas_ ? canvas_->PixelRect().Size() : Screen::Size();
    // Keeps the old anchors instead of dividing by zero.
    if (whole.x <= 0 || whole.y <= 0) return;

    const Vector2 min = currentSafeArea_.Min(), max = currentSafeArea_.Max();
    TargetRect().AnchorMin({Left_ ? min.x / whole.x : 0, Bottom_ ? min.y / whole.y : 0});
    TargetRect().AnchorMax({Right_ ? max.x / whole.x : 1, Top_ ? max.y / whole.y : 1});
}

} // namespace Qorv
