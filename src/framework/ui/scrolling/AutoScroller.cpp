/*
 * Scrolls a view to bring a given world point to a reference point, either at once or as a tween.
 * A request for a rectangle, the top or the bottom first becomes a world point; WayTo then
 * measures the distance and PositionAfter turns it into a normalized position. At the limits of
 * the content the scroll may stop short of the point. End tells the signal first and then the
 * caller.
 */
#include "framework/ui/scrolling/AutoScroller.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/ScrollView.h"

namespace Qorv {

REGISTER_TYPE(AutoScroller);

void AutoScroller::Describe(TypeBuilder<AutoScroller>& type) {
    type.Base<Component>();
    type.Requires<ScrollView>();
    type.Field("ease", &AutoScroller::ease_);
    type.Field("tweenTime", &AutoScroller::tweenTime_);
    type.Field("scaleTimeByDistance", &AutoScroller::scaleTimeByDistance_);
    type.Field("distancePerGivenTime", &AutoScroller::distancePerGivenTime_);
    type.Field("centerViewPort", &AutoScroller::centerViewPort_);
    type.Field("allowUserInterruption", &AutoScroller::allowUserInterruption_);
}

ScrollView& AutoScroller::AttachedScroller() const {
    return *GetComponent<ScrollView>();
}

void AutoScroller::ScrollTo(const Ref<RectTransform>& target, ScrollPace pace, Action<> onEnded, Seconds duration) {
    // Without a target nothing moves, and onEnded isn't called.
    if (target) ScrollTo(target->Position(), pace, std::move(onEnded), duration);
}

void AutoScroller::ScrollToTop(ScrollPace pace, Action<> onEnded, Seconds duration) {
    ScrollTo(AttachedScroller().Content()->WorldCorners()[2], pace, std::move(onEnded), duration);
}

void AutoScroller::ScrollToBottom(ScrollPace pace, Action<> onEnded, Seconds duration) {
    ScrollTo(AttachedScroller().Content()->WorldCorners()[0], pace, std::move(onEnded), duration);
}

void AutoScroller::ScrollTo(Vector3 worldPoint, ScrollPace pace, Action<> onEnded, Seconds duration) {
    ScrollView& view = AttachedScroller();
    const Vector2 way = WayTo(worldPoint), start = view.NormalizedPosition(), end = PositionAfter(way);
    CancelScroll();
    if (pace == ScrollPace::Immediate) {
        view.NormalizedPosition(end);
        return End(onEnded);
    }

    // This replaces a duration that the caller gave. With a tweenTime_ of 0.5 and a
    // distancePerGivenTime_ of 1000, a way of 2000 takes 1 second.
    if (scaleTimeByDistance_) duration = std::hypot(way.x, way.y) * (tweenTime_ / distancePerGivenTime_);
    const auto move = [&view, start, end](float share) { view.NormalizedPosition(start + (end - start) * share); };
    tweener_ =
        Tweens::Progress(&view, duration.value_or(tweenTime_), move).Eased(ease_).OnKill([self = Ref(this), onEnded] {
            // The end is reported when the tween is killed. The component may be gone by then, so
            // it is tested first.
            if (self) self->End(onEnded);
        });
}

// How far the content must move, in its own units.
Vector2 AutoScroller::WayTo(Vector3 worldPoint) const {
    const ScrollView& view = AttachedScroller();
    const Vector3 reference = centerViewPort_ ? centerViewPort_->Position() : GetTransform().Position();
    const Vector3 way =
        view.Content()->InverseTransformPoint(reference) - view.Content()->InverseTransformPoint(worldPoint);
    // An axis that the view doesn't scroll gets no distance, however far off the point is.
    return {view.Horizontal() ? way.x : 0, view.Vertical() ? way.y : 0};
}

Vector2 AutoScroller::PositionAfter(Vector2 way) const {
    const ScrollView& view = AttachedScroller();
    const auto along = [&](float position, float distance, float range) {
        // A range of about zero leaves the position as it is, which avoids dividing by it.
        // Otherwise a position of 1, a distance of 300 and a range of 1200 give 0.75.
        if (range >= std::numeric_limits<float>::min()) position -= distance / range;
        // Unless the movement is unrestricted, a result such as 0.1 - 0.25 ends at 0.
        return view.Movement() == ScrollMovement::Unrestricted ? position : std::clamp(position, 0.f, 1.f);
    };
    return {along(view.HorizontalNormalizedPosition(), way.x, view.Range(AxisX)),
            along(view.VerticalNormalizedPosition(), way.y, view.Range(AxisY))};
}

void AutoScroller::End(const Action<>& onEnded) {
    onScrollEnded_.Dispatch();
    if (onEnded) onEnded();
}

void AutoScroller::OnPrepareDrag(PointerEvent&) {
    if (allowUserInterruption_) CancelScroll();
}

} // namespace Qorv
