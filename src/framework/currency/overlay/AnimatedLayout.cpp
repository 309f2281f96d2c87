/*
 * Builds one storyboard per direction out of three tweens: a vertical slide, a fade of the canvas
 * group and a resize of the layout element. Shown means y 0, alpha 1 and PreferredSize_; gone
 * means y MoveDeltaY_, alpha 0 and no size. Both directions share animation_, so a new one has to
 * kill the old one before it takes its place.
 */
#include "framework/currency/overlay/AnimatedLayout.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/layout/LayoutElement.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"

namespace Qorv {

REGISTER_TYPE(AnimatedLayout);
void AnimatedLayout::Describe(TypeBuilder<AnimatedLayout>& type) {
    type.Base<Component>();
    type.Requires<LayoutElement>();
    type.Field("CanvasGroup", &AnimatedLayout::CanvasGroup_).Required();
    type.Field("AnimatedTransform", &AnimatedLayout::AnimatedTransform_).Required();
    type.Field("PreferredSize", &AnimatedLayout::PreferredSize_);
    type.Field("AnimateInDuration", &AnimatedLayout::AnimateInDuration_);
    type.Field("AnimateOutDuration", &AnimatedLayout::AnimateOutDuration_);
    type.Field("SizeAnimationDelay", &AnimatedLayout::SizeAnimationDelay_);
    type.Field("FadeAnimationRatio", &AnimatedLayout::FadeAnimationRatio_);
    type.Field("MoveDeltaY", &AnimatedLayout::MoveDeltaY_);
}

void AnimatedLayout::OnCreate() {
    // Under an inactive parent it is created late, and may have slid in already.
    if (!animation_) AnimatedTransform_->AnchoredPosition({AnimatedTransform_->AnchoredPosition().x, MoveDeltaY_});
}

void AnimatedLayout::AnimateIn(Action<> onComplete) {
    // With the defaults the fade takes 0.5 * 0.7 = 0.35 s and starts at 0.15 s, so it ends
    // together with the slide at 0.5 s. The room opens from the start and is full after 0.3 s,
    // before the entry has arrived.
    const float fade = AnimateOutDuration_ * FadeAnimationRatio_;
    animation_.Kill();
    animation_ = Storyboard::Create()
                     .Append(Slide(0, AnimateInDuration_).Eased(Ease::InQuad))
                     .Insert(AnimateOutDuration_ - fade, Tweens::Fade(*CanvasGroup_, 1, fade))
                     .Insert(0, Resize(PreferredSize_, AnimateInDuration_ - SizeAnimationDelay_));
    animation_.Unscaled().OnComplete(std::move(onComplete));
}

void AnimatedLayout::AnimateOut(Action<> onComplete, TweenEnding previousAnimation) {
    // Complete puts the old animation at its end without calling its callback, so the way out
    // starts from the finished state and not from halfway.
    if (previousAnimation == TweenEnding::Complete) animation_.Complete(TweenCallbacks::Skip);
    animation_.Kill();
    // The room closes only after the delay, from 0.2 s to 0.5 s by default, while the fade is over
    // at 0.35 s. Both durations must exceed SizeAnimationDelay_, or a resize would get a length of
    // zero or less.
    animation_ = Storyboard::Create()
                     .Append(Slide(MoveDeltaY_, AnimateOutDuration_))
                     .Insert(0, Tweens::Fade(*CanvasGroup_, 0, AnimateOutDuration_ * FadeAnimationRatio_))
                     .Insert(SizeAnimationDelay_, Resize({}, AnimateOutDuration_ - SizeAnimationDelay_));
    animation_.Unscaled().OnComplete(std::move(onComplete));
}

Tween AnimatedLayout::Slide(float y, float duration) const {
    return Tweens::To(YOf(Properties::AnchoredPosition(*AnimatedTransform_)), y, duration);
}

Tween AnimatedLayout::Resize(Vector2 size, float duration) const {
    return Tweens::To(Properties::PreferredSize(*GetComponent<LayoutElement>()), size, duration).Eased(Ease::InOutQuad);
}

} // namespace Qorv
