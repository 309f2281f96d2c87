#pragma once
// Asks whether a track of the running season's pass is open. It finds the pass only once its listeners are registered,
// and follows it from season to season.

#include "framework/data/logic/ARequirement.h"
#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/liveops/seasons/SeasonState.h"

namespace Qorv {

class SeasonalityManager;
class SeasonInstance;
class SeasonModuleID;

class BattlePassUnlockedRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<BattlePassUnlockedRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void OnSeasonsReady(Ref<SeasonalityManager> seasons);
    void OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState);
    void Refresh();
    void OnTrackUnlocked(PassTrackRef track);
    void LeavePass();

    Ref<SeasonModuleID> BattlePassID_;
    PassTrackRef BattlePassTrack_;

    Ref<SeasonalityManager> seasons_;
    WeakRef<BattlePassSeasonModule> pass_;
};

} // namespace Qorv
