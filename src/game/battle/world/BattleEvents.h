#pragma once
// What a battle tells the rest of the game, on the global event bus. The LevelWorld raises them all.

#include "framework/core/events/EventAggregator.h"
#include "game/battle/units/UnitType.h"

namespace Entities {

// For the player's units only.
struct UnitSpawnedEvent : IEvent {
    Entities::UnitType UnitType{};
    std::string UnitName;
};

// For each enemy that falls before the battle ends.
struct UnitKilledEvent : IEvent {};

struct EarnedCoinsInLevelEvent : IEvent {
    int Amount = 0;
};

// Shows and hides the hand that points a new player to the first unit's button.
struct SpawnUnitTutorialEvent : IEvent {
    bool Enabled = false;
};

struct EventBattleWaveChanged : IEvent {
    bool IsActive = false;
    int WaveNumber = 0; // From 1; 0 once the waves have run out, and while the last one repeats.
    int TotalWaveCount = 0;
};

// A campaign battle has an enemy age, and a dungeon battle a dungeon and a level.
struct EventBattleStarted : IEvent {
    std::string BattleId;
    int EnemyAge = -1;
    bool Unit02Unlocked = false;
    bool Unit03Unlocked = false;
    std::optional<std::string> DungeonId;
    int DungeonLevel = -1;
    bool DungeonEntryVideoWatched = false;
};

struct EventBattleEnded : IEvent {
    std::string BattleId;
    std::optional<std::string> DungeonId;
    int DungeonLevel = -1;
    int EnemyAge = -1;
    int Unit01CreatedCount = 0;
    int Unit02CreatedCount = 0;
    int Unit03CreatedCount = 0;
    int HeroCreatedCount = 0;
    bool Won = false;
    int PlayerBaseHP = 0;
    int EnemyBaseHP = 0;
    float FoodCooldown = 0; // Food per second.
    int EnemiesKilled = 0;
    int EnemyWavesKilled = 0;
    int FoodForAdAmount = 0;
    int CoinsGained = 0;
};

} // namespace Entities
