/*
 * Moves content under a finger, a wheel or code, with one ScrollAxis per direction doing the
 * arithmetic. Pointer events only pull, fling or glide the axes, and OnLateFrame advances them
 * while no finger drags. Both go through MoveAxes, which first takes over the content's real
 * offset, then moves the axis and writes the result back to the transform. Listeners hear of a
 * change once that is done.
 */
#include "engine/widgets/ScrollView.h"

#include "engine/async/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Engine {
namespace {

// In reference pixels, and those a second.
constexpr float WheelNotch = 140;
constexpr float SlowestFling = 100;
constexpr float FastestFling = 12000;
constexpr float SlowestCatch = 150; // A press on content that runs faster only stops it.
constexpr float RoundingNoise = 0.02f;

// Offsets grow as the content moves left and up.
constexpr Vector2 OffsetDirection{-1, 1};

float ScaledSize(const RectTransform& content, Axis axis) {
    return content.Size()[axis] * content.LocalScale()[axis];
}

} // namespace

REGISTER_ENUM(ScrollDirections, Vertical, Horizontal, Both);
REGISTER_ENUM(ScrollMovement, Unrestricted, Elastic, Clamped);
REGISTER_TYPE(ScrollView);

void ScrollView::Describe(TypeBuilder<ScrollView>& type) {
    type.Base<UiComponent>();
    type.Field("content", &ScrollView::content_);
    type.Field("direction", &ScrollView::directions_);
    type.Field("movement", &ScrollView::movement_);
    type.Field("onValueChanged", &ScrollView::onValueChanged_);
}

Ref<RectTransform> ScrollView::Content() const {
    if (content_ || GetTransform().ChildCount() == 0) return content_;
    return RectTransform::Of(GetTransform().GetChild(0));
}

// Content that is smaller than the viewport counts as grown around its pivot, which so decides where it rests.
float ScrollView::Offset(Axis axis) const {
    const RectTransform& content = *Content();
    const Rect view = content.ParentRect();
    const float size = std::max(ScaledSize(content, axis), view.Size()[axis]);
    const float low = content.LocalPosition()[axis] - size * content.Pivot()[axis];
    // Both are distances from the viewport's leading edge. With a height of 2000, a pivot of 1, a
    // local y of 300 and the view's top at 0, low is -1700 and the offset is -1700 + 2000 - 0 =
    // 300.
    return axis == AxisX ? view.XMin() - low : low + size - view.YMax();
}

void ScrollView::Offset(Axis axis, float offset) {
    axes_[axis].Stop();
    axes_[axis].Position(offset);
    MoveContentTo(axis, offset);
}

float ScrollView::Range(Axis axis) const {
    const RectTransform& content = *Content();
    return std::max(ScaledSize(content, axis) - content.ParentRect().Size()[axis], 0.0f);
}

void ScrollView::NormalizedPosition(Vector2 position) {
    HorizontalNormalizedPosition(position.x);
    VerticalNormalizedPosition(position.y);
}

float ScrollView::Share(Axis axis) const {
    const float range = Range(axis);
    // Content that fits has no range to divide by, so it counts as being at its start.
    return range > RoundingNoise ? Offset(axis) / range : 0;
}

// Content that has just been filled must have its size first.
void ScrollView::Share(Axis axis, float share) {
    if (!Scrolls(axis)) return;
    Layout::RebuildMarked();
    Offset(axis, share * Range(axis));
}

void ScrollView::StopMovement() {
    for (ScrollAxis& axis : axes_)
        axis.Stop();
}

void ScrollView::OnPrepareDrag(PointerEvent& event) {
    const Vector2 velocity(axes_[AxisX].Velocity(), axes_[AxisY].Velocity());
    // The speed has to be read before StopMovement clears it. A press during another finger's drag
    // is no click either.
    if (velocity.Magnitude() > SlowestCatch || draggingFinger_) event.isEligibleForClick = false;
    StopMovement();
}

bool ScrollView::WantsDrag(Vector2 direction) const {
    return Scrolls(std::abs(direction.x) > std::abs(direction.y) ? AxisX : AxisY);
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    // The latest finger to begin takes over, and the events of an earlier one are then ignored by
    // their id.
    draggingFinger_ = event.fingerId;
    StopMovement();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (draggingFinger_ != event.fingerId) return;
    const Vector2 way = ToOffset(event.position, event.delta);
    MoveAxes([&](Axis axis, const ScrollAxis::Track& track) { axes_[axis].Pull(way[axis], track); });
}

void ScrollView::OnEndDrag(PointerEvent& event) {
    if (draggingFinger_ != event.fingerId) return;
    // Released before the early return below, since OnLateFrame doesn't advance the axes while a
    // finger is held. Even a slow release can then spring back from beyond an end.
    draggingFinger_.reset();
    const Vector2 velocity = ClampMagnitude(ToOffset(event.position, event.velocity), FastestFling);
    if (velocity.Magnitude() < SlowestFling) return;
    MoveAxes([&](Axis axis, const ScrollAxis::Track& track) { axes_[axis].Fling(velocity[axis], track); });
}

// Most mice have one wheel, which must also turn a list that runs sideways.
void ScrollView::OnWheel(PointerEvent& event) {
    const Vector2 notches(Vertical() ? event.wheel.x : event.wheel.x - event.wheel.y, -event.wheel.y);
    MoveAxes([&](Axis axis, const ScrollAxis::Track&) { axes_[axis].Glide(notches[axis] * WheelNotch); });
}

void ScrollView::OnDisable() {
    // A finger kept here would hold the content still after the view is enabled again.
    draggingFinger_.reset();
    StopMovement();
}

void ScrollView::OnLateFrame() {
    if (!Content()) return;
    if (!draggingFinger_) {
        const float seconds = Time::UnscaledDeltaTime();
        MoveAxes([&](Axis axis, const ScrollAxis::Track& track) { axes_[axis].Advance(seconds, track); });
    }
    const Vector4 state(Offset(AxisX), Offset(AxisY), Range(AxisX), Range(AxisY));
    // announced_ starts empty, so the first late frame with content also invokes the event.
    if (std::exchange(announced_, state) != state) onValueChanged_.Invoke(NormalizedPosition());
}

Vector2 ScrollView::ToOffset(Vector2 screenPoint, Vector2 screenWay) const {
    const Ref<Camera> camera = GetCanvas()->WorldCamera();
    // Both ends of the way are converted and then subtracted, because a screen distance alone says
    // nothing about the canvas's scale or camera. If either point can't be converted, the content
    // stays put.
    const std::optional<Vector2> from = Viewport()->ScreenToLocal(screenPoint - screenWay, camera.Get());
    const std::optional<Vector2> to = Viewport()->ScreenToLocal(screenPoint, camera.Get());
    return from && to ? Scale(*to - *from, OffsetDirection) : Vector2::Zero();
}

void ScrollView::MoveContentTo(Axis axis, float offset) {
    const float way = offset - Offset(axis);
    if (std::abs(way) < RoundingNoise) return;
    Vector2 position = Content()->AnchoredPosition();
    position[axis] += way * OffsetDirection[axis];
    Content()->AnchoredPosition(position);
}

template <class Move> void ScrollView::MoveAxes(Move move) {
    for (const Axis axis : {AxisX, AxisY}) {
        if (!Scrolls(axis)) continue;
        // A larger difference means that something else moved or resized the content, so the axis
        // adopts the real offset but keeps its velocity. The tolerance is twice the noise because
        // MoveContentTo leaves differences below one noise uncorrected, and adopting those would
        // swallow very slow motion.
        if (std::abs(Offset(axis) - axes_[axis].Position()) > 2 * RoundingNoise) axes_[axis].Position(Offset(axis));
        // Built anew for each move, so that a changed content or viewport size counts at once.
        move(axis, ScrollAxis::Track{Range(axis), Content()->ParentRect().Size()[axis], movement_});
        MoveContentTo(axis, axes_[axis].Position());
    }
}

} // namespace Engine
