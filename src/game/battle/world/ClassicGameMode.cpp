/*
 * Assembles a campaign battle from the rules and the player's progress. A Side stands for one team
 * at one timeline and age, and turns a unit type into a slot with its definition, stats and coins
 * per kill. GetModeForTimeline makes a Side for each team, turns their slots into presets, and
 * adds bases, costs, waves and background. GetCurrentUnitStats takes the same path for a single
 * unit.
 */
#include "game/battle/world/ClassicGameMode.h"

#include "game/battle/campaign/AgeDefinition.h"
#include "game/battle/campaign/GameplayPreset.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/hero/EquippedHero.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {
namespace {

// One team's place in the campaign.
struct Side {
    // Held by reference, so the rules must outlive the Side.
    const GameplayDefinition& rules;
    int timelineIndex;
    int ageIndex;
    bool isPlayer;

    const AgeDefinition& Age() const { return *rules.GetAgeInTimeline(ageIndex, timelineIndex); }

    UnitSlot Slot(UnitType type) const {
        const Ref<UnitDefinition>& unit = Age().GetUnitDefinition(type);
        // The player's own units are worth 0 coins; the enemy's price depends on type, timeline
        // and age.
        return {unit, StatsOf(*unit, type), isPlayer ? 0 : rules.GetCoinsPerKill(type, timelineIndex, ageIndex)};
    }

    // The hero grows with the ages as their first unit does.
    UnitSlot HeroSlot() const {
        // Without an equipped hero the slot is empty. Otherwise the stats are looked up as for
        // Unit1, but whether the hero is ranged comes from its own definition.
        const Ref<HeroUnitDefinition> hero = EquippedHero();
        return hero ? UnitSlot{hero, StatsOf(*hero, UnitType::Unit1)} : UnitSlot{};
    }

    UnitStats StatsOf(const IUnitDefinition& unit, UnitType type) const {
        return rules.UnitStatsForTimelines().GetStatsForUnit(timelineIndex, ageIndex, type, unit.IsRanged(), isPlayer);
    }
};

} // namespace

// The indices choose the units, the looks, the waves and the player's basic hit points. Unit
// costs, unlocks, the enemy base's hit points and food production come from the campaign's current
// state instead, so the indices have to match it for the set-up to agree.
Ref<ClassicGameMode> ClassicGameMode::GetModeForTimeline(int timelineIndex, int playerAgeIndex, int enemyAgeIndex) {
    using enum UnitType;
    const GameplayPreset& campaign = CurrentCampaign();
    const GameplayDefinition& rules = *campaign.Definition();
    const Side player{rules, timelineIndex, playerAgeIndex, true};
    const Side enemy{rules, timelineIndex, enemyAgeIndex, false};
    const int playerBaseHitPoints = rules.BaseUpgrades().GetHitPointsAtLevel(
        campaign.GetPlayerBaseHitPointsForAge(playerAgeIndex), campaign.CurrentBaseLevel());

    Setup setup{
        .PlayerUnits = GetPlayerPresets(player.Slot(Unit1), player.Slot(Unit2), player.Slot(Unit3), player.HeroSlot(),
                                        true, campaign.IsUnit2Unlocked(), campaign.IsUnit3Unlocked()),
        .PlayerBase = New<PlayerBasePreset>(player.Age().BaseDefinition(), playerBaseHitPoints),
        .PlayerUnitCosts = campaign.CurrentUnitSpawnCosts(),
        .EnemyUnits = GetEnemyPresets(enemy.Slot(Unit1), enemy.Slot(Unit2), enemy.Slot(Unit3), 1),
        .EnemyBase = New<EnemyBasePreset>(enemy.Age().BaseDefinition(), campaign.CurrentEnemyBaseHitPoints(),
                                          rules.BaseRewardPerDamagePoint()),
        .SpawnSequence = enemy.Age().SpawnSequence(),
        .Background = enemy.Age().SceneBackground(),
    };
    return New<ClassicGameMode>(std::move(setup), campaign.CurrentBaseProduction());
}

UnitStats ClassicGameMode::GetCurrentUnitStats(UnitType type) {
    const GameplayPreset& campaign = CurrentCampaign();
    const Side player{*campaign.Definition(), campaign.CurrentTimelineIndex(), campaign.CurrentPlayerAgeIndex(), true};
    return player.Slot(type).Stats;
}

} // namespace Entities
