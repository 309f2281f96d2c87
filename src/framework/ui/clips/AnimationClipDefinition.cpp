/*
 * Lets a clip be authored with its speed and exit time; the clip is required because Name() reads
 * through it.
 */
#include "framework/ui/clips/AnimationClipDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void AnimationClipDefinition::Describe(TypeBuilder<AnimationClipDefinition>& type) {
    type.Field("Clip", &AnimationClipDefinition::Clip_).Required();
    type.Field("Speed", &AnimationClipDefinition::Speed_);
    type.Field("NormalizedExitTime", &AnimationClipDefinition::NormalizedExitTime_);
}

} // namespace Qorv
