#pragma once
// Small things for code that makes tweens of its own.

#include "engine/tween/Tweens.h"
#include "framework/ui/tweens/EaseBundle.h"

namespace Qorv {

namespace TweenExtensions {

enum class Retrigger { Allow, Prevent };

inline Tween SetEase(const Tween& tween, const EaseBundle& easeBundle) {
    return easeBundle.SetEase(tween);
}

// Takes the place of the completion and the kill callback. A tween that runs out does both, so it calls the action
// twice unless that is prevented.
Tween OnEnded(const Tween& tween, Action<> action, Retrigger retrigger);

} // namespace TweenExtensions

// The timing of a tween whose values come from code.
class TweenParams {
public:
    static void Describe(TypeBuilder<TweenParams>& type);

    TweenParams() = default;
    explicit TweenParams(EaseBundle ease) : Ease_(std::move(ease)) {}

    float Delay() const { return Delay_; }
    float Duration() const { return Duration_; }
    const EaseBundle& Ease() const { return Ease_; }
    bool IsDurationZero() const { return Math::Approximately(Duration_, 0); }

    Tween To(Property<float> property, float endValue) const;
    // The delay and the ease, for a tween that was made with the duration.
    Tween ApplyTweenModifiers(const Tween& tween) const { return Ease_.SetEase(tween.Delayed(Delay_)); }

private:
    float Delay_ = 0;
    float Duration_ = 1;
    EaseBundle Ease_;
};

class TweenTargetCollection {
public:
    const std::unordered_map<Ref<Object>, const Type*>& Targets() const { return targets_; }
    void Add(const Ref<Object>& target, const Type& targetType) { targets_[target] = &targetType; }

private:
    std::unordered_map<Ref<Object>, const Type*> targets_;
};

// Stands in the first scene, so that room for tweens is made before they come in numbers.
class TarnelCapacitySetter : public Component {
public:
    static void Describe(TypeBuilder<TarnelCapacitySetter>& type);

protected:
    void OnCreate() override { Tweens::Reserve(TweenersCapacity_ + SequencesCapacity_); }

private:
    int TweenersCapacity_ = 200;
    int SequencesCapacity_ = 50;
};

} // namespace Qorv
