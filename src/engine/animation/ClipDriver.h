#pragma once
// What Animator and ClipPlayer have in common: one clip runs at a time, poses the object's parts and calls its events.
// The subclass decides which clip that is. A disabled driver stands still.

#include "engine/animation/Puppet.h"
#include "engine/scene/Component.h"

namespace Engine {

class ClipDriver : public Component {
public:
    static void Describe(TypeBuilder<ClipDriver>& type);

    // The frame's step for all enabled drivers, between the routines and the late updates.
    static void AdvanceAll();

    float Speed() const { return speed_; }
    void Speed(float speed) { speed_ = speed; }
    bool IsUnscaled() const { return isUnscaled_; }
    void IsUnscaled(bool isUnscaled) { isUnscaled_ = isUnscaled; }

    // Of the running clip, over all its loops: in seconds, and in lengths of the clip.
    float ClipTime() const { return static_cast<float>(time_); }
    float NormalizedTime() const;

protected:
    struct Performance {
        Ref<AnimationClip> clip;
        float speed = 1;
        bool loops = false;
        float fadeSeconds = 0;
    };

    virtual void Advance(float seconds) = 0;

    void Begin(const Performance& performance);
    // Moves the clip on, shows its pose and calls the events on the way.
    void Run(float seconds);
    void ReleaseParts();

    void OnEnable() override;

private:
    void CallEventsBetween(double from, double to);
    void Call(const std::string& method);

    float speed_ = 1;
    bool isUnscaled_ = false;

    Puppet puppet_;
    Performance performance_;
    double time_ = 0;
    float sinceBegin_ = 0;
    bool isFresh_ = true;
    unsigned performanceCount_ = 0;
    bool isListed_ = false;
};

} // namespace Engine
