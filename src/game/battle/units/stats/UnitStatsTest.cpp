/*
 * These tests pin down numbers: how a deserialized table turns into unit stats, and how enemy and
 * hero presets answer to modifiers. The first test reads a small JSON table and compares computed
 * stats with expected ones, row by row. The second builds presets directly, sends modifiers
 * through a shared helper and reads the results back. Order matters there, since each modifier
 * stays in force for the checks after it.
 */
#include "game/battle/units/stats/UnitStats.h"

#include "engine/serialization/JsonSerializer.h"
#include "game/battle/abilities/StatModifiers.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// The percentage is in whole per cent, so 50 adds a half. The type is set before the modifier is
// applied. Whether it took hold shows only in the values that the caller reads afterwards.
template <class Kind> void ApplyPercentage(IModifierReceiver& receiver, float percentage) {
    const auto modifier = New<Kind>();
    modifier->Initialize("bonus", percentage, nullptr, nullptr);
    modifier->Type(FloatModifierType::AdditivePercentage);
    modifier->TryApplyTo(receiver);
}

TEST(UnitStats, GrowWithAgeAndTimelineFromTheStoredTable) {
    const auto table = JsonSerializer().Deserialize<UnitStatsTimelinePreset>(R"({
        "u1": {"stats": {"hp": 10, "dmg": 2}}, "u2": {"stats": {"hp": 7, "dmg": 2}, "rangDmhMult": 2},
        "u3": {"stats": {"hp": 5, "dmg": 2, "ovrdScale": true, "visualScale": 1.5}}})");
    using enum UnitType;
    const struct {
        UnitStats actual, expected;
    } cases[] = {
        {table.GetStatsForUnit(1, 2, Unit1, false, true), {90, 18}},
        {table.GetStatsForUnit(1, 2, Hero, false, false), {108, 21.6f}},
        {table.GetStatsForUnit(0, 0, Unit2, true, true), {4, 4}},
        {table.GetStatsForUnit(0, 0, Unit3, true, true), {2, 3, 1.5f}},
        {table.GetStatsForUnit(0, 30, Unit1, false, true).GetMultiplied(1, 0), {INT_MAX, 0}},
    };
    for (const auto& [actual, expected] : cases) {
        EXPECT_EQ(actual.Hitpoints(), expected.Hitpoints());
        EXPECT_FLOAT_EQ(actual.Damage(), expected.Damage());
        EXPECT_EQ(actual.VisualScale(), expected.VisualScale());
    }
    EXPECT_THROW(table.GetStatsForUnit(0, 0, UnitType{4}, false, true), ArgumentOutOfRangeException);
}

TEST(UnitPresets, EnemiesHaveWholeNumbersAndHeroesTwoLayersOfModifiers) {
    TestWorld world;
    const auto definition = Assets::Load<IUnitDefinition>("battle/units/hero");
    const auto enemy = New<EnemyMeleeUnitPreset>(definition, UnitStats(7, 3), 5, 1.5f);
    ApplyPercentage<DamageMultiplierModifier>(*enemy, 100);
    ApplyPercentage<EarnCoinsModifier>(*enemy, 30);
    // With a factor of 1.5, 7 and 3 become 10.5 and 4.5 and are expected as 10 and 4. The damage
    // bonus of 100 per cent leaves an enemy's damage alone, while the coin bonus does count: 5
    // plus 30 per cent is 6.5, expected as 6.
    EXPECT_EQ(enemy->MaxHitPoints(), 10);
    EXPECT_EQ(enemy->AttackDamage(), 4);
    EXPECT_EQ(enemy->KillReward(), 6);

    auto hero = New<PlayerHeroRangedUnitPreset>(definition, UnitStats(11, 4), 0.2f, 0.3f, 1.f, 1);
    EXPECT_EQ(hero->MaxHitPoints(), 11);
    ApplyPercentage<DamageMultiplierModifier>(*hero, 50);
    ApplyPercentage<HeroStartingUnitDamageModifier>(*hero, 100);
    ApplyPercentage<HeroStartingUnitHealthModifier>(*hero, 50);
    // The two bonuses multiply: 4 * 2 * 1.5 = 12. Added together they would give only 4 * 2.5 =
    // 10.
    EXPECT_EQ(hero->AttackDamage(), 12);
    EXPECT_EQ(hero->MaxHitPoints(), 16);

    const WeakRef watched = hero;
    hero = nullptr;
    EXPECT_FALSE(watched) << "it listens to its own stats, which must not keep it alive";
}

} // namespace

} // namespace Entities
