#pragma once
// Counts the local calendar days on which the game was played, in the device's preferences. A day counts once start-up
// has finished on it, or when it begins while the game runs. After the clock is set back, none counts until it has
// passed the last counted day again.

#include "framework/core/events/EventAggregator.h"
#include "framework/data/logic/ARequirement.h"

namespace Qorv {

class MidnightTimer;

struct EventUniqueLoginDaysCounterChanged : IEvent {
    int CurrentUniqueLoginDaysCount = 0;
};

// Stands on the timer service's object.
class UniqueLoginDaysHandler : public Component {
public:
    static int LoginDaysCounter();
    // The last counted day's midnight, in seconds of local time since 1970.
    static std::int64_t LastLoginDate();
    static void CheckForLogin();

protected:
    void OnCreate() override;
    void OnDestroy() override { midnight_ = nullptr; }

private:
    void OnGameLoaded();

    Ref<MidnightTimer> midnight_;
};

class UniqueLoginDaysRequirement : public AIntRequirement {
public:
    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool TryGetValue(int& value) const override;

private:
    void OnCounterChanged(EventUniqueLoginDaysCounterChanged) { DispatchStateChanged(); }
};

} // namespace Qorv
