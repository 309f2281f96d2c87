#pragma once
// Swings the spinner to and fro between the ends of the layout's arc, as a pointer over a bar. The pointer is a sibling
// of the layout, and keeps its distance from it.

#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"

namespace Entities {

class LuckyWheelBounceBarStartAnimation : public ALuckyWheelAnimation {
public:
    static void Describe(TypeBuilder<LuckyWheelBounceBarStartAnimation>& type);

protected:
    void PopulateSequenceDynamic(const Storyboard& sequence) override;

private:
    float TargetSpeed_ = 100;
    float StartDuration_ = 1;
    bool RandomInitialPosition_ = true;
};

class LuckyWheelBounceBarAnimationPreset : public ALuckyWheelAnimationPreset {
public:
    static void Describe(TypeBuilder<LuckyWheelBounceBarAnimationPreset>& type);

    void Initialize(LuckyWheelController& controller) override;
    void Update(float deltaTime) override;
    // Forgets that the pointer was on its way back when it last stopped.
    void FaceForwards() { direction_ = 1; }

    float MinRotation() const { return -MaxRotation(); }
    float MaxRotation() const;

protected:
    ALuckyWheelAnimation* StartAnimation() override { return &StartAnimation_; }
    ALuckyWheelAnimation* StopAnimation() override { return &StopAnimation_; }

private:
    Vector3 Centre() const;

    bool OffsetPointer_ = true;
    LuckyWheelBounceBarStartAnimation StartAnimation_;
    LuckyWheelStopAnimation StopAnimation_;

    float offsetPointerValue_ = 0;
    // Kept apart from the speed, which a running animation writes anew in each frame.
    float direction_ = 1;
};

} // namespace Entities
