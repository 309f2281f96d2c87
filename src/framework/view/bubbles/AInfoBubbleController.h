#pragma once
// A bubble: a panel whose arrow stays on a target, and which closes on a tap, on a press elsewhere or after a time.
// The InfoBubbleManager makes and reuses them. A kind of bubble derives from AInfoBubbleController<ItsDefinition> and
// fills itself in SetDefinition.

#include "engine/events/PointerEvent.h"
#include "framework/ui/tweens/TweenAnimationPlayer.h"
#include "framework/view/bubbles/InfoBubbleDefinition.h"
#include "framework/view/bubbles/InfoBubblePlacement.h"

namespace Engine {
class Camera;
class RectTransform;
} // namespace Engine

namespace Qorv {

class MultiStatePresetBehaviour;

class ABaseInfoBubbleController : public Component,
                                  public virtual IPointerClickHandler,
                                  public virtual ISelectionHandler {
public:
    // From a position in the world to one in window space.
    using PositionTranslation = Callback<Vector3(Vector3)>;

    static void Describe(TypeBuilder<ABaseInfoBubbleController>& type);

    // Also while it plays its hide animation.
    bool IsVisible() const { return phase_ == Phase::Shown || phase_ == Phase::Hiding; }
    // Whether it can be shown: it is invisible, and has been reset.
    bool IsIdle() const { return phase_ == Phase::Idle; }
    Signal<bool>& VisibilityChanged() { return visibilityChanged_; }

    virtual Ref<IInfoBubbleDefinition> CurrentBaseDefinition() const = 0;
    virtual bool CanShowDefinition(const Ref<IInfoBubbleDefinition>& definition) const = 0;

    // The position is in window space, and the camera that of the windows. False if the bubble is in use, or is not
    // one for this definition.
    virtual bool ShowBubble(Vector3 position, const Ref<IInfoBubbleDefinition>& definition, const Camera& camera,
                            InfoBubblePlacement preferredPlacement);
    virtual void FollowTransform(const Ref<Transform>& target, const Ref<Transform>& cameraTransform,
                                 PositionTranslation translatePosition);
    virtual void HideBubble();
    // Readies it for its next showing, without a signal.
    virtual void SetDefaultState();

    void OnPointerClick(PointerEvent& event) override { HideBubble(); }
    void OnDeselect(const PointerEvent* cause) override;

protected:
    virtual bool TrySetDefinition(const Ref<IInfoBubbleDefinition>& definition) = 0;

private:
    // Hidden lasts while the listeners hear of it, so that a bubble which they show is not wiped by the reset.
    enum class Phase { Idle, Shown, Hiding, Hidden };

    void UpdatePlacement(const Camera& camera, InfoBubblePlacement preferredPlacement);
    void ArrangeArrow(InfoBubblePlacement placement) const;
    Rect ViewportBounds(const Camera& camera) const;
    void AdjustPivot();
    void UpdatePosition();
    void EnterPhase(Phase phase);
    void PlayShowAnimation();
    void OnFollowedMoved(Transform&) { UpdatePosition(); }
    Routine HideWithTarget(Ref<Transform> target);
    void StopFollowing();
    void FinishHide();
    Routine HideOnRelease();
    RectTransform& OwnRect() const;

    Ref<RectTransform> Pivot_; // The arrow's tip.
    Ref<MultiStatePresetBehaviour> ArrowStatePresetBehaviour_;
    std::optional<TweenAnimationField> ShowAnimation_;
    std::optional<TweenAnimationField> HideAnimation_;

    Phase phase_ = Phase::Idle;
    Vector3 targetWorldPosition_;
    Ref<Transform> targetTransform_;
    Ref<Transform> cameraTransform_;
    PositionTranslation translatePosition_;
    RoutineHandle autoHide_, hideWithTarget_;
    Signal<bool> visibilityChanged_;
};

template <class TDefinition> class AInfoBubbleController : public ABaseInfoBubbleController {
public:
    const Ref<TDefinition>& CurrentDefinition() const { return currentDefinition_; }
    Ref<IInfoBubbleDefinition> CurrentBaseDefinition() const override { return currentDefinition_; }
    bool CanShowDefinition(const Ref<IInfoBubbleDefinition>& definition) const override {
        return bool(definition.template As<TDefinition>());
    }

protected:
    // The object is still inactive here.
    virtual void SetDefinition(const Ref<TDefinition>& definition) {}

    bool TrySetDefinition(const Ref<IInfoBubbleDefinition>& definition) override {
        const Ref<TDefinition> typed = definition.template As<TDefinition>();
        if (!typed) return false;
        currentDefinition_ = typed;
        SetDefinition(typed);
        return true;
    }

private:
    Ref<TDefinition> currentDefinition_;
};

} // namespace Qorv
