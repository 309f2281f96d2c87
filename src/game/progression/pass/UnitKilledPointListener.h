/*
 * Answers each UnitKilledEvent from the bus with one report of a fixed number of points to the
 * base listener.
 */
#pragma once
// Gives the pass points for every enemy that falls.

#include "framework/liveops/pass/points/ABattlePassPointsListener.h"
#include "game/battle/world/BattleEvents.h"

namespace Entities {

class UnitKilledPointListener : public ABattlePassPointsListener {
public:
    static void Describe(TypeBuilder<UnitKilledPointListener>& type);

    void PopulateDependencies(TypeSet& dependencies) const override;

protected:
    void StartWatching() override;
    void StopWatching() override;

private:
    // Nothing in the event is read, so one kill is worth as much as another.
    void OnUnitKilled(UnitKilledEvent) { ReportPoints(PointsPerKill_); }

    int PointsPerKill_ = 0;
};

} // namespace Entities
