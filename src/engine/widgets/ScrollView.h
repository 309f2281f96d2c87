#pragma once
// Lets a finger or the wheel move content within its parent, the viewport. A ScrollAxis for each direction does the
// moving. The content's transform stays the truth: whoever moves or resizes it is followed.

#include "engine/canvas/UiComponent.h"
#include "engine/events/AuthoredEvent.h"
#include "engine/events/PointerEvent.h"
#include "engine/widgets/ScrollAxis.h"

namespace Engine {

enum class ScrollDirections { Vertical, Horizontal, Both };

class ScrollView : public UiComponent, public virtual IDragHandler, public virtual IWheelHandler {
public:
    static void Describe(TypeBuilder<ScrollView>& type);

    // Unless one is set, the first child.
    Ref<RectTransform> Content() const;
    void Content(Ref<RectTransform> content) { content_ = std::move(content); }
    Ref<RectTransform> Viewport() const { return Content()->Parent().As<RectTransform>(); }

    bool Horizontal() const { return directions_ != ScrollDirections::Vertical; }
    bool Vertical() const { return directions_ != ScrollDirections::Horizontal; }
    void Directions(ScrollDirections directions) { directions_ = directions; }
    ScrollMovement Movement() const { return movement_; }
    void Movement(ScrollMovement movement) { movement_ = movement; }

    // How far the content is scrolled from its left and its top end, and how far it can be. Setting stops it.
    float Offset(Axis axis) const;
    void Offset(Axis axis, float offset);
    float Range(Axis axis) const;

    // From (0, 0) at the lower left to (1, 1) at the upper right. Content that fits is at its left and its top.
    Vector2 NormalizedPosition() const { return {HorizontalNormalizedPosition(), VerticalNormalizedPosition()}; }
    void NormalizedPosition(Vector2 position);
    float HorizontalNormalizedPosition() const { return Share(AxisX); }
    void HorizontalNormalizedPosition(float position) { Share(AxisX, position); }
    float VerticalNormalizedPosition() const { return 1 - Share(AxisY); }
    void VerticalNormalizedPosition(float position) { Share(AxisY, 1 - position); }

    void StopMovement();
    // With the normalized position, late in each frame in which the content moved or its range changed.
    AuthoredEvent<Vector2>& OnValueChanged() { return onValueChanged_; }

    void OnPrepareDrag(PointerEvent& event) override;
    bool WantsDrag(Vector2 direction) const override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    bool WantsWheel(Vector2 notches) const override { return WantsDrag(notches); }
    void OnWheel(PointerEvent& event) override;

protected:
    void OnDisable() override;

private:
    void OnLateFrame() override;

    bool Scrolls(Axis axis) const { return axis == AxisX ? Horizontal() : Vertical(); }
    float Share(Axis axis) const;
    void Share(Axis axis, float share);
    Vector2 ToOffset(Vector2 screenPoint, Vector2 screenWay) const;
    void MoveContentTo(Axis axis, float offset);
    template <class Move> void MoveAxes(Move move);

    Ref<RectTransform> content_;
    ScrollDirections directions_ = ScrollDirections::Vertical;
    ScrollMovement movement_ = ScrollMovement::Elastic;
    AuthoredEvent<Vector2> onValueChanged_;

    ScrollAxis axes_[2];
    std::optional<int> draggingFinger_;
    std::optional<Vector4> announced_; // Both offsets and both ranges.
};

} // namespace Engine
