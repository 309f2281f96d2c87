/*
 * Merges saved seasons with those that presets propose, by identifier value.
 */
#include "framework/liveops/seasons/SeasonMap.h"

#include "framework/liveops/seasons/SeasonInstance.h"

namespace Qorv {

SeasonMap::SeasonMap(const std::vector<Ref<SeasonInstance>>& seasons) {
    // Of two saved seasons with equal identifiers, the first stays.
    for (const Ref<SeasonInstance>& season : seasons)
        if (season && season->ID()) seasons_.try_emplace({season->ID()}, season);
}

SeasonInstance& SeasonMap::AddOrRefresh(const SeasonPrototype& prototype, const Ref<SeasonDefinition>& definition) {
    // A new key starts with an empty reference, which is filled below.
    Ref<SeasonInstance>& season = seasons_[{prototype.ID}];
    if (season)
        season->TryRefreshFromPrototype(prototype);
    else
        season = New<SeasonInstance>(prototype, definition);
    return *season;
}

} // namespace Qorv
