#pragma once
// A module with an identity, and so with a place in its season's save. By itself it marks the seasons that have it.

#include "framework/liveops/seasons/modules/ASeasonModule.h"
#include "framework/liveops/seasons/modules/SeasonModuleID.h"

namespace Qorv {

class UniqueSeasonModule : public ASeasonModule {
public:
    static void Describe(TypeBuilder<UniqueSeasonModule>& type);

    const Ref<SeasonModuleID>& ID() const { return ID_; }
    std::string UniqueID() const override;

    // A template has none, and logs an error.
    template <class TSaveData> Ref<TSaveData> GetOrCreateSaveData() const {
        if (const auto season = ParentSeason()) return season->GetOrCreateModuleData<TSaveData>(ID_->SaveID());
        LogMissingSeason();
        return nullptr;
    }

private:
    static void LogMissingSeason();

    Ref<SeasonModuleID> ID_;
};

} // namespace Qorv
