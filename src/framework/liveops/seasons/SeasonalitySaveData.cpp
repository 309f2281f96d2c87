/*
 * Keeps the list of seasons and the registration of each as a child node in step, and marks the
 * save dirty on changes.
 */
#include "framework/liveops/seasons/SeasonalitySaveData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SeasonalitySaveData);
REGISTER_TYPE(SeasonalitySaveDataContainer);

void SeasonalitySaveData::Describe(TypeBuilder<SeasonalitySaveData>& type) {
    type.Base<APersistentSaveRoot>();
    type.Saved("Seasons", &SeasonalitySaveData::seasons_);
}

void SeasonalitySaveData::AddSeasons(const SeasonList& seasons) {
    seasons_.insert(seasons_.end(), seasons.begin(), seasons.end());
    RegisterNodes(seasons);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

// Taking the list by value lets a caller pass Seasons() itself, which is cleared here.
void SeasonalitySaveData::RefreshSeasons(SeasonList seasons) {
    UnregisterNodes(seasons_);
    seasons_.clear();
    AddSeasons(seasons);
}

void SeasonalitySaveData::RemoveSeasons(const SeasonPredicate& predicate) {
    for (auto season = seasons_.end(); season != seasons_.begin();) {
        --season;
        // Empty entries go as well. Erasing from the back, the iterator returned is then stepped
        // to the entry before.
        if (*season && !predicate(**season)) continue;
        UnregisterNode(*season);
        season = seasons_.erase(season);
    }
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void SeasonalitySaveData::Dispose() {
    UnregisterNodes(seasons_);
    APersistentSaveRoot::Dispose();
}

} // namespace Qorv
