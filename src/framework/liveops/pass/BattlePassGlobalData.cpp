/*
 * Holds a list of settings per pass and finds an entry by its season module ID. The pass module
 * looks itself up here to reach the badges it switches, and switches none if its ID isn't listed.
 */
#include "framework/liveops/pass/BattlePassGlobalData.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassTrackDefinition.h"
#include "framework/liveops/seasons/modules/SeasonModuleID.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Qorv {

REGISTER_TYPE(BattlePassGlobalData);
REGISTER_TYPE(BattlePassGlobalData::PassData);

void BattlePassGlobalData::PassData::Describe(TypeBuilder<PassData>& type) {
    type.Field("SeasonModuleID", &PassData::SeasonModuleID);
    type.Field("NewSeasonNotification", &PassData::NewSeasonNotification);
    type.Field("NewRewardNotificationHolder", &PassData::NewRewardNotificationHolder);
    type.Field("TrackDefinitions", &PassData::TrackDefinitions);
}

PassTrackList BattlePassGlobalData::PassData::GetAllTrackDefinitions() {
    return BattlePassTrackDefinitionTranslator::Instance()->GetDefinitions();
}

void BattlePassGlobalData::Describe(TypeBuilder<BattlePassGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("PassData", &BattlePassGlobalData::PassData_);
}

// On a miss data is set to null, not left as it was, and the result just says whether data now
// holds an entry. If two entries share an ID, the first one wins.
bool BattlePassGlobalData::TryGetPassData(const Ref<SeasonModuleID>& moduleID, Ref<PassData>& data) const {
    const auto found =
        std::ranges::find_if(PassData_, [&](const Ref<PassData>& entry) { return entry->SeasonModuleID == moduleID; });
    return bool(data = found == PassData_.end() ? nullptr : *found);
}

// Keeps the order of the entries and repeats an ID that is listed twice.
std::vector<Ref<SeasonModuleID>> BattlePassGlobalData::SeasonModuleIDs() const {
    std::vector<Ref<SeasonModuleID>> ids;
    for (const Ref<PassData>& entry : PassData_)
        ids.push_back(entry->SeasonModuleID);
    return ids;
}

} // namespace Qorv
