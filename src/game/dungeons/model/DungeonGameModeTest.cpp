/*
 * Plays dungeon battles on a TestBattle and checks how levels scale, what the end event reports,
 * where the army stops and which levels a bare army wins. Every test creates its TestBattle first
 * and then gets its mode through ModeOf. The first tests read modes or step a world frame by
 * frame, while the balance tests leave the whole fight to PlayWith and look only at how it ended.
 */
#include "game/dungeons/model/DungeonGameMode.h"

#include "engine/app/Frame.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/EnemySpawnSequence.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "testing/TestBattle.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// Null if the dungeon lacks the level, as the result of GetModeDungeon is passed on unchanged. The
// check of level -1 relies on this.
Ref<DungeonGameMode> ModeOf(const std::string& dungeon, int level) {
    return DungeonGameMode::GetModeDungeon(Assets::Load<DungeonDefinition>("dungeons/definitions/" + dungeon), level);
}

TEST(DungeonGameMode, OnlyTheEnemyGrowsWithTheLevel) {
    TestBattle game;
    const auto first = ModeOf("bone-cave", 0), later = ModeOf("bone-cave", 15);
    const float growth = first->Definition()->GetMultiplierForLevel(15);
    // Without clear growth the next check would also pass for an enemy that stays the same at
    // every level.
    EXPECT_GT(growth, 1.5);
    // One hit point of tolerance leaves room for rounding in the scaled value.
    EXPECT_NEAR(later->EnemyUnits().Unit3Preset->MaxHitPoints(),
                float(first->EnemyUnits().Unit3Preset->MaxHitPoints()) * growth, 1);
    EXPECT_EQ(later->PlayerUnits().Unit3Preset->MaxHitPoints(), first->PlayerUnits().Unit3Preset->MaxHitPoints());
    EXPECT_FALSE(ModeOf("bone-cave", -1));
}

TEST(DungeonGameMode, TheLastKillOfTheLastWaveWinsAndNothingPaysCoins) {
    TestBattle game;
    std::vector<EventBattleEnded> ends;
    AGame::GlobalEventAggregator()->Register<EventBattleEnded>([&](EventBattleEnded event) { ends.push_back(event); });
    LevelWorld& world = game.Start(ModeOf("bone-cave", 1));
    int enemyCount = 0;
    // The expected number of kills is summed from the waves themselves, so the test holds when the
    // sequence is rebalanced.
    for (const SequenceEntry& wave : world.GameMode()->SpawnSequence()->SequenceEntries())
        enemyCount += wave.Count;

    // The lane is empty again and again before that.
    for (int frame = 0; frame < 1000 && !world.GameEnded(); ++frame) {
        // Damage equal to the remaining hit points fells a unit in one blow. The frame limit, 1000
        // steps of 0.1, keeps a battle that never ends from hanging the test.
        for (const Ref<AUnitController>& unit : world.ActiveUnits())
            unit->DealDamage(unit->HitPoints());
        RunFrame(0.1);
    }
    // Fatal on purpose: the lines below read the first event, which must exist. A second event
    // would mean that the battle was ended twice.
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_EQ(std::tuple(ends[0].Won, ends[0].EnemiesKilled, ends[0].CoinsGained), std::tuple(true, enemyCount, 0));
    EXPECT_EQ(std::tuple(ends[0].DungeonId, ends[0].DungeonLevel, ends[0].EnemyAge), std::tuple("bone-cave", 1, -1));
}

TEST(DungeonGameMode, TheArmyWaitsOnTheRoadAtTheHiddenBaseAndCannotHarmIt) {
    TestBattle game;
    LevelWorld& world = game.Build(ModeOf("rune-tower", 0));
    // Taken before any unit is spawned, as the base must still have exactly this much after 300
    // frames.
    const float hitPoints = world.EnemyBaseHP();
    for (int squad = 0; squad < 5; ++squad) {
        world.SpawnLeftUnit1();
        world.SpawnLeftUnit2();
        world.SpawnLeftUnit3();
    }
    for (int frame = 0; frame < 300; ++frame)
        RunFrame(0.1);
    EXPECT_EQ(world.EnemyBaseHP(), hitPoints);
    for (const Ref<AUnitController>& unit : world.ActiveUnits()) {
        // The allowed range is 1.8 to 4.6, so its far end is just the camera's edge.
        EXPECT_NEAR(unit->GetPosition().x, 3.2, 1.4); // The camera ends at 4.6.
        EXPECT_NEAR(unit->GetPosition().y, -0.28, 0.55);
    }
}

TEST(DungeonBalance, ABareArmyWinsTheFirstLevelsAndNotTheLateOnes) {
    TestBattle game;
    // Levels are indices, so 0, 1 and 4 below are the first, second and fifth level, and 19 is the
    // twentieth.
    const auto wins = [&](const char* dungeon, int level) {
        const std::array army{UnitType::Unit1, UnitType::Unit2, UnitType::Unit3};
        return game.PlayWith(army, level, {}, ModeOf(dungeon, level)).WinningTeam() == Teams::Player;
    };
    for (const char* dungeon : {"bone-cave", "sunken-forge", "rune-tower"}) {
        for (const int level : {0, 1, 4})
            EXPECT_TRUE(wins(dungeon, level)) << dungeon << " " << level;
        EXPECT_FALSE(wins(dungeon, 19)) << dungeon;
    }
}

// They fell each other so slowly that a stream of them would never leave the lane clear.
TEST(DungeonBalance, ABattleEndsThoughBothSidesSendHeavies) {
    // Only the end of the battle is asked for here, so either side may win.
    TestBattle game;
    for (const int level : {6, 9, 12})
        EXPECT_TRUE(game.PlayWith(std::array{UnitType::Unit3}, level, {}, ModeOf("bone-cave", level)).GameEnded())
            << level;
}

} // namespace
} // namespace Entities
