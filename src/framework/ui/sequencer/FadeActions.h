/*
 * The base class owns the clock and the progress; a derived class captures its start in Play,
 * draws each step in Show, and lands on its target in SetAsComplete before calling the base
 * version.
 */
#pragma once
// Actions that move a value to a target on the sequence's own clock, starting from wherever it is when they play.

#include "engine/math/Color.h"
#include "framework/ui/sequencer/ASequenceAction.h"

namespace Engine {
class Graphic;
}

namespace Qorv {

class AFadeSequenceAction : public ASequenceAction {
public:
    explicit AFadeSequenceAction(float duration) : duration_(duration) {}

    void Update(float parentDeltaTime) override;
    bool Reset(float delay = 0, TweenEnding ending = TweenEnding::Stay,
               TweenCallbacks callbacks = TweenCallbacks::Skip) override;

protected:
    // Gets the linear share of the duration, above 0 only as time passes and at most 1; easing is
    // left to the override. The last call, with 1, comes just before SetAsComplete.
    virtual void Show(float progress) = 0;

private:
    float duration_;
    // Starts again at 0 only through Reset.
    float progress_ = 0;
};

// An ease that overshoots is cut off at both ends.
class FloatTweenSequenceAction : public AFadeSequenceAction {
public:
    FloatTweenSequenceAction(Action<float> setter, Callback<float()> getter, float targetValue, float duration,
                             Ease ease);

    float TargetValue() const { return targetValue_; }
    // Takes effect at the next step, measured from the old start: halfway from 0 to 10, a new
    // target of 20 moves the value from 5 to 10.
    void TargetValue(float value) { targetValue_ = value; }
    void Play() override;

protected:
    void Show(float progress) override;
    void SetAsComplete() override;

private:
    Action<float> setter_;
    Callback<float()> getter_;
    // Stays 0 when there is no getter, so such a tween starts from 0.
    float startingValue_ = 0;
    float targetValue_;
    Ease ease_;
};

// Disable switches the graphic off once it has its target colour, also when the fade is completed
// early.
enum class AfterFade { StayEnabled, Disable };

class GraphicColorSequenceAction : public AFadeSequenceAction {
public:
    GraphicColorSequenceAction(Ref<Graphic> graphic, Color targetColor, float duration,
                               AfterFade after = AfterFade::StayEnabled);

    void Play() override;

protected:
    void Show(float progress) override;
    void SetAsComplete() override;

private:
    Ref<Graphic> graphic_;
    Color startingColor_;
    Color targetColor_;
    AfterFade after_;
};

} // namespace Qorv
