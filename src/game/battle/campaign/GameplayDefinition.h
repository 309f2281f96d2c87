#pragma once
// The campaign's balance, in one global asset: its timelines, its prices, and how strong everything is. It knows
// nothing of the player; the GameplayPreset applies it to where they stand. Lists of costs are indexed by the player's
// age.

#include "framework/data/definitions/GlobalData.h"
#include "framework/data/values/PlatformSpecificData.h"
#include "game/battle/campaign/GrowthCurves.h"
#include "game/battle/campaign/TimelineDefinition.h"
#include "game/battle/units/stats/UnitStats.h"

namespace Entities {

class GameplayDefinition : public AGlobalDataObject<GameplayDefinition> {
public:
    static void Describe(TypeBuilder<GameplayDefinition>& type);

    // The last age has none.
    const std::vector<int>& EvolutionCosts() const { return EvolutionCosts_; }
    // Stands in for that of the last age where rewards are measured by the price.
    int LastEvoCost() const { return LastEvoCost_; }
    const std::vector<UnitCosts>& UnitUnlockCosts() const { return UnitUnlockCosts_; }
    float UnitUnlockPriceMultiplierPerTimeline() const { return UnitUnlockPriceMultiplierPerWorld_; }
    const std::vector<UnitCosts>& UnitSpawnCosts() const { return UnitSpawnCosts_; }
    const UnitStatsTimelinePreset& UnitStatsForTimelines() const { return UnitStatsForTimelines_; }
    int GetCoinsPerKill(UnitType unitType, int timelineIndex, int ageIndex) const;
    bool RepeatLastWave() const { return RepeatLastWave_; }

    Entities::ProductionUpgrades ProductionUpgrades() const { return PlatformData().ProductionUpgrades(); }
    Entities::BaseUpgrades BaseUpgrades() const { return PlatformData().BaseUpgrades(); }
    float BaseRewardPerDamagePoint() const { return PlatformData().BaseRewardPerDamagePoint(); }
    int GetEnemyBaseHp(int timelineIndex, int ageIndex) const;
    // Before upgrades.
    int GetPlayerBaseHp(int timelineIndex, int ageIndex) const;

    const std::vector<Ref<TimelineDefinition>>& TimelineDefinitions() const { return TimelineDefinitions_; }
    // After the last comes the first again. None if there are none.
    Ref<TimelineDefinition> GetTimeline(int index) const;
    Ref<AgeDefinition> GetAgeInTimeline(int ageIndex, int timelineIndex) const;
    const Ref<EnemySpawnSequence>& DefaultEnemySpawnSequence() const { return DefaultEnemySpawnSequence_; }
    const Ref<TimelineDefinition>& DefaultTimelineDefinition() const { return DefaultTimelineDefinition_; }

private:
    PlatformGameplayData PlatformData() const { return PlatformGameplayData_.GetCurrentPlatformData(); }

    std::vector<int> EvolutionCosts_{2'000, 16'000, 130'000, 1'000'000, 10'000'000};
    int LastEvoCost_ = 100'000'000;
    UnitStatsTimelinePreset UnitStatsForTimelines_;
    std::vector<UnitCosts> UnitUnlockCosts_{{0, 150, 400},        {0, 1'200, 3'200},       {0, 9'600, 25'600},
                                            {0, 76'800, 204'000}, {0, 614'000, 1'630'000}, {0, 4'910'000, 13'100'000}};
    float UnitUnlockPriceMultiplierPerWorld_ = 1.03f;
    std::vector<UnitCosts> UnitSpawnCosts_{{3, 5, 7}, {5, 8, 12}, {7, 12, 16}, {9, 15, 21}, {11, 18, 26}, {13, 22, 30}};
    UnitsCoinsPerKillConfig UnitsCoinsPerKill_;
    bool RepeatLastWave_ = false;
    PlatformSpecificData<PlatformGameplayData> PlatformGameplayData_;
    std::vector<Ref<TimelineDefinition>> TimelineDefinitions_;
    Ref<EnemySpawnSequence> DefaultEnemySpawnSequence_;
    Ref<TimelineDefinition> DefaultTimelineDefinition_;
};

} // namespace Entities
