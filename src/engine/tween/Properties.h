#pragma once
// The properties of the engine's components that tweens, clips and presets change most. Any other pair of getter and
// setter becomes one through PropertyOf.

#include "engine/math/Quaternion.h"
#include "engine/tween/Property.h"

namespace Engine {

class CanvasGroup;
class Graphic;
class Image;
class LayoutElement;
class RectTransform;
class SceneObject;
class SpriteRenderer;
class Transform;

namespace Properties {

Property<Vector3> Position(Transform& transform);
Property<Vector3> LocalPosition(Transform& transform);
Property<Vector3> LocalScale(Transform& transform);
Property<Quaternion> Rotation(Transform& transform);
Property<Quaternion> LocalRotation(Transform& transform);

Property<Vector2> AnchoredPosition(RectTransform& rect);
Property<Vector3> AnchoredPosition3D(RectTransform& rect);
Property<Vector2> AnchorMin(RectTransform& rect);
Property<Vector2> AnchorMax(RectTransform& rect);
Property<Vector2> Pivot(RectTransform& rect);
Property<Vector2> SizeDelta(RectTransform& rect);

Property<Vector2> MinSize(LayoutElement& element);
Property<Vector2> PreferredSize(LayoutElement& element);
Property<Vector2> FlexibleSize(LayoutElement& element);

Property<Color> ColorOf(Graphic& graphic);
Property<Color> ColorOf(SpriteRenderer& renderer);
Property<float> Alpha(Graphic& graphic);
Property<float> Alpha(SpriteRenderer& renderer);
Property<float> Alpha(CanvasGroup& group);
// Of the first that it has of canvas group, graphic, sprite renderer and world text. With none it has no owner.
Property<float> Alpha(SceneObject& object);
Property<float> FillAmount(Image& image);

} // namespace Properties
} // namespace Engine
