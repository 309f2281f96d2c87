/*
 * Plays small battles on a test lane and checks what comes out: hit points, the times of hits,
 * animation states and positions. Each test gets a world and a lane of its own from the fixture,
 * spawns units, lets simulated time pass and then compares. Most opponents are dummies, which
 * neither walk nor strike, so that the changes seen come from the unit under test alone.
 */
#include "engine/animation/Animator.h"
#include "engine/app/Frame.h"
#include "engine/math/Random.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/units/HeroSpawnButton.h"
#include "game/battle/units/UnitControllers.h"
#include "game/battle/units/UnitMovementController.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/units/weapons/DamageDealers.h"
#include "testing/TestLane.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::DoubleNear;
using testing::ElementsAre;
using testing::Pointwise;

const std::string Fighter = "battle/units/bronze-1", Archer = "battle/units/bronze-2";

struct Units : testing::Test {
    // Stands still and never strikes back.
    Ref<AUnitController> Dummy(Vector2 place, int hitPoints = 100, int team = Teams::Enemy) {
        // The second number is the damage, here 0.
        const auto dummy = lane->Spawn(Fighter, team, place, {hitPoints, 0});
        dummy->SetWonState();
        // A kinematic body is not moved by forces or collisions, so distances in the tests stay as
        // they were set.
        dummy->GetComponent<Body>()->IsKinematic(true);
        return dummy;
    }

    // Returns when the target's hit points changed, in seconds since the call. The handler is kept
    // in a variable because the same one must be removed again: it refers to a local list that is
    // gone after the return.
    std::vector<double> TimesOfHitsOn(IAttackTarget& target, double seconds) {
        std::vector<double> times;
        const Action<IAttackTarget&, float> note = [&, start = Time::Now()](IAttackTarget&, float) {
            times.push_back(Time::Now() - start);
        };
        target.OnHitPointsChange().Add(note);
        world.RunSeconds(seconds);
        target.OnHitPointsChange().Remove(note);
        return times;
    }

    static std::string_view StateOf(const AUnitController& unit) {
        return unit.GetUnitGraphicController()->GetAnimator()->StateName();
    }

    TestWorld world;
    // Is built from the world, so it must be declared after it.
    Ref<TestLane> lane = world.Add<TestLane>();
};

TEST_F(Units, DamageIsCappedAndManyLethalBlowsMakeOneDeath) {
    const auto unit = Dummy({0, 0});
    std::vector<float> changes;
    int deaths = 0;
    unit->OnHitPointsChange().Add([&](IAttackTarget&, float change) { changes.push_back(change); });
    unit->OnDestroyed().Add([&](IAttackTarget&) { ++deaths; });

    // The blow of 1000 leaves no entry in the list, as the unit is invincible. The first entry,
    // -100, comes from setting the hit points to 0.
    unit->IsInvincible(true);
    unit->DealDamage(1000);
    unit->IsInvincible(false);
    unit->HitPoints(0);
    world.RunFrames();
    unit->MaxHitPointsMultiplier(2);
    // The reset gives back 100 although the maximum is now 200. Of the 130 that follow only 100
    // can be taken, and the last 5 find nothing left, which is still reported as a change of 0.
    unit->ResetHitPoints();
    EXPECT_EQ(unit->MaxHitPoints(), 200);
    unit->DealDamage(130);
    unit->DealDamage(5);
    EXPECT_THAT(changes, ElementsAre(-100, 100, -100, 0));
    // OnDestroyed does not come with the lethal blow, but once the death animation has had its
    // time.
    EXPECT_EQ(deaths, 0);

    world.RunSeconds(1);
    EXPECT_EQ(StateOf(*unit), "Death");
    unit->DealDamage(5);
    world.RunSeconds(0.5);
    EXPECT_FALSE(unit) << "a hit on the body must not start its death anew";
    EXPECT_EQ(deaths, 1);
}

TEST_F(Units, WalksUpFightsAndMovesOnToTheNextEnemy) {
    const auto unit = lane->Spawn(Fighter, Teams::Player, {0, 0});
    // The near enemy is 1.5 away and the far one 4, on the other side, so a change of target shows
    // as a change of direction. The teammate beside the unit is closer than both and must be
    // ignored.
    const auto far = Dummy({-4, 0}), near = Dummy({1.5f, 0}, 20);
    Dummy({0, 0.4f}, 100, Teams::Player);
    world.RunSeconds(0.5);
    EXPECT_EQ(StateOf(*unit), "Walk");
    EXPECT_EQ(StateOf(*near), "Idle");

    ASSERT_TRUE(world.RunUntil([&] { return unit->IsAttacking(); }));
    const float standsAt = unit->GetPosition().x;
    // The next blow is due after 3 seconds, so a window of 2.9 holds just the first.
    EXPECT_THAT(TimesOfHitsOn(*near, 2.9), ElementsAre(DoubleNear(1, 0.04)));
    EXPECT_EQ(unit->GetPosition().x, standsAt);

    ASSERT_TRUE(world.RunUntil([&] { return near->HitPoints() == 0; }));
    EXPECT_FALSE(unit->IsAttacking()) << "the fallen leave all ranges in the same frame";
    world.RunSeconds(0.5);
    EXPECT_EQ(unit->MovementController()->CurrentTarget(), far);
    // The far enemy stands at -4, so going for it makes x smaller.
    EXPECT_LT(unit->GetPosition().x, standsAt);
}

// Without changes a cycle lasts 2 seconds and strikes after 1. Each case alters the unit as its
// attack begins and lists the hits expected within 3.6 seconds; an empty list demands that there
// are none.
TEST_F(Units, TheAttackCycleFollowsTheUnitsClock) {
    const struct {
        const char* name;
        void (*prepare)(AUnitController&);
        std::vector<double> hits;
    } cases[] = {
        {"plain", [](AUnitController&) {}, {1, 3}},
        {"a speed counts twice",
         [](AUnitController& unit) {
             // Doubling the speed divides times by four: the cycle shrinks from 2 seconds to 0.5,
             // and the blow falls after 0.25 instead of 1.
             unit.AttackSpeedMultiplier(2);
             unit.StartAttackSequence();
         },
         {0.25, 0.75, 1.25, 1.75, 2.25, 2.75, 3.25}},
        {"set back", [](AUnitController& unit) { unit.FreezeDuration(1.5f); }, {2.5}},
        {"frozen", [](AUnitController& unit) { unit.Frozen(true); }, {}},
        {"battle over", [](AUnitController& unit) { unit.SetWonState(); }, {}},
    };
    for (const auto& [name, prepare, hits] : cases) {
        const auto unit = lane->Spawn(Fighter, Teams::Player, {0, 0}), target = Dummy({0.4f, 0});
        ASSERT_TRUE(world.RunUntil([&] { return unit->IsAttacking(); }));
        prepare(*unit);
        EXPECT_THAT(TimesOfHitsOn(*target, 3.6), Pointwise(DoubleNear(0.13), hits)) << name;
        // All cases share one lane, so units left over would become targets in the next one.
        unit->DestroyMe();
        target->DestroyMe();
        world.RunFrames();
    }
}

// Each attack deals 1, so a loss of 10 in ten frames means one attack per frame, neither none nor
// an endless number. The five frames before give the unit time to start.
TEST_F(Units, AnAttackWithoutDurationStillTakesAFrame) {
    Assets::Define("whirlwind", R"({"$base": "battle/units/bronze-1", "AttackDuration": 0, "AttackActionTime": 0})");
    const auto unit = lane->Spawn("whirlwind", Teams::Player, {0, 0}, {100, 1}), target = Dummy({0.4f, 0});
    world.RunFrames(5);
    const float before = target->HitPoints();
    world.RunFrames(10);
    EXPECT_EQ(before - target->HitPoints(), 10);
}

TEST_F(Units, AShotArcsHitsOnceEvenInALongFrameAndVanishesWithItsTarget) {
    const auto archer = lane->Spawn(Archer, Teams::Player, {0, 0}), target = Dummy({1.8f, 0});
    archer->AttackDamageMultiplier(5);
    const auto shot = [&] { return lane->GetComponentInChildren<AProjectileController>(); };
    ASSERT_TRUE(world.RunUntil([&] { return shot() && shot()->GetTransform().Position().x > 1; }));
    // The root travels along the ground while its first child, the graphic, is lifted above it.
    EXPECT_GT(shot()->GetTransform().GetChild(0).LocalPosition().y, 0.4f);
    // In frames this long the shot covers much of its way at once, yet it must neither miss the
    // target nor hit it twice. One hit costs 10.
    while (shot())
        RunFrame(0.3);
    EXPECT_EQ(target->HitPoints(), 90);

    ASSERT_TRUE(world.RunUntil([&] { return static_cast<bool>(shot()); }));
    // The target dies with the second shot still under way.
    target->DealDamage(1000);
    world.RunFrames();
    EXPECT_FALSE(shot());
}

TEST_F(Units, AShotInSpaceArcsOverTheGroundAndPointsAlongItsWay) {
    const auto target = Dummy({3, 0});
    world.RunFrames(); // In which it gets its depth of 0.5.
    const auto shot = world.Build(R"({"transform": {"position": [0, 0.3, -4]}, "children": [{"name": "Model"}],
        "components": [{"$type": "ProjectileController3D", "GraphicTransform": "#Model"}]})");
    const Transform& model = shot->GetTransform().GetChild(0);
    shot->GetComponent<AProjectileController>()->Initialize(target, Teams::Player, 7, 5, New<SimpleDamageDealer>(), {});
    world.RunSeconds(0.52);
    EXPECT_NEAR(model.LocalPosition().y, 2.7f, 0.1f);
    EXPECT_GT(Dot(model.TransformDirection({0, 0, 1}), Vector3(0.55f, 0, 0.83f)), 0.9f);
    world.RunSeconds(0.7);
    EXPECT_EQ(target->HitPoints(), 93);
}

TEST_F(Units, SplashFadesWithDistanceAndSparesTheAttackersSide) {
    // The share of the damage falls from LowerLimit at the centre to UpperLimit further out. Of
    // 40, the target itself takes 40, the dummy at 0.25 takes 30 and the one at 0.6 takes 20; at
    // 0.8 nothing arrives.
    Assets::Define("splash", R"({"$type": "AOEDamageDealer", "AoeDamageRange": {"LowerLimit": 1, "UpperLimit": 0.5}})");
    const std::vector units{
        Dummy({0, 0}),    Dummy({0.25f, 0}), Dummy({-0.6f, 0}), Dummy({0.8f, 0}), Dummy({0.1f, 0}, 100, Teams::Player),
        Dummy({-0.1f, 0})};
    // Without its tag this dummy goes unharmed, although it is only 0.1 from the centre.
    units.back()->GetObject().Tag("");
    Assets::Load<ABaseDamageDealer>("splash")->DealDamageToTarget(40, units.front());

    std::vector<float> left;
    for (const auto& unit : units)
        left.push_back(unit->HitPoints());
    EXPECT_THAT(left, ElementsAre(60, 70, 80, 100, 100, 100));
}

// Compares the map's answer with a plain search through all enemies, from 200 random places. Every
// third unit is on the player's side and must not be found.
TEST_F(Units, TheTargetMapAgreesWithMeasuringEveryWay) {
    // On a coarse grid, so that many are equally near.
    const auto anyPlace = [] { return Vector2(Random::Range(-6, 7) * 0.5f, Random::Range(-2, 3) * 0.5f); };
    for (int index = 0; index < 40; ++index)
        Dummy(anyPlace(), 1, index % 3 ? Teams::Enemy : Teams::Player);
    AttackTargetList enemies = lane->AttackTargets();
    std::erase_if(enemies, [](const auto& target) { return target->Team() == Teams::Player; });

    for (int round = 0; round < 200; ++round) {
        const Vector3 from = anyPlace();
        const auto nearest = std::ranges::min(
            enemies, {}, [&](const auto& enemy) { return (enemy->GetPosition() - from).SqrMagnitude(); });
        // Compares the units themselves, not their distances. Among equally near ones
        // std::ranges::min returns the first, so the map too must prefer the one that comes
        // earlier in the list.
        ASSERT_EQ(lane->GetTargetMap().FindNearestEnemy(lane->AttackTargets(), Teams::Player, from), nearest);
    }
}

TEST_F(Units, TheHeroButtonWorksOncePerBattle) {
    const auto object = world.Build(R"({"rect": {}, "children": [{"name": "Ready"}], "components": [
        {"$type": "Button"}, {"$type": "ToggleStagel", "OnStagel": "#Ready"},
        {"$type": "HeroSpawnButton", "Button": "#", "ToggleActive": "#"}]})");
    const auto& click = object->GetComponent<Button>()->OnClick();
    const auto toggle = object->GetComponent<AToggleableBehaviour>();
    // A click before Initialize has no lane to order from, and must fail loudly.
    EXPECT_THROW(click.Invoke(), InvalidOperationException);

    object->GetComponent<HeroSpawnButton>()->Initialize(lane);
    EXPECT_TRUE(toggle->State());
    click.Invoke();
    // The click places one order for the hero and switches the button off.
    EXPECT_THAT(lane->orders, ElementsAre(UnitType::Hero));
    EXPECT_FALSE(toggle->State());
}

} // namespace

} // namespace Entities
