#pragma once
// The save of all seasons, with the data of their modules, and the variable that holds it.

#include "framework/liveops/seasons/SeasonInstance.h"

namespace Qorv {

using SeasonList = std::vector<Ref<SeasonInstance>>;
using SeasonPredicate = std::function<bool(const SeasonInstance&)>;

class SeasonalitySaveData : public APersistentSaveRoot {
public:
    static void Describe(TypeBuilder<SeasonalitySaveData>& type);

    const SeasonList& Seasons() const { return seasons_; }
    void AddSeasons(const SeasonList& seasons);
    // These take the place of all that are there.
    void RefreshSeasons(SeasonList seasons);
    void RemoveSeasons(const SeasonPredicate& predicate);

    void Initialize() override { RegisterNodes(seasons_); }
    void Dispose() override;

private:
    SeasonList seasons_;
};

class SeasonalitySaveDataContainer : public APersistentTreeVariable<SeasonalitySaveData> {};

} // namespace Qorv
