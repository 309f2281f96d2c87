#pragma once
// Stands beside a scroll view and scrolls it until a point of its content lies on the reference point: the pivot of
// "centerViewPort", or else the view's own.

#include "engine/Engine.h"
#include "engine/events/PointerEvent.h"
#include "engine/tween/Storyboard.h"

namespace Engine {
class RectTransform;
class ScrollView;
} // namespace Engine

namespace Qorv {

enum class ScrollPace { Animated, Immediate };

class AutoScroller : public Component, public virtual IDragHandler {
public:
    using Seconds = std::optional<float>;

    static void Describe(TypeBuilder<AutoScroller>& type);

    ScrollView& AttachedScroller() const;
    // Like a scroll's own callback, it comes once, also when the scroll is cancelled or replaced by the next.
    Signal<>& OnScrollEnded() { return onScrollEnded_; }

    // Does nothing at all without a target.
    void ScrollTo(const Ref<RectTransform>& target, ScrollPace pace, Action<> onEnded = {}, Seconds duration = {});
    void ScrollTo(Vector3 worldPoint, ScrollPace pace, Action<> onEnded = {}, Seconds duration = {});
    void ScrollToTop(ScrollPace pace, Action<> onEnded = {}, Seconds duration = {});
    void ScrollToBottom(ScrollPace pace, Action<> onEnded = {}, Seconds duration = {});
    void CancelScroll() { tweener_.Kill(); }

    void OnPrepareDrag(PointerEvent& event) override;

private:
    Vector2 WayTo(Vector3 worldPoint) const;
    Vector2 PositionAfter(Vector2 way) const;
    void End(const Action<>& onEnded);

    Ease ease_ = Ease::InOutQuad;
    float tweenTime_ = 0.4f;
    bool scaleTimeByDistance_ = false; // It then takes tweenTime for distancePerGivenTime, whatever the caller asks.
    float distancePerGivenTime_ = 1000;
    Ref<RectTransform> centerViewPort_;
    bool allowUserInterruption_ = false;

    Tween tweener_;
    Signal<> onScrollEnded_;
};

} // namespace Qorv
