#pragma once
// The whole layout of one rectangle as a value, to put back later or to move towards.

#include "engine/Engine.h"
#include "engine/canvas/RectTransform.h"
#include "engine/tween/Storyboard.h"

namespace Qorv {

class RectTransformSnapshot {
public:
    static void Describe(TypeBuilder<RectTransformSnapshot>& type);

    RectTransformSnapshot() = default;
    explicit RectTransformSnapshot(const RectTransform& rect) { FromRectTransform(rect); }
    RectTransformSnapshot(Vector3 anchoredPosition, Quaternion rotation, Vector3 scale, Vector2 sizeDelta,
                          Vector2 anchorMin = {0.5f, 0.5f}, Vector2 anchorMax = {0.5f, 0.5f},
                          Vector2 pivot = {0.5f, 0.5f});

    void FromRectTransform(const RectTransform& rect);
    void ApplyTo(RectTransform& rect) const;

    Vector3 AnchoredPosition() const { return AnchoredPosition_; }
    void AnchoredPosition(Vector3 value) { AnchoredPosition_ = value; }
    Vector2 SizeDelta() const { return SizeDelta_; }
    void SizeDelta(Vector2 value) { SizeDelta_ = value; }
    Vector2 AnchorMin() const { return AnchorMin_; }
    void AnchorMin(Vector2 value) { AnchorMin_ = value; }
    Vector2 AnchorMax() const { return AnchorMax_; }
    void AnchorMax(Vector2 value) { AnchorMax_ = value; }
    Vector2 Pivot() const { return Pivot_; }
    void Pivot(Vector2 value) { Pivot_ = value; }
    Quaternion Rotation() const { return Rotation_; }
    void Rotation(Quaternion value) { Rotation_ = value; }
    Vector3 LocalScale() const { return LocalScale_; }
    void LocalScale(Vector3 value) { LocalScale_ = value; }

    bool operator==(const RectTransformSnapshot&) const = default;

private:
    Vector3 AnchoredPosition_;
    Vector2 SizeDelta_;
    Vector2 AnchorMin_;
    Vector2 AnchorMax_;
    Vector2 Pivot_;
    Quaternion Rotation_; // In the world.
    Vector3 LocalScale_ = Vector3::One();
};

namespace RectTransformSnapshotExtensions {

Storyboard DOMorph(RectTransform& rect, const RectTransformSnapshot& snapshot, float duration);

} // namespace RectTransformSnapshotExtensions
} // namespace Qorv
