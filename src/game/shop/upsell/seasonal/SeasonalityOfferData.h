#pragma once
// What the pop-up of the season's offers remembers: which season's it saw last and when, and which it has shown.

#include "framework/liveops/seasons/modules/SeasonModuleID.h"
#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Entities {

class SeasonalityOfferData : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<SeasonalityOfferData>& type);

    const Ref<SeasonModuleID>& CurrentSeasonModuleID() const { return currentSeasonModuleID_; }
    const Ref<SeasonModuleID>& LastDisplayedSeasonModuleID() const { return lastDisplayedSeasonModuleID_; }
    int BattlesCompletedAtStartOfCurrentSeason() const { return battlesCompletedAtStartOfCurrentSeason_; }

    void SetNewSeasonModuleId(Ref<SeasonModuleID> id);
    void SetLastDisplayedSeasonModuleId(Ref<SeasonModuleID> id);
    void SetBattlesCompletedAtStartOfCurrentSeason(int battles);

private:
    Ref<SeasonModuleID> currentSeasonModuleID_;
    Ref<SeasonModuleID> lastDisplayedSeasonModuleID_;
    int battlesCompletedAtStartOfCurrentSeason_ = 0;
};

class SeasonalityOfferVariable : public APersistentVariableDirty<SeasonalityOfferData> {};

} // namespace Entities
