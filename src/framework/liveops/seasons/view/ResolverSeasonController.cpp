/*
 * Looks up a fitting season through the seasonality manager and assigns it to the controller. It
 * does so on enable and again on each season state change, until OnDisable takes the listener
 * away.
 */
#include "framework/liveops/seasons/view/ResolverSeasonController.h"

#include "framework/liveops/seasons/SeasonFilters.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ResolverSeasonController);

void ResolverSeasonController::Describe(TypeBuilder<ResolverSeasonController>& type) {
    type.Base<ASeasonController>();
    type.Field("AvailabilityToggle", &ResolverSeasonController::AvailabilityToggle_);
    type.Field("AvailableStates", &ResolverSeasonController::AvailableStates_);
    type.Field("SeasonFilter", &ResolverSeasonController::SeasonFilter_);
}

void ResolverSeasonController::OnEnable() {
    // Without the service there is no lookup, and the toggle stays as it is.
    if (!AGame::TryGetService(seasonalityManager_)) return;
    seasonalityManager_->SeasonStateChanged().AddListener(Bind<&ResolverSeasonController::OnSeasonStateChanged>(this));
    // Changes that came while the controller was disabled were not heard, so it looks at once.
    Resolve();
}

void ResolverSeasonController::OnDisable() {
    if (!seasonalityManager_) return;
    // The binding has to name the same method and object as in OnEnable to match that listener.
    seasonalityManager_->SeasonStateChanged().RemoveListener(
        Bind<&ResolverSeasonController::OnSeasonStateChanged>(this));
}

void ResolverSeasonController::Resolve() {
    const auto fits = [&](const SeasonInstance& candidate) { return SeasonFilter(candidate); };
    Ref<SeasonInstance> season;
    const bool isAvailable = seasonalityManager_->TryGetSeason(fits, season);
    if (AvailabilityToggle_) AvailabilityToggle_->State(isAvailable);
    if (isAvailable) AssignSeason(season);
}

bool ResolverSeasonController::SeasonFilter(const SeasonInstance& season) const {
    // Both tests must pass: an empty list of states admits no season, while a missing filter
    // admits every season in a listed state.
    return std::ranges::count(AvailableStates_, season.CurrentState()) > 0 &&
           (!SeasonFilter_ || SeasonFilter_->Filter(season));
}

} // namespace Qorv
