#pragma once
// The transform of everything on a canvas: a rectangle, in reference pixels, that hangs on anchors in its parent's.
// Its size and local position follow from those at once, also in templates. A new one fills its parent.

#include "engine/canvas/RectPlacement.h"
#include "engine/scene/Transform.h"

#include <array>
#include <optional>

namespace Engine {

class Camera;

class RectTransform final : public Transform, public RectForm {
public:
    static void Describe(TypeBuilder<RectTransform>& type);

    // Null for a plain transform.
    static RectTransform* Of(Transform& transform);

    const RectPlacement& Placement() const { return placement_; }
    void Placement(const RectPlacement& placement);

    // Each of these five leaves the other four as they are.
    Vector2 AnchorMin() const { return placement_.anchorMin; }
    void AnchorMin(Vector2 anchor) { Change(&RectPlacement::anchorMin, anchor); }
    Vector2 AnchorMax() const { return placement_.anchorMax; }
    void AnchorMax(Vector2 anchor) { Change(&RectPlacement::anchorMax, anchor); }
    Vector2 Pivot() const { return placement_.pivot; }
    void Pivot(Vector2 pivot) { Change(&RectPlacement::pivot, pivot); }
    Vector2 AnchoredPosition() const { return placement_.anchoredPosition; }
    void AnchoredPosition(Vector2 position) { Change(&RectPlacement::anchoredPosition, position); }
    Vector2 SizeDelta() const { return placement_.sizeDelta; }
    void SizeDelta(Vector2 delta) { Change(&RectPlacement::sizeDelta, delta); }

    Vector3 AnchoredPosition3D() const { return {AnchoredPosition(), Transform::LocalPosition().z}; }
    void AnchoredPosition3D(Vector3 position);
    Vector3 LocalPosition() const override;
    void LocalPosition(Vector3 position) override;

    // Each moves one corner and leaves the other.
    Vector2 OffsetMin() const { return placement_.OffsetMin(); }
    void OffsetMin(Vector2 offset) { SetOffsets(offset, OffsetMax()); }
    Vector2 OffsetMax() const { return placement_.OffsetMax(); }
    void OffsetMax(Vector2 offset) { SetOffsets(OffsetMin(), offset); }

    // Whatever the anchors are.
    Vector2 Size() const { return AnchorBoxSize() + placement_.sizeDelta; }
    void Size(Vector2 size) { SizeDelta(size - AnchorBoxSize()); }
    // Around the pivot, each in its own space. Without a rect transform above, the parent's is empty.
    Rect LocalRect() const;
    Rect ParentRect() const { return parentRect_ ? parentRect_->LocalRect() : Rect(); }
    // Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

    // The point of the rectangle's plane under a screen point; none if the plane is seen edge on or has no extent.
    // The camera is that of the canvas, and null for an overlay.
    std::optional<Vector2> ScreenToLocal(Vector2 screenPoint, const Camera* camera) const;
    bool ContainsScreenPoint(Vector2 screenPoint, const Camera* camera) const;

    // For layout, whose sizes don't become the rectangle's own. The inset counts from the parent's left or top edge.
    void PlaceInGroup(Axis axis, float inset, float size);
    void FitTo(Axis axis, float size);

protected:
    void OnAttached() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void ResolveForm();
    void Change(Vector2 RectPlacement::*member, Vector2 value);
    void SetOffsets(Vector2 min, Vector2 max);
    void ChangeByHand(RectPlacement placement);
    void FollowChange();
    Vector2 AnchorBoxSize() const;

    RectPlacement placement_;
    RectTransform* parentRect_ = nullptr;
    std::optional<Rect> announcedRect_;
};

} // namespace Engine
