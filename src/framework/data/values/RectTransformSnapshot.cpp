#include "framework/data/values/RectTransformSnapshot.h"

#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"

namespace Qorv {

void RectTransformSnapshot::Describe(TypeBuilder<RectTransformSnapshot>& type) {
    type.Field("AnchoredPosition", &RectTransformSnapshot::AnchoredPosition_).Was("Position");
    type.Field("SizeDelta", &RectTransformSnapshot::SizeDelta_);
    type.Field("AnchorMin", &RectTransformSnapshot::AnchorMin_);
    type.Field("AnchorMax", &RectTransformSnapshot::AnchorMax_);
    type.Field("Pivot", &RectTransformSnapshot::Pivot_);
    type.Field("Rotation", &RectTransformSnapshot::Rotation_);
    type.Field("LocalScale", &RectTransformSnapshot::LocalScale_).Was("Scale");
}

RectTransformSnapshot::RectTransformSnapshot(Vector3 anchoredPosition, Quaternion rotation, Vector3 scale,
                                             Vector2 sizeDelta, Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot)
    : AnchoredPosition_(anchoredPosition), SizeDelta_(sizeDelta), AnchorMin_(anchorMin), AnchorMax_(anchorMax),
      Pivot_(pivot), Rotation_(rotation), LocalScale_(scale) {}

void RectTransformSnapshot::FromRectTransform(const RectTransform& rect) {
    *this = {rect.AnchoredPosition(), rect.Rotation(),  rect.LocalScale(), rect.SizeDelta(),
             rect.AnchorMin(),        rect.AnchorMax(), rect.Pivot()};
}

void RectTransformSnapshot::ApplyTo(RectTransform& rect) const {
    rect.AnchoredPosition(AnchoredPosition_.XY());
    rect.Rotation(Rotation_);
    rect.LocalScale(LocalScale_);
    rect.SizeDelta(SizeDelta_);
    rect.AnchorMin(AnchorMin_);
    rect.AnchorMax(AnchorMax_);
    rect.Pivot(Pivot_);
}

Storyboard RectTransformSnapshotExtensions::DOMorph(RectTransform& rect, const RectTransformSnapshot& snapshot,
                                                    float duration) {
    const Storyboard morph = Storyboard::Create();
    morph.Join(Tweens::MoveAnchored(rect, snapshot.AnchoredPosition().XY(), duration));
    morph.Join(Tweens::To(Properties::Pivot(rect), snapshot.Pivot(), duration));
    morph.Join(Tweens::To(Properties::AnchorMax(rect), snapshot.AnchorMax(), duration));
    morph.Join(Tweens::To(Properties::AnchorMin(rect), snapshot.AnchorMin(), duration));
    morph.Join(Tweens::To(Properties::SizeDelta(rect), snapshot.SizeDelta(), duration));
    morph.Join(Tweens::To(Properties::Rotation(rect), snapshot.Rotation(), duration));
    morph.Join(Tweens::To(Properties::LocalScale(rect), snapshot.LocalScale(), duration));
    return morph;
}

} // namespace Qorv
