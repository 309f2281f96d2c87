/*
 * Derives a rectangle's size and position from its placement and its parent's rectangle whenever
 * they are asked for. Setters alter a copy of the placement and pass it to Placement, which stores
 * it and lets FollowChange tell the components here and below if the rectangle differs from the
 * one last announced. Changes by hand also record the object's own size, while those from layout
 * leave it alone. The base transform keeps only z; x and y live in the anchored position.
 */
#include "engine/canvas/RectTransform.h"

#include "engine/canvas/UiComponent.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Engine {

REGISTER_TYPE(RectTransform);

void RectTransform::Describe(TypeBuilder<RectTransform>& type) {
    type.Base<Transform>();
    type.Field("anchor", &RectForm::anchor);
    type.Field("pivot", &RectForm::pivot);
    type.Field("size", &RectForm::size);
    type.Field("margins", &RectForm::margins);
    type.Field("placement", &RectTransform::placement_);
    type.AfterLoad<&RectTransform::ResolveForm>();
}

// The form is used up, so that a copy keeps the placement of its original.
void RectTransform::ResolveForm() {
    // Taken by its base type, so that only the form is emptied and the placement stays.
    const RectForm form = std::exchange(static_cast<RectForm&>(*this), {});
    const Vector3 position = Transform::LocalPosition();
    // Nothing was said, so the placement that was loaded or copied holds.
    if (form == RectForm() && position.XY() == Vector2()) return;
    placement_ = form.Resolve(position.XY());
    // x and y have moved into the placement and would otherwise be resolved again after a copy.
    Transform::LocalPosition({0, 0, position.z});
}

RectTransform* RectTransform::Of(Transform& transform) {
    return dynamic_cast<RectTransform*>(&transform);
}

void RectTransform::Placement(const RectPlacement& placement) {
    if (placement == placement_) return;
    // Compared before the placement is overwritten. PlaceInGroup and FitTo keep ownSize, so
    // layout's own changes don't ask for a rebuild here.
    if (placement.ownSize != placement_.ownSize) Layout::MarkForRebuild(*this);
    placement_ = placement;
    MarkMoved();
    FollowChange();
}

void RectTransform::AnchoredPosition3D(Vector3 position) {
    Transform::LocalPosition({0, 0, position.z});
    AnchoredPosition(position.XY());
}

Vector3 RectTransform::LocalPosition() const {
    // In a parent of 200 by 100 with a centred pivot, anchors at (1, 1) lie at (100, 50); an
    // anchored position of (-10, -10) then gives (90, 40).
    return AnchoredPosition3D() + ParentRect().PointAt(placement_.AnchorPoint());
}

void RectTransform::LocalPosition(Vector3 position) {
    AnchoredPosition3D(position - ParentRect().PointAt(placement_.AnchorPoint()));
}

Rect RectTransform::LocalRect() const {
    const Vector2 size = Size();
    // The pivot is the origin: 100 by 50 with a pivot of (0, 1) spans x from 0 to 100 and y from
    // -50 to 0.
    return {-Scale(size, placement_.pivot), size};
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
    const Rect rect = LocalRect();
    return {TransformPoint(rect.Min()), TransformPoint(rect.PointAt({0, 1})), TransformPoint(rect.Max()),
            TransformPoint(rect.PointAt({1, 0}))};
}

std::optional<Vector2> RectTransform::ScreenToLocal(Vector2 screenPoint, const Camera* camera) const {
    const Vector3 onRay = camera ? camera->ScreenToWorldPoint({screenPoint, 1}) : Vector3(screenPoint);
    // Two depths on the same screen point give the direction, whatever the camera's projection. An
    // overlay is looked at straight along z.
    const Vector3 ray = camera ? camera->ScreenToWorldPoint({screenPoint, 2}) - onRay : Vector3::Forward();

    // Solved without the inverse matrix, which a flat rectangle with a z scale of 0 doesn't have.
    const Vector3 right = TransformVector(Vector3::Right());
    const Vector3 up = TransformVector(Vector3::Up());
    // Zero if the ray runs within the plane, or if right or up has been scaled to nothing.
    const float determinant = Dot(Cross(right, up), ray);
    if (determinant == 0) return std::nullopt;
    const Vector3 offset = onRay - Position();
    // Cramer's rule for offset = x * right + y * up - t * ray, without working out t. The axes
    // carry the scale, so the result is in local units: at a scale of 2, an offset of (10, 6) on
    // an overlay gives (5, 3).
    return Vector2(Dot(Cross(offset, up), ray), Dot(Cross(right, offset), ray)) / determinant;
}

bool RectTransform::ContainsScreenPoint(Vector2 screenPoint, const Camera* camera) const {
    const std::optional<Vector2> point = ScreenToLocal(screenPoint, camera);
    return point && LocalRect().Contains(*point);
}

void RectTransform::PlaceInGroup(Axis axis, float inset, float size) {
    RectPlacement placement = placement_;
    placement.anchorMin[axis] = placement.anchorMax[axis] = axis == AxisX ? 0 : 1;
    placement.sizeDelta[axis] = size;
    // Y grows upwards, so insets from the top count down: an inset of 10, a size of 30 and a pivot
    // of 0.5 give -40 + 15 = -25, which puts the top at -10.
    placement.anchoredPosition[axis] = (axis == AxisX ? inset : -inset - size) + size * placement.pivot[axis];
    Placement(placement);
}

void RectTransform::FitTo(Axis axis, float size) {
    RectPlacement placement = placement_;
    // The anchors stay: between anchors 200 apart, a size of 150 needs a delta of -50.
    placement.sizeDelta[axis] = size - AnchorBoxSize()[axis];
    Placement(placement);
}

void RectTransform::OnAttached() {
    // Null below a plain transform too, in which case the anchors span nothing.
    parentRect_ = Parent() ? Of(*Parent()) : nullptr;
    if (announcedRect_ || GetObject().ActiveInHierarchy()) FollowChange();
}

void RectTransform::OnEnable() {
    // Recorded without telling anyone, so that later changes are measured against it.
    announcedRect_ = LocalRect();
    Layout::MarkForRebuild(*this);
}

void RectTransform::OnDisable() {
    Layout::MarkForRebuild(*this);
}

void RectTransform::Change(Vector2 RectPlacement::*member, Vector2 value) {
    RectPlacement placement = placement_;
    placement.*member = value;
    ChangeByHand(placement);
}

void RectTransform::SetOffsets(Vector2 min, Vector2 max) {
    RectPlacement placement = placement_;
    placement.SetOffsets(min, max);
    ChangeByHand(placement);
}

void RectTransform::ChangeByHand(RectPlacement placement) {
    // Only an axis whose delta changes gets a new own size, so moving or anchoring keeps the old
    // one. A delta between separate anchors isn't a size, hence the 0.
    for (const Axis axis : {AxisX, AxisY})
        if (placement.sizeDelta[axis] != placement_.sizeDelta[axis])
            placement.ownSize[axis] = placement.Stretches(axis) ? 0 : placement.sizeDelta[axis];
    Placement(placement);
}

void RectTransform::FollowChange() {
    const Rect rect = LocalRect();
    // Ends the descent as well, since the children's sizes depend on this rectangle alone. A mere
    // move leaves it equal, as it is measured from the pivot.
    if (announcedRect_ == rect) return;
    // Stored before the calls, so that a component that changes the rectangle again is compared
    // with the current one.
    announcedRect_ = rect;
    UiComponent::Tell(GetObject(), &UiComponent::OnRectChange);
    for (int index = 0; index < ChildCount(); ++index) {
        if (RectTransform* child = Of(GetChild(index))) {
            // The child settles first, so that its components find its new rectangle when they
            // hear of the parent's.
            child->FollowChange();
            UiComponent::Tell(child->GetObject(), &UiComponent::OnParentRectChange);
        }
    }
}

Vector2 RectTransform::AnchorBoxSize() const {
    if (!parentRect_ || placement_.anchorMin == placement_.anchorMax) return {};
    // Asks the parent for its size, which may go on up the tree. Anchors from (0, 0) to (0.5, 1)
    // in 200 by 100 give (100, 100).
    return Scale(parentRect_->Size(), placement_.anchorMax - placement_.anchorMin);
}

} // namespace Engine
