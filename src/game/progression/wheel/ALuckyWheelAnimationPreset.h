#pragma once
// Moves the spinner of a lucky wheel, and tells the wheel when a spin starts and stops. Its animations tween only a
// speed, on unscaled time; Update turns that into motion. Each Play… first completes the animation that is playing.

#include "framework/ui/tweens/EaseBundle.h"
#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Entities {

class LuckyWheelController;

class ALuckyWheelAnimation : public AParentedTweenAnimationField<LuckyWheelController> {
public:
    static void Describe(TypeBuilder<ALuckyWheelAnimation>& type);

    Tween Play() override;

protected:
    // Of the wheel's preset, in degrees a second; it minds the preset's direction.
    Tween ChangeSpeed(float speed, float seconds) const;

private:
    bool ResetOnAnimationStart_ = false;
    EaseBundle Ease_;
};

// Slows to rest, and lets the player see where.
class LuckyWheelStopAnimation : public ALuckyWheelAnimation {
public:
    static void Describe(TypeBuilder<LuckyWheelStopAnimation>& type);

protected:
    void PopulateSequenceDynamic(const Storyboard& sequence) override;

private:
    float StopDuration_ = 1;
    float AfterStopDuration_ = 0.2f;
};

class ALuckyWheelAnimationPreset : public Object {
public:
    static void Describe(TypeBuilder<ALuckyWheelAnimationPreset>& type);

    virtual void Initialize(LuckyWheelController& controller);
    // The wheel calls it late in each frame.
    virtual void Update(float deltaTime) { CurrentRotation(CurrentRotation() + speed_ * deltaTime); }

    // The idle motion.
    void PlayEnable();
    void PlayStart();
    void PlayRun();
    void PlayStop();
    void Stop();

    Signal<>& SpinStarting() { return spinStarting_; }
    Signal<>& SpinStarted() { return spinStarted_; }
    Signal<>& SpinStopping() { return spinStopping_; }
    // Once for each stop, also if that is cut short.
    Signal<>& SpinStopped() { return spinStopped_; }

    // In degrees, within the spinner's parent.
    float CurrentRotation() const { return Spinner_->LocalEulerAngles().z; }
    void CurrentRotation(float degrees) { Spinner_->LocalEulerAngles({0, 0, degrees}); }
    float CurrentSpeed() const { return speed_; }
    void CurrentSpeed(float degreesPerSecond) { speed_ = degreesPerSecond; }
    bool ReverseAnimationDirection() const { return ReverseAnimationDirection_; }

protected:
    // Null where a kind has none.
    virtual ALuckyWheelAnimation* EnableAnimation() { return nullptr; }
    virtual ALuckyWheelAnimation* StartAnimation() { return nullptr; }
    virtual ALuckyWheelAnimation* RunAnimation() { return nullptr; }
    virtual ALuckyWheelAnimation* StopAnimation() { return nullptr; }

    LuckyWheelController& Controller() const { return *controller_; }
    Transform& Spinner() const { return *Spinner_; }

private:
    const Tween& Play(ALuckyWheelAnimation& animation) { return currentAnimation_ = animation.Play().Unscaled(); }

    Ref<Transform> Spinner_;
    bool ReverseAnimationDirection_ = false;

    Ref<LuckyWheelController> controller_;
    Tween currentAnimation_;
    float speed_ = 0;
    Signal<> spinStarting_, spinStarted_, spinStopping_, spinStopped_;
};

} // namespace Entities
