#pragma once
// Lets the children of a transform pop up one after the other, each with a sparkle. Any window that lists what the
// player got may use it. It runs on real time, because a window may hold the game, and the sparkles lie under its
// object.

#include "engine/Engine.h"
#include "engine/tween/Ease.h"
#include "engine/tween/Storyboard.h"

namespace Engine {
class Button;
}

namespace Entities {

class RewardSummaryRevealController : public Component {
public:
    static void Describe(TypeBuilder<RewardSummaryRevealController>& type);

    void PlayRevealEffect();
    // Both let all children grow at once; the first only while the reveal plays.
    void TrySkipRevealEffect();
    void SkipRevealEffect();
    // Leaves the children as they are.
    void KillEffect();

    // Once for each reveal, however it ends.
    Signal<>& EffectCompletedSignal() { return effectCompleted_; }

protected:
    void OnCreate() override;

private:
    Tween Grow(Transform& item) const;
    void OnItemAppearing(const Ref<Transform>& item);
    static Routine Sparkle(Ref<RewardSummaryRevealController> self, Ref<Transform> item);
    void OnRevealEnded();
    void EnableSkipButton(bool isEnabled) const;

    Ref<SceneObject> EffectTembrel_;
    Ref<Button> SkipEffectWholeScreenButton_;
    Ref<Transform> EffectRoot_;
    float StartDelay_ = 0;
    float ItemShowDelay_ = 0.2f;
    float ItemScaleTime_ = 0.3f;
    float EffectDelayAfterScaleUp_ = 0.1f;
    Ease ItemScaleEase_ = Ease::OutQuad;

    Storyboard sequence_;
    Signal<> effectCompleted_;
};

} // namespace Entities
