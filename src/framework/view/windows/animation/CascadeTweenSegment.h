#pragma once
// The step of an authored animation that fades in the children of an object one after another, whichever it has.

#include "framework/ui/tweens/TweenSegments.h"

namespace Qorv {

class CascadeTweenSegment : public ABaseTweenSegment {
public:
    static void Describe(TypeBuilder<CascadeTweenSegment>& type);

    void AddToSequence(const Storyboard& sequence) const override;

private:
    Ref<TweenObjectReference> Parent_;
    float Duration_ = 0.1f;
    float Interval_ = 0.04f;
    float LongestDelay_ = 0.16f; // However many there are, the rest come together then.
};

} // namespace Qorv
