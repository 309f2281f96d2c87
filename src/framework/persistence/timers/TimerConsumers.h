#pragma once
// The bases of components that act on expired timers, also on those that ran out while the game was closed. A timer is
// handed to them again at every start until they restart or remove it.

#include "framework/persistence/timers/ITimerManager.h"

namespace Qorv {

// Hears of all timers.
class AConsumeTimersListener : public Component {
protected:
    void OnStart() override;
    void OnDestroy() override;

    virtual void OnConsume(Ref<ITimerInfo> timer) = 0;

private:
    void OnRefresh(TimerRefreshEvent event, Ref<ITimerInfo> timer);
};

// Hears of one, while it is enabled.
class AConsumeSpecificTimerListener : public Component {
public:
    static void Describe(TypeBuilder<AConsumeSpecificTimerListener>& type);

    const std::string& TimerID() const { return TimerID_; }
    void SetTimerID(std::string timerID);

protected:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;

    virtual void OnConsume(Ref<ITimerInfo> timer) = 0;

private:
    void Listen();
    void StopListening();
    void OnRefresh(TimerRefreshEvent event, Ref<ITimerInfo> timer);

    std::string TimerID_;
    Ref<ITimerManager> timerManager_;
};

} // namespace Qorv
