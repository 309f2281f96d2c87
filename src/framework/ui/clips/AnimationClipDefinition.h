#pragma once
// A clip as an ASimpleAnimator plays it.

#include "engine/Engine.h"
#include "engine/animation/AnimationClip.h"

namespace Qorv {

class AnimationClipDefinition {
public:
    static void Describe(TypeBuilder<AnimationClipDefinition>& type);

    const Ref<AnimationClip>& Clip() const { return Clip_; }
    const std::string& Name() const { return Clip_->Name(); }
    float Speed() const { return Speed_; }
    // The share of its length at which a clip that is played once counts as finished.
    float NormalizedExitTime() const { return NormalizedExitTime_; }

private:
    Ref<AnimationClip> Clip_;
    float Speed_ = 1;
    float NormalizedExitTime_ = 1;
};

} // namespace Qorv
