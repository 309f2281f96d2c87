#pragma once
// Slides an entry of a layout group in and out, also while the game is paused. The room that it takes grows and shrinks
// with it, so its neighbours glide aside.

#include "engine/Engine.h"
#include "engine/tween/Storyboard.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
} // namespace Engine

namespace Qorv {

class AnimatedLayout : public Component {
public:
    static void Describe(TypeBuilder<AnimatedLayout>& type);

    // Each cuts the running animation off, whose callback is then never called.
    void AnimateIn(Action<> onComplete);
    void AnimateOut(Action<> onComplete, TweenEnding previousAnimation = TweenEnding::Stay);

protected:
    void OnCreate() override;

private:
    Tween Slide(float y, float duration) const;
    Tween Resize(Vector2 size, float duration) const;

    Ref<CanvasGroup> CanvasGroup_;
    Ref<RectTransform> AnimatedTransform_;
    Vector2 PreferredSize_;
    float AnimateInDuration_ = 0.5f;
    float AnimateOutDuration_ = 0.5f;
    float SizeAnimationDelay_ = 0.2f;
    float FadeAnimationRatio_ = 0.7f; // The share of the out duration that both fades take.
    float MoveDeltaY_ = 30;

    Storyboard animation_;
};

} // namespace Qorv
