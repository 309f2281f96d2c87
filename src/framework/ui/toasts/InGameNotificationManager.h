#pragma once
// Shows toasts below each other at the top of its area, so many at once, and moves them up as others leave. The rest
// wait. It raises them by itself for the events in InGameNotificationEvents.h, once it is given an event bus.

#include "framework/core/services/IService.h"
#include "framework/ui/sequencer/RoutineActions.h"
#include "framework/ui/toasts/AInGameNotificationController.h"
#include "framework/ui/toasts/InGameNotificationEvents.h"
#include "framework/ui/toasts/InGameNotifications.h"
#include "framework/viewtree/ParentViewBehaviour.h"

#include <deque>

namespace Engine {
class RectTransform;
}

namespace Qorv {

class IInGameNotificationManager : public virtual IService {
public:
    virtual void ShowNotification(const Ref<IInGameNotification>& notification) = 0;
};

class IngameNotificationStacker;

class InGameNotificationManager : public ParentViewBehaviour, public virtual IInGameNotificationManager {
public:
    static void Describe(TypeBuilder<InGameNotificationManager>& type);

    // To be called before the first toast: what runs the animations.
    void Initialize(Ref<ISequencer> sequencer) { sequencer_ = std::move(sequencer); }

    void ShowNotification(const Ref<IInGameNotification>& notification) override;
    virtual void RegisterListeners(const Ref<IEventAggregator>& events);
    virtual void UnRegisterListeners(const Ref<IEventAggregator>& events);

    // Moves every toast one step towards its place. False when there is none.
    bool Stack();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnCustomNotification(CustomNotificationEvent event);
    void OnCustomUniversalNotification(CustomUniversalNotificationEvent event);
    void OnCustomLocalizedNotification(CustomLocalizedNotificationEvent event);

    void ProcessWaitingList();
    Ref<AInGameNotificationController> TakeController();
    float PlaceBelowOthers() const;
    void StartStacker();
    void OnToastCompleted(AInGameNotificationController& toast);

    bool RegInGlobalManager_ = false;
    Ref<SceneObject> NotificationTembrel_;
    Ref<RectTransform> ParentTransform_;
    int MaxActiveNotifications_ = 3;
    float Spacing_ = 10;
    float Speed_ = 6; // In canvas units a frame.
    std::string DefaultSound_;

    Ref<ISequencer> sequencer_;
    Ref<IngameNotificationStacker> stacker_;
    std::deque<Ref<AInGameNotification>> waitingList_;
    std::vector<Ref<AInGameNotificationController>> activeNotifications_; // From the top down.
    std::vector<Ref<AInGameNotificationController>> inactiveNotifications_;
};

// The sequencer's action that stacks the toasts while there are any.
class IngameNotificationStacker : public ACoroutineSequenceAction {
public:
    explicit IngameNotificationStacker(InGameNotificationManager& manager) : manager_(&manager) {}

protected:
    Routine CoroutineMethod() override;

private:
    WeakRef<InGameNotificationManager> manager_;
};

} // namespace Qorv
