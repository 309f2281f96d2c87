/*
 * Declares the components that make parts of a panel follow its state, each built on the base that
 * fits what it needs. The activate component handles the change itself, since a delayed hide is no
 * tween. The position and alpha components only supply Jump and Glide to their tween base. The
 * preset component sits on the plain base, because it has to know which state was set and not just
 * whether it is on.
 */
#pragma once
// What changes with the state of a panel: whether an object is there, where it stands, how opaque it is, or which
// animation it plays.

#include "engine/canvas/CanvasGroup.h"
#include "framework/ui/multiview/AMultiViewComponent.h"
#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Qorv {

// Switches its object on without delay, and off after HideDelay_ or, in an immediate change, at
// once.
class MultiViewActivateComponent : public AMultiViewStateComponent {
public:
    static void Describe(TypeBuilder<MultiViewActivateComponent>& type);

protected:
    void OnSetViewState(bool state, bool immediately) override;

private:
    Routine HideLater();

    float HideDelay_ = 0; // In seconds of game time.
    // The hide that is waiting, if there is one. Each state change stops it first, so no two wait
    // together.
    RoutineHandle hiding_;
};

class MultiViewAnchoredPositionComponent : public AMultiViewTweenComponent {
public:
    static void Describe(TypeBuilder<MultiViewAnchoredPositionComponent>& type);

protected:
    void Jump(bool state) override;
    Tween Glide(bool state, float duration) override;

private:
    Vector2 PositionIn(bool state) const { return state ? ActivePosition_ : DisabledPosition_; }

    Vector2 ActivePosition_;
    Vector2 DisabledPosition_;
};

// Fades the CanvasGroup between 0 and 1 and switches its input along with it.
class MultiViewCanvasGroupAlphaComponent : public AMultiViewTweenComponent {
public:
    enum class InteractibilityStateTiming { OnFadeStart, OnFadeEnd };

    static void Describe(TypeBuilder<MultiViewCanvasGroupAlphaComponent>& type);

protected:
    void Jump(bool state) override;
    Tween Glide(bool state, float duration) override;

private:
    void ApplyInteractibility(bool state);

    // This and the next field count only while the state is on; when it is off, both properties
    // are false.
    bool InteractableWhenActive_ = true;
    bool BlocksRaycastsWhenActive_ = true;
    // When set, the whole object is switched on and off together with the input, at the moment
    // that the timing fields choose.
    bool DisableStagelWhenHidden_ = false;
    // The two timings matter only to a glide, one for each direction.
    InteractibilityStateTiming FadeInInteractibilityStateTiming_ = InteractibilityStateTiming::OnFadeStart;
    InteractibilityStateTiming FadeOutInteractibilityStateTiming_ = InteractibilityStateTiming::OnFadeEnd;
};

// Plays the animation of the first preset that lists the state.
class MultiViewPresetTweenComponent : public AMultiViewComponent {
public:
    static void Describe(TypeBuilder<MultiViewPresetTweenComponent>& type);

protected:
    void OnSetViewState(Ref<MultiViewStateID> state, bool immediately) override;

private:
    struct MultiViewTweenPreset {
        static void Describe(TypeBuilder<MultiViewTweenPreset>& type);

        std::vector<Ref<MultiViewStateID>> viewStates;
        TweenAnimationField tweenAnimation;
    };

    TweenAnimationField& AnimationFor(const Ref<MultiViewStateID>& state);

    std::vector<MultiViewTweenPreset> Presets_;
    TweenAnimationField DisabledTweenAnimation_;
    // Points into Presets_ or at DisabledTweenAnimation_, so Presets_ must not grow or be replaced
    // while this is set. It is null until the first state arrives, which lets the first animation
    // play in any case.
    TweenAnimationField* currentAnimation_ = nullptr;
};

} // namespace Qorv
