#pragma once
// A counter that is there only while it is needed: while a view asks for it, chunks fly to or from it, or a gain has
// yet to be seen. It slides in, and after a moment without need out again, all on unscaled time.
//
//     Hidden → Showing → Visible ⇄ HideTimeOut → Hiding → Hidden, and from Hiding back to Showing

#include "framework/currency/overlay/CurrencyOverlayItem.h"

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Qorv {

class AnimatedLayout;
class AToggleableBehaviour;
class TimerHandler;

class DynamicCurrencyOverlayItem : public CurrencyOverlayItem {
public:
    enum class State { Hidden, Showing, Visible, HideTimeOut, Hiding };

    static void Describe(TypeBuilder<DynamicCurrencyOverlayItem>& type);

    State CurrentState() const { return state_; }
    Transform& AnimationTarget() const { return *AnimationTarget_; }

    bool IsRequested() const { return isRequested_; }
    void IsRequested(bool isRequested);
    void AddWaitingForDisplayAnimation();
    // It stays until the promise is settled.
    void SetChunksAddedAnimationPromise(IBasePromise& promise);
    void SetChunksSpentAnimationPromise(IBasePromise& promise);
    bool IsAnimatingAddedChunks() const { return addedAnimations_ > 0; }
    bool IsAnimatingSpentChunks() const { return spentAnimations_ > 0; }

    // Flashes red and shakes.
    void AnimateNotEnoughCurrency();
    void CancelAnimationNotEnoughCurrency();

    // The notification mark follows this timer. Without an ID it stays off.
    void SetNotificationTimer(const std::string& timerID);

    Event<DynamicCurrencyOverlayItem&>& OnStateUpdatedEvent() { return onStateUpdated_; }
    Event<DynamicCurrencyOverlayItem&>& OnCurrencyUpdatedEvent() { return onCurrencyUpdated_; }
    Event<>& OnChunksAnimationStateEvent() { return onChunksAnimationState_; }
    Signal<>& OnStateChangedToVisible() { return onChangedToVisible_; }

protected:
    void OnEnable() override;
    void HandleCurrencyChange(const ICurrencyChange& change) override;
    virtual void SetState(State state);

private:
    void OnChunksChanged();
    void UpdateState();
    bool IsNeeded() const;
    void SlideIn();
    float HideDelay() const;
    void StartHideDelay(float seconds);
    Routine HideAfter(float seconds);
    void UpdateNotification();

    Ref<Transform> AnimationTarget_; // Where chunks fly to and from.
    Ref<AnimatedLayout> AnimatedLayout_;
    Ref<Image> CurrencyImage_;
    Ref<Text> CurrencyText_;
    float DelayAfterRequired_ = 0.1f;
    float DelayAfterWaitingForDisplay_ = 2;
    float DelayAfterChunks_ = 2;
    Ref<AToggleableBehaviour> NotificationToggle_;
    bool NotifyWhenTimerActive_ = false;

    State state_ = State::Hidden;
    bool isRequested_ = false;
    bool isWaitingForDisplay_ = false;
    int addedAnimations_ = 0;
    int spentAnimations_ = 0;
    double spendingFinishedAt_ = -Math::Infinity;
    double waitingForDisplayFinishedAt_ = -Math::Infinity;
    RoutineHandle hideDelay_;
    Ref<TimerHandler> timer_;

    Event<DynamicCurrencyOverlayItem&> onStateUpdated_;
    Event<DynamicCurrencyOverlayItem&> onCurrencyUpdated_;
    Event<> onChunksAnimationState_;
    Signal<> onChangedToVisible_;
};

} // namespace Qorv
