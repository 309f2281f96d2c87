#pragma once
// The base of components that play one clip at a time on a ClipPlayer, and may say when it has finished. A subclass
// holds the clips as authored fields, registers them, and can react to their start and stop.

#include "engine/animation/ClipPlayer.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/clips/AnimationClipDefinition.h"

namespace Qorv {

template <std::derived_from<AnimationClipDefinition> TClip> class ASimpleAnimator : public Component {
public:
    static void Describe(TypeBuilder<ASimpleAnimator>& type) {
        type.template Base<Component>();
        type.Field("AnimationComponent", &ASimpleAnimator::AnimationComponent_).Required();
    }

    const Ref<ClipPlayer>& AnimationComponent() const { return AnimationComponent_; }
    void AnimationComponent(Ref<ClipPlayer> player) { AnimationComponent_ = std::move(player); }
    // The one that was played last, if any.
    const std::optional<TClip>& CurrentAnimation() const { return currentAnimation_; }

    void RegisterAnimation(const TClip& animation) {
        AnimationComponent_->AddClip(animation.Name(), animation.Clip(), animation.Speed());
    }
    void RegisterAnimations(const std::vector<TClip>& animations) {
        for (const TClip& animation : animations)
            RegisterAnimation(animation);
    }

    // The next play takes back the callback.
    void PlayAnimation(const TClip& animation, Action<> callbackOnFinished = {}) {
        PlayAnimation(animation, 0, std::move(callbackOnFinished));
    }
    void PlayAnimation(const TClip& animation, float crossFadeDuration, Action<> callbackOnFinished) {
        PlayAnimationInternal(animation, ClipWrap::Once, crossFadeDuration, std::move(callbackOnFinished));
    }
    void PlayAnimationLooped(const TClip& animation, float crossFadeDuration) {
        PlayAnimationInternal(animation, ClipWrap::Loop, crossFadeDuration, {});
    }

protected:
    virtual void OnAnimClipStartedPlaying(const TClip& animation) {}
    virtual void OnAnimClipStopPlaying(const TClip& animation) {}

private:
    void PlayAnimationInternal(const TClip& animation, ClipWrap wrapMode, float crossFadeDuration,
                               Action<> callbackOnFinished) {
        awaitClipFinish_.Stop();
        if (currentAnimation_) OnAnimClipStopPlaying(*currentAnimation_);
        currentAnimation_ = animation;
        AnimationComponent_->CrossFade(animation.Name(), std::max(crossFadeDuration, 0.0f), wrapMode);
        OnAnimClipStartedPlaying(animation);
        if (callbackOnFinished)
            awaitClipFinish_ = this->StartRoutine(AwaitClipFinish(animation, std::move(callbackOnFinished)));
    }

    // A clip that was stopped has the time 0, and counts as finished too.
    Routine AwaitClipFinish(TClip animation, Action<> callback) {
        co_await Wait::NextFrame();
        do
            co_await Wait::NextFrame();
        while (AnimationComponent_->TimeOf(animation.Name()) > 0 &&
               AnimationComponent_->NormalizedTimeOf(animation.Name()) < animation.NormalizedExitTime());
        callback();
    }

    Ref<ClipPlayer> AnimationComponent_;
    std::optional<TClip> currentAnimation_;
    RoutineHandle awaitClipFinish_;
};

} // namespace Qorv
