/*
 * Passes registration and dependency queries on to each point source of a pass. The active flag
 * plays no part here: switching it leaves the sources registered.
 */
#include "framework/liveops/pass/points/BattlePassPointController.h"

namespace Qorv {

BattlePassPointController::BattlePassPointController(BattlePassPointsListeners listeners)
    : pointsListeners_(std::move(listeners)) {
    // Empty entries go here, because the loops below call each listener without a null check.
    std::erase(pointsListeners_, nullptr);
}

void BattlePassPointController::RegisterListeners(PointSignals& signals) const {
    for (const auto& listener : pointsListeners_)
        listener->RegisterSignals(signals);
}

void BattlePassPointController::UnregisterListeners() const {
    for (const auto& listener : pointsListeners_)
        listener->UnregisterSignals();
}

void BattlePassPointController::PopulateDependencies(TypeSet& dependencies) const {
    for (const auto& listener : pointsListeners_)
        listener->PopulateDependencies(dependencies);
}

} // namespace Qorv
