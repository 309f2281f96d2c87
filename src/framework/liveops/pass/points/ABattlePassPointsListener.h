#pragma once
// A source of points: it watches one thing in the game, and calls ReportPoints when that happens. It belongs to a
// template, which the passes of several seasons share. So it watches once, from its first pass until its last has left.

#include "framework/core/services/ILoadable.h"

namespace Qorv {

class ABattlePassPointsListener;

using BattlePassPointsListeners = std::vector<Ref<ABattlePassPointsListener>>;
using PointSignals = std::vector<Ref<Signal<int>>>;

class ABattlePassPointsListener : public Object {
public:
    static void Describe(TypeBuilder<ABattlePassPointsListener>&) {}

    // Each pass calls both once. The first appends this source's signal.
    void RegisterSignals(PointSignals& signals);
    void UnregisterSignals();
    // The services that StartWatching needs.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}

protected:
    virtual void StartWatching() = 0;
    // It also comes while the game shuts down, when services may be gone.
    virtual void StopWatching() = 0;
    void ReportPoints(int points) { pointSignal_.Dispatch(points); }

private:
    Signal<int> pointSignal_;
    int passCount_ = 0;
};

} // namespace Qorv
