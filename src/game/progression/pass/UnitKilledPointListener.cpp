/*
 * Joins the global event bus when the pass starts watching and leaves it when the pass stops, and
 * reads the points for a kill from the saved data.
 */
#include "game/progression/pass/UnitKilledPointListener.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Entities {

REGISTER_TYPE(UnitKilledPointListener);

void UnitKilledPointListener::Describe(TypeBuilder<UnitKilledPointListener>& type) {
    type.Base<ABattlePassPointsListener>();
    type.Field("PointsPerKill", &UnitKilledPointListener::PointsPerKill_).Saved("pointsPerKill");
}

void UnitKilledPointListener::PopulateDependencies(TypeSet& dependencies) const {
    ABattlePassPointsListener::PopulateDependencies(dependencies);
    // StartWatching passes over a missing bus in silence, so without this dependency kills could
    // go uncounted.
    dependencies.Add<IGlobalEventAggregator>();
}

void UnitKilledPointListener::StartWatching() {
    if (const auto& bus = AGame::GlobalEventAggregator())
        bus->Register<UnitKilledEvent>(Bind<&UnitKilledPointListener::OnUnitKilled>(this));
}

void UnitKilledPointListener::StopWatching() {
    // It has to name the same object and method as the registration, or the listener stays on the
    // bus.
    if (const auto& bus = AGame::GlobalEventAggregator())
        bus->Unregister<UnitKilledEvent>(Bind<&UnitKilledPointListener::OnUnitKilled>(this));
}

} // namespace Entities
