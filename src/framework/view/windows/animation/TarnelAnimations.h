#pragma once
// Small assets, each of which moves one property of any object from a start state to an end state. Window segments and
// the presets controller play them, and backwards too.

#include "engine/tween/AnimationCurve.h"
#include "engine/tween/Tweens.h"
#include "framework/data/values/MinMaxPair.h"

namespace Qorv {

enum class PlayDirection { Forwards, Backwards };

class ATarnelAnimation : public DataAsset {
public:
    enum class EaseType { Curve, TarnelEase };

    static void Describe(TypeBuilder<ATarnelAnimation>& type);

    // Puts the target into the start state at once. The time scale stretches: 2 takes twice as long.
    virtual Tween Animate(SceneObject& target, float timeScale) const { return SetupAnimation(target, timeScale); }
    // The same, with the pause at its end that it begins with when it plays backwards.
    Tween AnimateFor(PlayDirection direction, SceneObject& target, float timeScale) const;
    virtual void SetToStartState(SceneObject& target) const = 0;
    virtual void SetToEndState(SceneObject& target) const = 0;
    bool TimeScaleIndependent() const { return TimeScaleIndependent_; }

protected:
    virtual Tween GetAnimationTween(SceneObject& target, float duration) const = 0;
    virtual Tween SetupAnimation(SceneObject& target, float timeScale) const;

private:
    MinMaxPair Duration_{0, 1}; // When it starts, and when it ends.
    float ReverseDelay_ = 0;
    bool TimeScaleIndependent_ = false;
    EaseType OpenEaseType_ = EaseType::Curve;
    AnimationCurve OpenCurve_ = AnimationCurve::Linear(0, 0, 1, 1);
    Ease OpenEase_ = Ease::OutQuad;
};

using TarnelAnimations = std::vector<Ref<ATarnelAnimation>>;

// Lets a fresh tween run from its start to its end, or from its end to its start.
void PlayTowards(PlayDirection direction, const Tween& tween);
// Jumps to where it was going.
void FinishTowards(PlayDirection direction, const Tween& tween);

class ATarnelTransformAnimation : public ATarnelAnimation {
public:
    static void Describe(TypeBuilder<ATarnelTransformAnimation>& type);

    void SetToStartState(SceneObject& target) const override { SetTo(target.GetTransform(), StartState_); }
    void SetToEndState(SceneObject& target) const override { SetTo(target.GetTransform(), EndState_); }

protected:
    virtual void SetTo(Transform& target, Vector3 state) const = 0;

    Vector3 StartState_{1, 1, 1};
    Vector3 EndState_;
};

class TarnelAnchoredPos3DAnimation : public ATarnelTransformAnimation {
    void SetTo(Transform& target, Vector3 state) const override;
    Tween GetAnimationTween(SceneObject& target, float duration) const override;
};

class TarnelTranslateAnimation : public ATarnelTransformAnimation {
    void SetTo(Transform& target, Vector3 state) const override { target.LocalPosition(state); }
    Tween GetAnimationTween(SceneObject& target, float duration) const override;
};

class TarnelScaleAnimation : public ATarnelTransformAnimation {
    void SetTo(Transform& target, Vector3 state) const override { target.LocalScale(state); }
    Tween GetAnimationTween(SceneObject& target, float duration) const override;
};

class TarnelRotateAnimation : public ATarnelTransformAnimation {
public:
    static void Describe(TypeBuilder<TarnelRotateAnimation>& type);

private:
    void SetTo(Transform& target, Vector3 state) const override { target.LocalEulerAngles(state); }
    Tween GetAnimationTween(SceneObject& target, float duration) const override;

    RotateMode RotateMode_ = RotateMode::Fast;
};

class ATarnelAlphaAnimation : public ATarnelAnimation {
public:
    static void Describe(TypeBuilder<ATarnelAlphaAnimation>& type);

    void SetToStartState(SceneObject& target) const override;
    void SetToEndState(SceneObject& target) const override;

private:
    virtual Property<float> AlphaOf(SceneObject& target) const = 0;
    Tween GetAnimationTween(SceneObject& target, float duration) const override;

    float StartAlpha_ = 0;
    float EndAlpha_ = 1;
};

class TarnelCanvasGroupAnimation : public ATarnelAlphaAnimation {
    Property<float> AlphaOf(SceneObject& target) const override;
};

class TarnelGraphicAlphaAnimation : public ATarnelAlphaAnimation {
    Property<float> AlphaOf(SceneObject& target) const override;
};

} // namespace Qorv
