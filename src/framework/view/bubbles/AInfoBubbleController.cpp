/*
 * Runs one bubble through its cycle of phases: Idle, Shown, Hiding, Hidden and back to Idle.
 * ShowBubble accepts only an idle bubble, lays it out, picks a placement that fits the safe area
 * and puts the arrow's tip on the target. FollowTransform then keeps it there as target or camera
 * moves. A tap, a deselection, the timer or a vanished target all end in HideBubble, which leads
 * through the optional animation to FinishHide and the reset.
 */
#include "framework/view/bubbles/AInfoBubbleController.h"

#include "engine/device/Screen.h"
#include "engine/events/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/ui/state/MultiStateBehaviours.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/extensions/RectTransformExtensions.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/viewtree/ABaseViewBehaviour.h"

namespace Qorv {
namespace {

// Scales pixels to fractions of the screen, the units of ViewportBounds. On a 1000 by 2000 screen,
// an area of {0, 100, 1000, 1800} becomes {0, 0.05, 1, 0.9}.
Rect SafeAreaInViewport() {
    const Rect area = Screen::SafeArea();
    const Vector2 screen = Screen::Size();
    return {area.x / screen.x, area.y / screen.y, area.width / screen.x, area.height / screen.y};
}

// A pivot is a fraction of the size, so a rect that is flat or scaled to zero on either axis has
// none to work out.
bool HasExtent(const RectTransform& rect) {
    return rect.Size().x * rect.LocalScale().x != 0 && rect.Size().y * rect.LocalScale().y != 0;
}

// A screen that is kept for the next visit stays active, and only its views are hidden.
bool IsShown(const SceneObject& target) {
    // A target under no view at all counts as shown while it is active.
    const auto view = target.GetComponentInParent<ABaseViewBehaviour>();
    return target.ActiveInHierarchy() && (!view || view->IsVisible());
}

bool IsAnyFingerDown() {
    // With no touches all_of is true, so the answer is that no finger is down.
    return !std::ranges::all_of(Input::Touches(), &Touch::IsOver);
}

} // namespace

REGISTER_TYPE(ABaseInfoBubbleController);

void ABaseInfoBubbleController::Describe(TypeBuilder<ABaseInfoBubbleController>& type) {
    type.Base<Component>();
    type.Field("Pivot", &ABaseInfoBubbleController::Pivot_);
    type.Field("ArrowStatePresetBehaviour", &ABaseInfoBubbleController::ArrowStatePresetBehaviour_);
    type.Field("ShowAnimation", &ABaseInfoBubbleController::ShowAnimation_);
    type.Field("HideAnimation", &ABaseInfoBubbleController::HideAnimation_);
    type.Method<&ABaseInfoBubbleController::HideBubble>("HideBubble");
}

bool ABaseInfoBubbleController::ShowBubble(Vector3 position, const Ref<IInfoBubbleDefinition>& definition,
                                           const Camera& camera, InfoBubblePlacement preferredPlacement) {
    // The phase is tested first, because TrySetDefinition stores the definition and would
    // overwrite that of a bubble in use.
    if (!IsIdle() || !TrySetDefinition(definition)) return false;
    GetTransform().LocalScale(Vector3::One());
    targetWorldPosition_ = position;
    UpdatePlacement(camera, preferredPlacement);
    // Being selected is what lets a later press elsewhere arrive as OnDeselect.
    EventSystem::Select(&GetObject());
    EnterPhase(Phase::Shown);
    if (phase_ != Phase::Shown) return true; // A listener has closed it already.

    // A subclass may still fill the panel, which changes its size.
    QuindleExtensions::InvokeOnEndOfFrame(this, Bind<&ABaseInfoBubbleController::AdjustPivot>(this));
    PlayShowAnimation();
    // The handle is kept so that HideBubble can stop the timer. Otherwise a bubble closed early
    // and shown again could be closed by the old one.
    if (definition->HideAfterTime())
        autoHide_ = QuindleExtensions::InvokeAfterTime(this, Bind<&ABaseInfoBubbleController::HideBubble>(this),
                                                       definition->ShowDuration());
    return true;
}

void ABaseInfoBubbleController::UpdatePlacement(const Camera& camera, InfoBubblePlacement preferredPlacement) {
    // Activated before measuring, since layout needs an active object. The phase is still Idle, so
    // IsVisible stays false until EnterPhase.
    GetObject().SetActive(true);
    ArrangeArrow(preferredPlacement);
    Layout::RebuildNow(GetTransform());
    AdjustPivot();

    // The bounds are measured with the preferred arrow already on the target. Only if Fit answers
    // with another placement are arrow and pivot set again.
    const InfoBubblePlacement fitting =
        InfoBubblePlacementExtensions::Fit(preferredPlacement, ViewportBounds(camera), SafeAreaInViewport());
    if (fitting == preferredPlacement) return;
    ArrangeArrow(fitting);
    AdjustPivot();
}

void ABaseInfoBubbleController::ArrangeArrow(InfoBubblePlacement placement) const {
    if (ArrowStatePresetBehaviour_) ArrowStatePresetBehaviour_->ApplyState(placement);
}

Rect ABaseInfoBubbleController::ViewportBounds(const Camera& camera) const {
    std::array<Vector3, 4> corners = OwnRect().WorldCorners();
    for (Vector3& corner : corners)
        corner = camera.WorldToViewportPoint(corner);
    // Taking extremes over all four corners also boxes a rotated panel. Corners from (0.7, 0.4) to
    // (1.1, 0.6) give {0.7, 0.4, 0.4, 0.2}, whose right edge lies beyond the viewport's 1.
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vector3::x);
    const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vector3::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}

// With its pivot on the arrow's tip, the bubble is placed by the tip and grows out of it.
void ABaseInfoBubbleController::AdjustPivot() {
    // The pivot has to change before UpdatePosition, which puts whatever the pivot is then onto
    // the target.
    if (Pivot_ && HasExtent(OwnRect())) RectTransformExtensions::SetPivotInWorldSpace(OwnRect(), Pivot_->Position());
    UpdatePosition();
}

void ABaseInfoBubbleController::UpdatePosition() {
    // Without both a target and a translation, the position given to ShowBubble applies.
    const bool isFollowing = targetTransform_ && translatePosition_;
    GetTransform().Position(isFollowing ? translatePosition_(targetTransform_->Position()) : targetWorldPosition_);
}

// The phase is set before the signal, so a listener sees the new one and may already call
// HideBubble. Moves to Hiding and Idle bypass this method because visibility doesn't change there.
void ABaseInfoBubbleController::EnterPhase(Phase phase) {
    phase_ = phase;
    GetObject().SetActive(IsVisible());
    visibilityChanged_.Dispatch(IsVisible());
}

// It starts from the hidden look, also at its first showing.
void ABaseInfoBubbleController::PlayShowAnimation() {
    if (ShowAnimation_) ShowAnimation_->Kill();
    if (HideAnimation_) HideAnimation_->SetToEnd();
    if (ShowAnimation_) ShowAnimation_->Play();
}

void ABaseInfoBubbleController::FollowTransform(const Ref<Transform>& target, const Ref<Transform>& cameraTransform,
                                                PositionTranslation translatePosition) {
    StopFollowing();
    targetTransform_ = target;
    cameraTransform_ = cameraTransform;
    translatePosition_ = std::move(translatePosition);
    // The camera is watched too, as its movement shifts the translated position of a target that
    // stands still.
    for (const Ref<Transform>& followed : {targetTransform_, cameraTransform_})
        if (followed)
            TransformExtensions::RegisterChangeSignalListener(*followed,
                                                              Bind<&ABaseInfoBubbleController::OnFollowedMoved>(this));
    if (targetTransform_) hideWithTarget_ = StartRoutine(HideWithTarget(targetTransform_));
}

// Its window or screen may close under the bubble, which would then point at nothing and still catch the next tap.
Routine ABaseInfoBubbleController::HideWithTarget(Ref<Transform> target) {
    // The target is held by value, in the routine and in the lambda, because both outlive the call
    // that started them.
    co_await Wait::While([target] { return target && IsShown(target->GetObject()); });
    HideBubble();
}

void ABaseInfoBubbleController::StopFollowing() {
    hideWithTarget_.Stop();
    // The members are emptied as the list is built, so a second call finds nothing to unregister.
    for (const Ref<Transform>& followed : {std::exchange(targetTransform_, {}), std::exchange(cameraTransform_, {})})
        if (followed)
            TransformExtensions::UnregisterChangeSignalListener(
                *followed, Bind<&ABaseInfoBubbleController::OnFollowedMoved>(this));
}

void ABaseInfoBubbleController::HideBubble() {
    // A tap during the hide animation, or a second reason to close, ends here, so the animation
    // isn't restarted.
    if (phase_ != Phase::Shown) return;
    phase_ = Phase::Hiding;
    autoHide_.Stop();
    if (ShowAnimation_) ShowAnimation_->Kill();
    if (!HideAnimation_) return FinishHide();
    // A tween that completes is killed too, so this one callback serves both endings.
    HideAnimation_->Play().OnKill(Bind<&ABaseInfoBubbleController::FinishHide>(this));
}

void ABaseInfoBubbleController::FinishHide() {
    // The kill callback may come when the bubble has already been reset or shown again, and must
    // not hide it then.
    if (phase_ != Phase::Hiding) return;
    EnterPhase(Phase::Hidden);
    SetDefaultState();
}

void ABaseInfoBubbleController::SetDefaultState() {
    StopFollowing();
    GetTransform().LocalScale(Vector3::One());
    // Back to the centre, since AdjustPivot had moved the pivot to the arrow's tip.
    OwnRect().Pivot({0.5f, 0.5f});
    Layout::RebuildNow(GetTransform());
    GetObject().SetActive(false);
    // Set last, so ShowBubble refuses the bubble until the reset is complete.
    phase_ = Phase::Idle;
}

void ABaseInfoBubbleController::OnDeselect(const PointerEvent* cause) {
    using enum InfoBubbleCloseOnDeselectTiming;
    if (phase_ != Phase::Shown) return;
    const InfoBubbleCloseOnDeselectTiming timing = CurrentBaseDefinition()->CloseOnDeselect();
    if (timing == None) return;
    // Without a pointer event there is no release to wait for, so even OnPointerUp closes at once.
    if (timing == OnPointerUp && cause)
        StartRoutine(HideOnRelease());
    else
        HideBubble();
}

// It looks after the frame's clicks, so a button in the bubble still gets its own. As a routine it ends with the
// showing, and cannot close the next one.
Routine ABaseInfoBubbleController::HideOnRelease() {
    co_await Wait::While(&IsAnyFingerDown).At(FramePoint::AfterLateUpdate);
    HideBubble();
}

RectTransform& ABaseInfoBubbleController::OwnRect() const {
    // Dereferenced directly, so a bubble's object must have a RectTransform.
    return *GetComponent<RectTransform>();
}

} // namespace Qorv
