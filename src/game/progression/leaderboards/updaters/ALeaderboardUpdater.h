#pragma once
// Decides what the player's score on one board is, and when it changes. A subclass names its triggers in Initialize,
// and each of them makes it dispatch its GetScore.

#include "framework/core/events/EventAggregator.h"
#include "framework/core/game/AGame.h"
#include "framework/core/services/ILoadable.h"

namespace Entities {

class LeaderboardData;

class ALeaderboardUpdater : public Object {
public:
    static void Describe(TypeBuilder<ALeaderboardUpdater>&) {}

    // The services that Initialize needs.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}

    // With the whole new score.
    Signal<double>& UpdaterTriggered() { return updaterTriggered_; }
    // It ends with a first dispatch.
    void InitializeInternal(Ref<LeaderboardData> data);
    void Dispatch();
    // Forgets the board. Triggers that lie in assets outlast a reboot, and must not reach it before it has started.
    void Disconnect();

protected:
    virtual void Initialize() = 0;
    virtual double GetScore() const = 0;

    void AddTrigger(Signal<>& signal) { signal.AddListener(Bind<&ALeaderboardUpdater::Dispatch>(this)); }
    template <class T> void AddTrigger(Signal<T>& signal) {
        signal.AddListener(Bind<&ALeaderboardUpdater::DispatchFor<T>>(this));
    }
    template <class First, class Second> void AddTrigger(Signal<First, Second>& signal) {
        signal.AddListener(Bind<&ALeaderboardUpdater::DispatchForPair<First, Second>>(this));
    }
    template <class TEvent> void AddEventTrigger() {
        AGame::GlobalEventAggregator()->Register<TEvent>(Bind<&ALeaderboardUpdater::DispatchFor<TEvent>>(this));
    }

    // The argument of the trigger that is being dispatched, or a std::pair of its two. Otherwise it holds nothing.
    const Any& EventData() const { return eventData_; }
    // The board's score so far.
    double StoredScore() const;

private:
    template <class T> void DispatchFor(T argument) {
        eventData_ = std::move(argument);
        Dispatch();
    }
    template <class First, class Second> void DispatchForPair(First first, Second second) {
        DispatchFor(std::pair(std::move(first), std::move(second)));
    }

    Signal<double> updaterTriggered_;
    Ref<LeaderboardData> data_;
    Any eventData_;
};

} // namespace Entities
