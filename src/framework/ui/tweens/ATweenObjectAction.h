#pragma once
// The authored description of one tween: which property of which kind of object, towards what, how fast. A segment
// brings the object. The actions themselves are listed in actions/, one row each.

#include "framework/ui/tweens/EaseBundle.h"

namespace Qorv {

class ATweenObjectAction : public Object {
public:
    static void Describe(TypeBuilder<ATweenObjectAction>& type);

    float Delay() const { return Delay_; }
    float Duration() const { return Duration_; }
    const EaseBundle& Ease() const { return Ease_; }
    bool IsDurationZero() const { return Math::Approximately(Duration_, 0); }
    // "Transform Move X"
    std::string ToString() const override;
    Ref<ATweenObjectAction> GetCopy() const;

    virtual const Type& TargetType() const = 0;
    // A scene object stands for its component that fits.
    bool IsValidFor(const Ref<Object>& target) const;
    bool IsValidFor(const Type& targetType) const;
    // False for a target of another kind. The tween may be none even so, if there is nothing to animate.
    bool TryGetTween(const Ref<Object>& target, Tween& tween) const;

private:
    // The target is of the target type.
    virtual Tween GetTween(Object& target) const = 0;

    float Delay_ = 0;
    float Duration_ = 1;
    EaseBundle Ease_;
};

} // namespace Qorv
