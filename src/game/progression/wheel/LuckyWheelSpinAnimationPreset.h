#pragma once
// Turns the spinner round and round: slowly while idle, then up to full speed, and down to rest.

#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"

namespace Entities {

class LuckyWheelSpinEnableAnimation : public ALuckyWheelAnimation {
public:
    static void Describe(TypeBuilder<LuckyWheelSpinEnableAnimation>& type);

protected:
    void PopulateSequenceDynamic(const Storyboard& sequence) override;

private:
    float InitialSpinSpeed_ = 50;
    float InitialDuration_ = 1;
};

// Ends with a random time at full speed, which is all the chance there is in the result. For even odds, the longest
// should be good for a whole number of turns.
class LuckyWheelSpinStartAnimation : public ALuckyWheelAnimation {
public:
    static void Describe(TypeBuilder<LuckyWheelSpinStartAnimation>& type);

protected:
    void PopulateSequenceDynamic(const Storyboard& sequence) override;

private:
    float TargetSpinSpeed_ = 360;
    float StartDuration_ = 1;
    bool RandomStartRotation_ = true;
    float RandomWaitTime_ = 1;
};

class LuckyWheelSpinAnimationPreset : public ALuckyWheelAnimationPreset {
public:
    static void Describe(TypeBuilder<LuckyWheelSpinAnimationPreset>& type);

protected:
    ALuckyWheelAnimation* EnableAnimation() override { return &EnableAnimation_; }
    ALuckyWheelAnimation* StartAnimation() override { return &StartAnimation_; }
    ALuckyWheelAnimation* StopAnimation() override { return &StopAnimation_; }

private:
    LuckyWheelSpinEnableAnimation EnableAnimation_;
    LuckyWheelSpinStartAnimation StartAnimation_;
    LuckyWheelStopAnimation StopAnimation_;
};

} // namespace Entities
