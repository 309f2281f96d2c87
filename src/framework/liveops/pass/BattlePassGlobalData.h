#pragma once
// What belongs to a pass across its seasons: above all its two badges.

#include "framework/data/definitions/GlobalData.h"
#include "framework/liveops/pass/BattlePassTypes.h"

namespace Qorv {

class GlobalNotificationHolder;
class SeasonModuleID;

class BattlePassGlobalData : public AGlobalDataObject<BattlePassGlobalData> {
public:
    struct PassData : Object {
        static void Describe(TypeBuilder<PassData>& type);
        // Those of all passes.
        static PassTrackList GetAllTrackDefinitions();

        Ref<Qorv::SeasonModuleID> SeasonModuleID;
        Ref<GlobalNotificationHolder> NewSeasonNotification;       // On until the player has opened the pass.
        Ref<GlobalNotificationHolder> NewRewardNotificationHolder; // On while a tier's reward waits.
        PassTrackList TrackDefinitions;
    };

    static void Describe(TypeBuilder<BattlePassGlobalData>& type);

    bool TryGetPassData(const Ref<SeasonModuleID>& moduleID, Ref<PassData>& data) const;
    std::vector<Ref<SeasonModuleID>> SeasonModuleIDs() const;

private:
    std::vector<Ref<PassData>> PassData_;
};

} // namespace Qorv
