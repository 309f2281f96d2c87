/*
 * Binds getters and setters of scene components into Property values that a tween can read and
 * write. Most functions pass one pair of members to PropertyOf, which stores a plain reference to
 * the component along with its owner entry. The alphas of graphics and sprites are instead carved
 * out of their colour property, and the overload for a scene object picks whichever component it
 * finds first.
 */
#include "engine/tween/Properties.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/layout/LayoutElement.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/text/WorldText.h"

namespace Engine::Properties {

Property<Vector3> Position(Transform& transform) {
    // Getter and setter share one name; PropertyOf's parameter types, a const member without
    // arguments and a void one with a single argument, select the right overload of each.
    return PropertyOf(transform, &Transform::Position, &Transform::Position);
}

Property<Vector3> LocalPosition(Transform& transform) {
    return PropertyOf(transform, &Transform::LocalPosition, &Transform::LocalPosition);
}

Property<Vector3> LocalScale(Transform& transform) {
    return PropertyOf(transform, &Transform::LocalScale, &Transform::LocalScale);
}

Property<Quaternion> Rotation(Transform& transform) {
    return PropertyOf(transform, &Transform::Rotation, &Transform::Rotation);
}

Property<Quaternion> LocalRotation(Transform& transform) {
    return PropertyOf(transform, &Transform::LocalRotation, &Transform::LocalRotation);
}

Property<Vector2> AnchoredPosition(RectTransform& rect) {
    return PropertyOf(rect, &RectTransform::AnchoredPosition, &RectTransform::AnchoredPosition);
}

Property<Vector3> AnchoredPosition3D(RectTransform& rect) {
    return PropertyOf(rect, &RectTransform::AnchoredPosition3D, &RectTransform::AnchoredPosition3D);
}

Property<Vector2> AnchorMin(RectTransform& rect) {
    return PropertyOf(rect, &RectTransform::AnchorMin, &RectTransform::AnchorMin);
}

Property<Vector2> AnchorMax(RectTransform& rect) {
    return PropertyOf(rect, &RectTransform::AnchorMax, &RectTransform::AnchorMax);
}

Property<Vector2> Pivot(RectTransform& rect) {
    return PropertyOf(rect, &RectTransform::Pivot, &RectTransform::Pivot);
}

Property<Vector2> SizeDelta(RectTransform& rect) {
    return PropertyOf(rect, &RectTransform::SizeDelta, &RectTransform::SizeDelta);
}

Property<Vector2> MinSize(LayoutElement& element) {
    return PropertyOf(element, &LayoutElement::MinSize, &LayoutElement::MinSize);
}

Property<Vector2> PreferredSize(LayoutElement& element) {
    return PropertyOf(element, &LayoutElement::PreferredSize, &LayoutElement::PreferredSize);
}

Property<Vector2> FlexibleSize(LayoutElement& element) {
    return PropertyOf(element, &LayoutElement::FlexibleSize, &LayoutElement::FlexibleSize);
}

Property<float> FillAmount(Image& image) {
    return PropertyOf(image, &Image::FillAmount, &Image::FillAmount);
}

Property<float> Alpha(CanvasGroup& group) {
    return PropertyOf(group, &CanvasGroup::Alpha, &CanvasGroup::Alpha);
}

Property<Color> ColorOf(Graphic& graphic) {
    // Here the pair has two different names, which PropertyOf takes just as well.
    return PropertyOf(graphic, &Graphic::GetColor, &Graphic::SetColor);
}

Property<Color> ColorOf(SpriteRenderer& renderer) {
    return PropertyOf(renderer, &SpriteRenderer::GetColor, &SpriteRenderer::SetColor);
}

Property<float> Alpha(Graphic& graphic) {
    // Each write reads the current colour, replaces its alpha and sets the whole colour again. A
    // change made to the other channels in the meantime is therefore kept.
    return AlphaOf(ColorOf(graphic));
}

Property<float> Alpha(SpriteRenderer& renderer) {
    return AlphaOf(ColorOf(renderer));
}

Property<float> Alpha(SceneObject& object) {
    // The order decides for an object with several of these: one with both a group and a graphic
    // changes the group's alpha and leaves the graphic's colour alone.
    if (const auto group = object.GetComponent<CanvasGroup>()) return Alpha(*group);
    if (const auto graphic = object.GetComponent<Graphic>()) return Alpha(*graphic);
    if (const auto renderer = object.GetComponent<SpriteRenderer>()) return Alpha(*renderer);
    // WorldText has an alpha setter of its own, which changes that channel without marking the
    // mesh stale.
    if (const auto text = object.GetComponent<WorldText>())
        return PropertyOf(*text, &WorldText::Alpha, &WorldText::Alpha);
    // Owner, get and set are all empty here, so a caller has to check before calling them: an
    // empty std::function throws.
    return {};
}

} // namespace Engine::Properties
