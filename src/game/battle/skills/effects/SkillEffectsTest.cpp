/*
 * Plays skill cards on a bare lane and checks what they do to the units during a use and after it.
 * The fixture puts the lane into a test battle, spawns units by team and position, and moves game
 * time on by seconds, by frames or until a routine has ended. UseSkill gives back the handle of
 * the routine, with which a test can wait for the end of an effect or stop it early. The expected
 * numbers depend on the data of the cards as well as on the code.
 */
#include "game/battle/skills/effects/InstantSkillEffects.h"
#include "game/battle/skills/effects/TimedSkillEffects.h"
#include "game/battle/skills/effects/UnitVeil.h"
#include "game/battle/units/UnitMovementController.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/world/ClassicGameMode.h"
#include "testing/TestBattle.h"
#include "testing/TestLane.h"
#include "testing/TestSkills.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// The lane is bare. The game around it gives the cards their IDs, and a gust its damage.
struct SkillEffects : testing::Test {
    SkillEffects() { game.AddInventory(); }

    Ref<AUnitController> Fighter(int team, float x, UnitStats stats = {100, 10}) {
        return lane->Spawn("battle/units/bronze-1", team, {x, 0}, stats);
    }
    Ref<AUnitController> Archer(int team, float x) { return lane->Spawn("battle/units/bronze-2", team, {x, 0}); }

    // Stands still and never strikes back.
    Ref<AUnitController> Dummy(int team, float x, int hitPoints = 1000) {
        const auto dummy = Fighter(team, x, {hitPoints, 0});
        dummy->SetWonState();
        return dummy;
    }

    // Runs the game for that long and gives the health lost meanwhile. A negative result means
    // that the unit was healed.
    float LossOf(const AUnitController& unit, double seconds) {
        const float before = unit.HitPoints();
        game.RunSeconds(seconds);
        return before - unit.HitPoints();
    }

    void RunOut(const RoutineHandle& effect) {
        game.RunUntil([&] { return !effect.IsRunning(); }, 20);
    }

    // The graphics of effects are children of this parent, so a change in the count shows that one
    // was added or removed.
    static int PartsOf(const AUnitController& unit) {
        return unit.GetUnitGraphicController()->SkillEffectParent()->ChildCount();
    }

    // The game must be declared before the lane, because members are initialised in this order and
    // the lane is added to the game.
    TestBattle game;
    Ref<TestLane> lane = game.Add<TestLane>();
};

TEST_F(SkillEffects, EachMarksItsOwnSideAndALastingOneLeavesEverybodyAsBefore) {
    // Puts the values that skills can change into one string, so that a single comparison also
    // catches a change that the skill should not make.
    const auto state = [](const AUnitController& unit) {
        return Format("damage {0}, attack {1}, walk {2}{3}{4}{5}", unit.AttackDamageMultiplier(),
                      unit.AttackSpeedMultiplier(), unit.MovementSpeedMultiplier(), unit.Frozen() ? ", frozen" : "",
                      unit.IsInvincible() ? ", invincible" : "",
                      unit.MovementController()->DisableAttack() ? ", disarmed" : "");
    };
    const std::string usual = "damage 1, attack 1, walk 1";
    // Each row names the side that the card reaches, how long it lasts and the state of a reached
    // unit meanwhile. Spring-water expects the usual state, as healing changes none of the values
    // in the string.
    const struct {
        const char* skill;
        int team;
        double seconds;
        std::string during;
    } cases[] = {
        {"war-cry", Teams::Player, 6, "damage 2, attack 1, walk 1"},
        {"frenzy", Teams::Player, 4, "damage 1, attack 1.5, walk 1"},
        {"quick-march", Teams::Player, 6, "damage 1, attack 1, walk 2"},
        {"bulwark", Teams::Player, 3, usual + ", invincible"},
        {"spring-water", Teams::Player, 4, usual},
        {"frost", Teams::Enemy, 3, usual + ", frozen"},
        {"mire", Teams::Enemy, 6, "damage 1, attack 1, walk 0.25"},
        {"smoke", Teams::Enemy, 6, usual + ", disarmed"},
        {"scarecrow", Teams::Enemy, 3, "damage 1, attack 1, walk -1, disarmed"},
    };
    for (const auto& [skill, team, seconds, during] : cases) {
        SCOPED_TRACE(skill);
        // The sum of both teams less the one that is reached gives the other team.
        const auto reached = Archer(team, 0), spared = Archer(Teams::Player + Teams::Enemy - team, 50);
        const int parts = PartsOf(*reached);
        const double start = Time::Now();
        const RoutineHandle effect = UseSkill(*lane, skill);
        EXPECT_EQ(state(*reached), during);
        EXPECT_EQ(state(*spared), usual);
        EXPECT_EQ(PartsOf(*reached), parts + 1);
        EXPECT_EQ(PartsOf(*spared), parts);

        // It arrives after the effect was applied, yet the removal goes over it too and must leave
        // it as usual.
        const auto latecomer = Archer(team, -5);
        RunOut(effect);
        // The routine ends on the first frame that reaches its total, so it may run over by a part
        // of a frame.
        EXPECT_NEAR(Time::Now() - start, seconds, 0.05);
        EXPECT_EQ(PartsOf(*reached), parts);
        for (const auto& unit : {reached, spared, latecomer}) {
            EXPECT_EQ(state(*unit), usual);
            // Otherwise the units of this case would be reached by the skills of the next.
            unit->DestroyMe();
        }
    }
}

TEST_F(SkillEffects, AnEnemyThatIsReachedWhileFrozenFightsWhenItThaws) {
    const auto enemy = Fighter(Teams::Enemy, 0.5f);
    const RoutineHandle frost = UseSkill(*lane, "frost");
    // The victim appears within reach only after the freeze has begun, so the enemy meets it while
    // frozen.
    const auto victim = Dummy(Teams::Player, 0);
    RunOut(frost);
    EXPECT_EQ(victim->HitPoints(), 1000);
    EXPECT_EQ(enemy->GetPosition().x, 0.5f);
    // That is one blow, at the fighter's default damage of 10.
    EXPECT_EQ(LossOf(*victim, 1.2), 10);
}

TEST_F(SkillEffects, FrostPutsOffTheBlowThatWasUnderWay) {
    Fighter(Teams::Enemy, 0.5f);
    const auto victim = Dummy(Teams::Player, 0);
    game.RunSeconds(0.6);
    UseSkill(*lane, "frost");
    // Frost lasts 3 seconds, so the blow is still missing 0.3 seconds after the thaw, and has
    // landed by 0.6.
    EXPECT_EQ(LossOf(*victim, 3.3), 0);
    EXPECT_EQ(LossOf(*victim, 0.3), 10);
}

TEST_F(SkillEffects, SmokeSilencesOnlyShooters) {
    Fighter(Teams::Enemy, 0.5f, {100, 1});
    Archer(Teams::Enemy, 1.5f);
    const auto victim = Dummy(Teams::Player, 0);
    UseSkill(*lane, "smoke");
    // The fighter deals 1 at a blow, so 3 means three of its blows and no shot. The time stops
    // just short of the 6 seconds that smoke lasts.
    EXPECT_EQ(LossOf(*victim, 5.9), 3);
    // The fighter alone could not do this much in 3 seconds, so the archer must be shooting again.
    EXPECT_GT(LossOf(*victim, 3), 10);
}

TEST_F(SkillEffects, TheAfraidWalkAwayAndComeBackWhateverMudTheyMeet) {
    const auto enemy = Fighter(Teams::Enemy, 1);
    const auto victim = Dummy(Teams::Player, 0);
    const RoutineHandle mire = UseSkill(*lane, "mire");
    // This leaves mire 2 of its 6 seconds, while scarecrow lasts 3, so mire ends in the middle of
    // the fear.
    game.RunSeconds(4);
    const float before = enemy->GetPosition().x;
    // It comes too late for the mud, so only the fear acts on it, while the first enemy has both.
    const auto walker = Fighter(Teams::Enemy, 2);
    RunOut(UseSkill(*lane, "scarecrow"));
    EXPECT_GE(enemy->GetPosition().x, before);
    EXPECT_GT(walker->GetPosition().x, 3);
    EXPECT_FALSE(mire.IsRunning());
    EXPECT_EQ(enemy->MovementSpeedMultiplier(), 1);
    EXPECT_EQ(walker->MovementSpeedMultiplier(), 1);
    EXPECT_GT(LossOf(*victim, 3), 0);
}

TEST_F(SkillEffects, TheDisarmedStaySoUntilTheLastSkillThatHoldsThemEnds) {
    // The two orders overlap differently. Smoke lasts 6 seconds and scarecrow 3, and the second
    // starts after 1: a later scarecrow ends within smoke, at 4, while a later smoke goes on until
    // 7, long after scarecrow has ended at 3.
    for (const auto& [earlier, later] : {std::pair{"smoke", "scarecrow"}, {"scarecrow", "smoke"}}) {
        const auto shooter = Archer(Teams::Enemy, 0);
        const RoutineHandle first = UseSkill(*lane, earlier);
        game.RunSeconds(1);
        const auto latecomer = Archer(Teams::Enemy, 5);
        const RoutineHandle second = UseSkill(*lane, later);
        for (const auto& unit : {shooter, latecomer})
            EXPECT_TRUE(unit->MovementController()->DisableAttack()) << earlier;
        game.RunUntil([&] { return !shooter->MovementController()->DisableAttack(); }, 20);
        // On the first frame that finds the shooter free, both skills must be over. If the end of
        // one had released it, the other would still be running.
        EXPECT_FALSE(first.IsRunning() || second.IsRunning()) << earlier;
        EXPECT_FALSE(latecomer->MovementController()->DisableAttack()) << earlier;
    }
}

TEST_F(SkillEffects, TwoThatSlowEnemiesEndWithoutATraceOnThoseWhoMetBothOrOne) {
    // A second card that slows, with an effect object of its own, so that its multiplier is kept
    // apart from that of mire.
    Assets::Define("inventory/items/skills/bog", R"({"$base": "inventory/items/skills/mire", "SkillEffect":
        {"$type": "MovementSkillEffect", "TargetTeam": 2, "SpeedMultiplier": 0.5}})");
    const auto enemy = Fighter(Teams::Enemy, 5);
    const RoutineHandle mire = UseSkill(*lane, "mire");
    game.RunSeconds(1);
    const auto latecomer = Fighter(Teams::Enemy, 5);
    const RoutineHandle bog = UseSkill(*lane, "bog");
    // Both multipliers count at once: 0.25 * 0.5 = 0.125.
    EXPECT_EQ(enemy->MovementSpeedMultiplier(), 0.125f);
    // Bog began a second later and is still running. The end of mire takes back only its own 0.25.
    RunOut(mire);
    EXPECT_EQ(enemy->MovementSpeedMultiplier(), 0.5f);
    EXPECT_EQ(latecomer->MovementSpeedMultiplier(), 0.5f);
    RunOut(bog);
    EXPECT_EQ(enemy->MovementSpeedMultiplier(), 1);
    EXPECT_EQ(latecomer->MovementSpeedMultiplier(), 1);
}

TEST_F(SkillEffects, NobodyTakesUpArmsAgainOnceTheBattleHasEnded) {
    for (const char* skill : {"smoke", "scarecrow"}) {
        const auto enemy = Archer(Teams::Enemy, 0);
        const RoutineHandle effect = UseSkill(*lane, skill);
        // The won state disarms the unit by itself, so the end of the skill may take back only the
        // skill's own hold.
        enemy->SetWonState();
        RunOut(effect);
        EXPECT_TRUE(enemy->MovementController()->DisableAttack()) << skill;
    }
}

TEST_F(SkillEffects, HealthIsGivenInSharesOfTheMaximum) {
    // Mend gives 40 of 100 but stops at the maximum, so 90 becomes 100 and not 130. Giant also
    // gives 40 and raises the maximum to 140. The first heal of spring-water gives 15.
    const struct {
        const char* skill;
        float before, after, maximum;
    } cases[] = {{"mend", 30, 70, 100}, {"mend", 90, 100, 100}, {"giant", 50, 90, 140}, {"spring-water", 10, 25, 100}};
    for (const auto& [skill, before, after, maximum] : cases) {
        const auto unit = Dummy(Teams::Player, 0, 100), enemy = Dummy(Teams::Enemy, 5, 100);
        unit->HitPoints(before);
        enemy->HitPoints(before);
        // The first step runs within UseSkill, and stopping the routine there keeps later heals
        // out of the numbers.
        UseSkill(*lane, skill).Stop();
        EXPECT_FLOAT_EQ(unit->HitPoints(), after) << skill;
        EXPECT_FLOAT_EQ(unit->MaxHitPoints(), maximum) << skill;
        EXPECT_EQ(enemy->HitPoints(), before) << skill;
    }
}

TEST_F(SkillEffects, SpringWaterHealsEverySecondAndItsNextUseKeepsTheBeat) {
    // The timer of the heals is in the effect object. Holding the card keeps that object alive
    // between the two uses.
    const auto keepsTheEffect = SkillCard("spring-water");
    const auto unit = Dummy(Teams::Player, 0, 100);
    unit->HitPoints(1);
    const RoutineHandle first = UseSkill(*lane, "spring-water");
    // The heal at the start is already in the first reading, so these are the two heals of 15 that
    // follow the first and the second second.
    EXPECT_FLOAT_EQ(LossOf(*unit, 2.7), -30);
    first.Stop();
    UseSkill(*lane, "spring-water");
    // The first use left about 0.7 on the timer, so the next beat comes some 0.3 seconds into this
    // one. A timer that began at 0 would give nothing within 0.4.
    EXPECT_FLOAT_EQ(LossOf(*unit, 0.4), -15);
}

TEST_F(SkillEffects, AGiantStaysBigEvenIfItWasStillSpringingOutOfTheGate) {
    const auto unit = Dummy(Teams::Player, 0);
    const Transform& graphic = unit->GetUnitGraphicController()->GetTransform();
    const float size = graphic.LocalScale().y;
    // The size was read before the first frame. After three frames the spawn animation is still at
    // work on the same scale that the skill multiplies.
    game.RunFrames(3);
    UseSkill(*lane, "giant");
    game.RunSeconds(1);
    EXPECT_FLOAT_EQ(graphic.LocalScale().y, size * 1.25f);
}

TEST_F(SkillEffects, AGustBlowsBackThoseWhoFightAndThoseWhoWalk) {
    const auto victim = Dummy(Teams::Player, 0);
    const auto fighter = Fighter(Teams::Enemy, 0.5f, {1000, 1}), walker = Fighter(Teams::Enemy, 3, {1000, 1});
    // By now one enemy is fighting the victim, while the other is still on its way from 3.
    game.RunSeconds(0.2);
    UseSkill(*lane, "gust");
    game.RunSeconds(0.2);
    EXPECT_GT(fighter->GetPosition().x, 1.2f);
    EXPECT_GT(walker->GetPosition().x, 3.6f);
    EXPECT_FLOAT_EQ(walker->HitPoints(), 1000 - 0.8f * ClassicGameMode::GetCurrentUnitStats(UnitType::Unit1).Damage());
    EXPECT_EQ(victim->GetPosition().x, 0);
}

TEST_F(SkillEffects, TheFallenLoseTheirGraphicAndArePassedOver) {
    const auto enemy = Archer(Teams::Enemy, 5), unit = Archer(Teams::Player, 0);
    UseSkill(*lane, "frost");
    ASSERT_TRUE(enemy->GetComponentInChildren<UnitVeil>());
    enemy->DealDamage(1000);
    unit->DealDamage(1000);
    game.RunFrames(2);
    // Frost has most of its time left, so the veil went because its unit died.
    EXPECT_FALSE(enemy->GetComponentInChildren<UnitVeil>());

    // The fallen are still on the lane here. No skill, healing ones included, may give them health
    // again.
    for (const char* skill : SkillNames)
        UseSkill(*lane, skill);
    EXPECT_EQ(unit->HitPoints(), 0);
    game.RunSeconds(7);
    EXPECT_FALSE(enemy || unit);
}

TEST_F(SkillEffects, WithoutAStrengthALastingEffectEndsAtOnceAndAnInstantOneDoesNothing) {
    const auto unit = Dummy(Teams::Player, 0);
    unit->HitPoints(1);
    // There is no item, hence no strength. The shield is put on and taken off within the first
    // step, and the heal returns before it touches a unit.
    for (const Ref<ISkillEffect>& effect : {Ref<ISkillEffect>(New<ShieldSkillEffect>()), {New<HealSkillEffect>()}})
        EXPECT_FALSE(lane->StartRoutine(effect->ApplyEffect(lane, nullptr, nullptr)).IsRunning());
    EXPECT_FALSE(unit->IsInvincible());
    EXPECT_EQ(unit->HitPoints(), 1);
}

TEST_F(SkillEffects, AUseMayOutliveItsBattleAndLeavesAnotherUseAlone) {
    const auto card = SkillCard("bulwark");
    const auto effect = card->Definition().As<EquippedCardDefinition>()->SkillEffect();
    // The routine runs on the lane but is given the world of another battle, so closing that
    // battle takes the world away and leaves the routine running.
    const RoutineHandle orphan = lane->StartRoutine(effect->ApplyEffect(&game.Start(), card, nullptr));
    game.RunSeconds(2);

    const auto unit = Dummy(Teams::Player, 0);
    const int parts = PartsOf(*unit);
    UseSkill(*lane, "bulwark");
    game.Close();
    game.RunSeconds(2);
    EXPECT_FALSE(orphan.IsRunning());
    // The lane's own use has run for 2 of its 3 seconds. The end of the orphan must not have taken
    // its shield or its graphic.
    EXPECT_TRUE(unit->IsInvincible());
    EXPECT_EQ(PartsOf(*unit), parts + 1);
}

} // namespace
} // namespace Entities
