#pragma once
// Groups several passes of one season. The player chooses the one that earns; the others keep what they have.

#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"

namespace Qorv {

class BattlePassSeasonModule;

class MultiBattlePassSeasonModuleSaveData : public ASeasonModuleSaveData {
public:
    static void Describe(TypeBuilder<MultiBattlePassSeasonModuleSaveData>& type);

    const Ref<SeasonModuleID>& CurrentActiveBattlePassModule() const { return currentActiveBattlePassModule_; }
    void CurrentActiveBattlePassModule(const Ref<SeasonModuleID>& passID);

private:
    Ref<SeasonModuleID> currentActiveBattlePassModule_;
};

class MultiBattlePassSeasonModule : public UniqueSeasonModule {
public:
    static void Describe(TypeBuilder<MultiBattlePassSeasonModule>& type);

    // It comes after the passes, each of which starts out earning.
    int InitPriority() const override { return 1000; }
    void Initialize() override;

    const std::vector<Ref<SeasonModuleID>>& BattlePassModules() const { return BattlePassModules_; }
    // Those of the listed passes that the season has.
    std::vector<Ref<BattlePassSeasonModule>> GetBattlePassModules() const;
    bool HasUnclaimedRewards() const;
    Ref<MultiBattlePassSeasonModuleSaveData> SaveData() const;

    Ref<SeasonModuleID> GetActiveBattlePassModule() const { return SaveData()->CurrentActiveBattlePassModule(); }
    void SetActiveBattlePassModule(const Ref<SeasonModuleID>& passID);
    Signal<Ref<SeasonModuleID>>& SignalOnActivePassChanged() { return activePassChanged_; }

    // By this one view tells the others which pass it shows. Nothing is kept.
    void SetDisplayedBattlePassModule(const Ref<SeasonModuleID>& passID) { displayedPassChanged_.Dispatch(passID); }
    Signal<Ref<SeasonModuleID>>& SignalOnDisplayedPassChanged() { return displayedPassChanged_; }

private:
    std::vector<Ref<SeasonModuleID>> BattlePassModules_;

    Signal<Ref<SeasonModuleID>> activePassChanged_;
    Signal<Ref<SeasonModuleID>> displayedPassChanged_;
};

} // namespace Qorv
