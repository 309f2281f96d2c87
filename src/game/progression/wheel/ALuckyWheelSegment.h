#pragma once
// One slice of a lucky wheel: a child of its radial layout. The wheel's definition numbers it and gives it its value.
// ALuckyWheelSegment<> is any segment, ALuckyWheelSegment<T> one that shows a T.

#include "engine/Engine.h"

namespace Qorv {
class AToggleableBehaviour;
class TweenAnimationController;
} // namespace Qorv

namespace Entities {

template <class T = void> class ALuckyWheelSegment;

template <> class ALuckyWheelSegment<> : public Component {
public:
    static void Describe(TypeBuilder<ALuckyWheelSegment>& type);

    int Index() const { return index_; }
    void Index(int index) { index_ = index; }

    void SetSelected(bool state, bool immediate);
    void SetEnabled(bool state, bool immediate);
    void PlayHighlightAnimation(bool fast);
    void KillHighlightAnimation();

private:
    Ref<TweenAnimationController> SmoothHighlightAnimation_, FastHighlightAnimation_;
    Ref<AToggleableBehaviour> EnabledToggle_, SelectedToggle_;
    int index_ = 0;
};

template <class T> class ALuckyWheelSegment : public ALuckyWheelSegment<> {
public:
    virtual void SetReward(const T& reward) = 0;
};

using LuckyWheelSegments = std::vector<Ref<ALuckyWheelSegment<>>>;

} // namespace Entities
