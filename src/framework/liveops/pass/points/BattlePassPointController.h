#pragma once
// The point sources of one pass, and the switch by which that pass stops taking their points.

#include "framework/liveops/pass/points/ABattlePassPointsListener.h"

namespace Qorv {

class BattlePassPointController {
public:
    BattlePassPointController() = default;
    explicit BattlePassPointController(BattlePassPointsListeners listeners);

    void RegisterListeners(PointSignals& signals) const;
    void UnregisterListeners() const;
    void PopulateDependencies(TypeSet& dependencies) const;

    bool IsActive() const { return isActive_; }
    void IsActive(bool isActive) { isActive_ = isActive; }

private:
    BattlePassPointsListeners pointsListeners_;
    bool isActive_ = true;
};

} // namespace Qorv
