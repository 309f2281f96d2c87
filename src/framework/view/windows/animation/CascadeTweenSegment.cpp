/*
 * Builds one fade for each active child of the referenced parent and adds them to the sequence
 * together, as a single cascade. Each child goes transparent as soon as the sequence is built, and
 * later fades back to the alpha it had.
 */
#include "framework/view/windows/animation/CascadeTweenSegment.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/utils/extensions/StagelExtensions.h"

namespace Qorv {

REGISTER_TYPE(CascadeTweenSegment);

void CascadeTweenSegment::Describe(TypeBuilder<CascadeTweenSegment>& type) {
    type.Base<ABaseTweenSegment>();
    type.Field("Parent", &CascadeTweenSegment::Parent_);
    type.Field("Duration", &CascadeTweenSegment::Duration_);
    type.Field("Interval", &CascadeTweenSegment::Interval_);
    type.Field("LongestDelay", &CascadeTweenSegment::LongestDelay_);
}

void CascadeTweenSegment::AddToSequence(const Storyboard& sequence) const {
    Ref<Object> parent;
    // A reference that is unset, has no value or isn't a component adds nothing.
    if (!Parent_ || !Parent_->TryGetTempValue(parent) || !parent.Is<Component>()) return;

    const Storyboard cascade = Storyboard::Create();
    float delay = 0;
    for (const Ref<Transform>& child : parent.As<Component>()->GetTransform().ChildrenCopy()) {
        if (!child->GetObject().ActiveSelf()) continue;
        CanvasGroup& group = *StagelExtensions::GetOrAddComponent<CanvasGroup>(child);
        // The target alpha is read before the next line zeroes it, or the child would fade to 0.
        cascade.Insert(delay, Tweens::Fade(group, group.Alpha(), Duration_));
        group.Alpha(0);
        // With the defaults the delays run 0, 0.04, 0.08, 0.12, 0.16, and from the sixth child on
        // they stay at 0.16.
        delay = std::min(delay + Interval_, LongestDelay_);
    }
    Addition().Apply(sequence, cascade);
}

} // namespace Qorv
