/*
 * Plays whole battles against the real assets and services and checks what a player or the rest of
 * the game would notice: food, coins, speed, events and the winner. The Battle fixture listens on
 * the global event aggregator and keeps a line of text for each event, in order, so a test can
 * compare the sequence after it has acted. Tests build or start a world, let game time run, then
 * read the world and the notes. Taking the notes empties them, so where that happens decides which
 * events a check covers.
 */
#include "game/battle/world/LevelWorld.h"

#include "engine/input/Input.h"
#include "engine/rendering/Camera.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/data/variables/Variables.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/modifiers/SimpleModifierProvider.h"
#include "game/battle/abilities/StatModifiers.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/units/weapons/DamageDealers.h"
#include "game/battle/units/weapons/ProjectileControllers.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/CoinClickHandler.h"
#include "game/battle/world/LevelManager.h"
#include "game/battle/world/TimeScale.h"
#include "testing/TestBattle.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Writes down what the battle tells the game.
struct Battle : TestBattle {
    Battle() {
        // Drops the first 22 characters of the battle's id and keeps its tail, which the first
        // test compares. A shorter id would make substr throw.
        Note<EventBattleStarted>([](auto event) { return "started " + event.BattleId.substr(22); });
        Note<EventBattleWaveChanged>(
            [](auto event) { return Format("wave {0} {1}", event.WaveNumber, event.IsActive); });
        Note<SpawnUnitTutorialEvent>([](auto event) { return Format("hint {0}", event.Enabled); });
        Note<UnitSpawnedEvent>([](auto event) { return Format("spawned {0}", event.UnitType); });
        Note<UnitKilledEvent>([](auto) { return "killed"; });
        // Reads the wallet while the event is being sent, so the note shows whether the coins were
        // stored before or after the announcement.
        Note<EarnedCoinsInLevelEvent>(
            [](auto event) { return Format("earned {0} with {1} stored", event.Amount, Coins().Value()); });
        // Keeps the whole record for later checks, then yields the text through the comma
        // operator.
        Note<EventBattleEnded>([this](auto event) { return ended = event, "ended"; });
    }

    template <class Record> void Note(auto describe) {
        // The describing function is copied into the handler, because the parameter is gone once
        // Note returns. The handler also holds this, so a Battle has to stay where it was made.
        AGame::GlobalEventAggregator()->Register<Record>([=, this](Record event) { heard.push_back(describe(event)); });
    }
    std::vector<std::string> TakeEvents() { return std::exchange(heard, {}); }

    static float Food() { return Assets::Load<FloatVariable>("battle/variables/food")->GetValue(); }
    // Looks up the world in the scene at each call, so it needs a battle that has been built and
    // not yet closed.
    static ACurrencyPocket<int>& Coins() {
        const auto coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
        return *Scene::FindComponent<LevelWorld>()->LevelWallet()->GetCurrencyPocket<int>(coins);
    }

    std::vector<std::string> heard;
    EventBattleEnded ended;
};

TEST(LevelWorld, UnitsCostFoodThatGrowsOnlyWhileTheBattlePlays) {
    Battle game;
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(2);
    LevelWorld& world = game.Build();
    const auto price = float(world.GameMode()->GetUnitCosts().Unit1Cost);
    game.RunSeconds(1);
    world.StartGame();
    TimeScale::IsPausedByPauseWindow(true);
    game.RunSeconds(1);
    TimeScale::IsPausedByPauseWindow(false);
    // Neither the second before the start nor the paused one has produced food, so the store still
    // holds its opening amount, three short of the cheapest unit's price.
    EXPECT_EQ(game.Food(), price - 3);
    EXPECT_THAT(game.TakeEvents(), ElementsAre("started ==000000002", "wave 1 True"));

    game.RunSeconds(1);
    EXPECT_NEAR(game.Food(), price - 3 + CurrentCampaign().CurrentBaseProduction(), 0.001);
    // Makes up the missing three, so the first unit can be paid. The frames that follow give the
    // hint time to appear before the spawn dismisses it.
    world.AddResourceCurrency(3);
    game.RunFrames(2);
    const float food = game.Food();
    world.SpawnLeftUnit(UnitType::Unit1);
    // What is left after the first unit does not pay for this one, so it leaves neither an event
    // nor a unit. The hero fails earlier, with an error.
    world.SpawnLeftUnit(UnitType::Unit3);
    world.SpawnLeftUnit(UnitType::Hero);
    EXPECT_THAT(game.TakeEvents(), ElementsAre("hint True", "hint False", "spawned Unit1"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Trying to spawn hero when it is not unlocked."));
    EXPECT_EQ(game.Food(), food - price);
    EXPECT_EQ(world.ActiveUnits().size(), 1u);
}

TEST(LevelWorld, ItsCameraSeesEveryKindOfUnit) {
    TestBattle game;
    LevelWorld& world = game.Start();
    world.SpawnLeftUnit1();
    world.SpawnLeftUnit2();
    world.SpawnRightUnit1();
    world.SpawnRightUnit2();
    // A set, so four entries need four different layers that the camera draws. A layer shared by
    // two units, or one missing from the culling mask, would leave three or fewer.
    std::set<int> seenLayers;
    for (const Ref<AUnitController>& unit : world.ActiveUnits())
        if (const int layer = unit->GetObject().Layer(); Camera::Main()->CullingMask().Contains(layer))
            seenLayers.insert(layer);
    EXPECT_EQ(seenLayers.size(), 4u);
}

TEST(LevelWorld, KillsAndBaseDamagePayCoinsThatReachTheCounterOnce) {
    Battle game;
    LevelWorld& world = game.Start();
    const int reward = world.GameMode()->EnemyUnits().Unit1Preset->KillReward();
    world.GameMode()->EnemyBase()->EarnedCoins().SetModifier("card", 1.9f, FloatModifierType::Flat);
    // The sum is cut to a whole number, not rounded: a base reward of 1 plus 1.9 gives 2.9 and
    // pays 2 a point, where rounding would pay 3.
    const int perPoint = int(CurrentCampaign().Definition()->BaseRewardPerDamagePoint() + 1.9f);
    game.TakeEvents();

    world.SpawnRightUnit1();
    world.ActiveUnits()[0]->GetTransform().Position({0, 0, 0});
    world.ActiveUnits()[0]->DealDamage(1e6f);
    game.RunFrames();
    // Fetched before the base is hit, while the coin from the kill is the one on the lane;
    // afterwards the search could return the other.
    const auto coin = Scene::FindComponent<CoinClickHandler>();
    // Index 1 is the enemy base. The damage of 2.5 counts as 2 points, hence twice perPoint below,
    // and the amount stored is still that of the kill because base damage is announced before it
    // is stored.
    world.AttackTargets()[1]->DealDamage(2.5f);
    EXPECT_THAT(game.TakeEvents(), ElementsAre("killed", Format("earned {0} with {0} stored", reward),
                                               Format("earned {0} with {1} stored", 2 * perPoint, reward)));

    TimeScale::IsPausedByPauseWindow(true);
    game.RunSeconds(1);
    // The coins are in the wallet, but none has reached the counter: a coin waits three seconds
    // unless it is clicked.
    EXPECT_EQ(game.Coins().DisplayValue(), 0);
    // The first tap sends the coin off and the second meets it in flight, so its position is read
    // anew each time. Were the first flight not replaced, the coin could arrive twice.
    for (int tap = 0; tap < 2; ++tap) {
        Input::FeedTap(Camera::Main()->WorldToScreenPoint(coin->GetTransform().Position()).XY());
        game.RunFrames(3);
    }
    game.RunSeconds(1);
    // The half-second flight is over, even though the game is paused. The base's coin was not
    // tapped and is still waiting, so it is missing from the display.
    EXPECT_EQ(game.Coins().DisplayValue(), reward);
    // Takes the second coin past its three seconds of waiting and its flight.
    game.RunSeconds(3);
    EXPECT_EQ(game.Coins().DisplayValue(), reward + 2 * perPoint);
    EXPECT_EQ(world.CollectedCoins(), reward + 2 * perPoint);
}

TEST(LevelWorld, TheFirstBaseToFallDecidesAndTakesItsArmyWithIt) {
    Battle game;
    LevelWorld& world = game.Start();
    world.SpawnLeftUnit2();
    world.SpawnRightUnit1();
    // A copy, because fallen targets leave the world's own list and the indices would shift. It
    // holds the player's base, the enemy base, the player's unit and the enemy's, in that order.
    const AttackTargetList targets = world.AttackTargets();
    targets[1]->DealDamage(1e6f);
    game.TakeEvents();
    // The battle is already decided, so neither this nor the surrender may change the winner or
    // send another event.
    targets[0]->DealDamage(1e6f);
    world.Surrender();

    // A fallen base holds back the view event for a while: it has not come after 3.4 seconds and
    // has come after 3.6.
    game.RunSeconds(3.4);
    EXPECT_EQ(game.EndGameCount(), 0);
    game.RunSeconds(0.2);
    EXPECT_EQ(game.EndGameCount(), 1);
    EXPECT_THAT(game.TakeEvents(), IsEmpty());
    // The enemy's unit went with its base and the player's base fell to the second blow, which
    // leaves the player's unit.
    EXPECT_THAT(world.AttackTargets(), ElementsAre(targets[2]));
    EXPECT_EQ(world.WinningTeam(), Teams::Player);
    EXPECT_TRUE(game.ended.Won);
    EXPECT_EQ(game.ended.Unit02CreatedCount, 1);
    // The enemy unit that went down with its base does not count as a kill.
    EXPECT_EQ(game.ended.EnemiesKilled, 0);
    EXPECT_EQ(game.ended.CoinsGained, world.CollectedCoins());
}

TEST(LevelWorld, RunsAtTheChosenSpeedUntilASurrenderEndsItAtOnce) {
    Battle game;
    const auto speedup = AGame::Service<SpeedupManager>();
    speedup->UnlockPermSpeedup(SpeedupType::Times3);
    speedup->CurrentSpeedupType(SpeedupType::Times2);
    // Set before the start, as if left over from the last battle. The scale of 2 below shows that
    // it does not hold up the new one.
    TimeScale::IsPausedByAfterLevelWindow(true);
    LevelWorld& world = game.Start();
    EXPECT_EQ(Time::Scale(), 2);
    TimeScale::IsPausedByLostFocus(true);
    // A speed chosen during a pause leaves the scale at 0 and takes effect when the pause ends.
    speedup->CurrentSpeedupType(SpeedupType::Times3);
    EXPECT_EQ(Time::Scale(), 0);
    TimeScale::IsPausedByLostFocus(false);
    EXPECT_EQ(Time::Scale(), 3);
    speedup->CurrentSpeedupType(SpeedupType::Times2);
    EXPECT_EQ(Time::Scale(), 2);

    game.TakeEvents();
    world.Surrender();
    // Works the scale out again after the end; the 1 expected below shows that the chosen speed no
    // longer applies.
    TimeScale::Refresh();
    EXPECT_THAT(game.TakeEvents(), ElementsAre("wave 1 False", "ended"));
    // No time has run since the surrender, so the view event came at once, unlike after a fallen
    // base.
    EXPECT_EQ(game.EndGameCount(), 1);
    EXPECT_EQ(world.WinningTeam(), Teams::Enemy);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST(LevelWorld, ASpeedUpCountsTwiceForShots) {
    TestBattle game;
    LevelWorld& world = game.Start();
    AGame::Service<SpeedupManager>()->UnlockPermSpeedup(SpeedupType::Times2);
    AGame::Service<SpeedupManager>()->CurrentSpeedupType(SpeedupType::Times2);
    const auto shot =
        world.SpawnProjectile(Assets::Load<AProjectileController>("battle/shots/spear"), world.GetTransform());
    shot->Initialize(world.AttackTargets()[1], Teams::Player, 1, 1, New<SimpleDamageDealer>(), {});
    game.RunSeconds(0.25);
    // Were the doubled speed counted once, the shot would have gone half as far, 0.5, well outside
    // the tolerance.
    EXPECT_NEAR(Distance(shot->GetTransform().Position(), world.GetTransform().Position()), 1, 0.05f);
}

TEST(LevelWorld, TheHeroComesOnceAndForNothing) {
    Battle game;
    // This first world merely supplies an ordinary game mode, whose parts are copied into a setup
    // that differs in the hero.
    const Ref<ABaseGameMode> usual = game.Build().GameMode();
    ABaseGameMode::Setup setup{usual->PlayerUnits(), usual->PlayerBase(),    usual->GetUnitCosts(), usual->EnemyUnits(),
                               usual->EnemyBase(),   usual->SpawnSequence(), usual->Background()};
    const auto hero = Assets::Load<IUnitDefinition>("battle/units/hero");
    // The 50 is the hero's hit points, which are checked on the lane below.
    setup.PlayerUnits.HeroPreset = CurrentCampaign().GetPlayerUnitPreset(hero, {50, 5});
    setup.PlayerUnits.HeroUnlocked = true;
    LevelWorld& world = game.Build(New<ClassicGameMode>(setup, 0.f));
    world.StartGame();

    const float food = game.Food();
    world.SpawnLeftUnit(UnitType::Hero);
    world.SpawnLeftUnit(UnitType::Hero);
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Trying to spawn hero when it has been already spawned."));
    // No frame has run since the food was read, so an exact comparison holds and any price would
    // show.
    EXPECT_EQ(game.Food(), food);
    ASSERT_EQ(world.ActiveUnits().size(), 1u);
    EXPECT_EQ(world.ActiveUnits()[0]->HitPoints(), 50);
    game.RunSeconds(1);
    world.Surrender();
    EXPECT_EQ(game.ended.HeroCreatedCount, 1);
}

// The value 2 doubles a stat because the type is set to Multiplier; as a Flat modifier it would
// add 2.
template <class Modifier> Ref<IModifier<>> Doubling() {
    const Ref<IFloatModifier> modifier = New<Modifier>();
    modifier->Initialize("double", 2.0f, nullptr, nullptr);
    modifier->Type(FloatModifierType::Multiplier);
    return modifier;
}

TEST(LevelWorld, StatModifiersReachItsGameModeOnlyWhileItLives) {
    TestBattle game;
    // Taken from a battle that is closed before the provider is added. It serves as the plain
    // measure, and also as proof that the modifiers do not reach it: had its values doubled too,
    // the comparisons with twice the past would fail.
    const Ref<ABaseGameMode> past = game.Build().GameMode();
    const auto provider =
        New<SimpleModifierProvider>(ModifierList{Doubling<FoodProductionModifier>(), Doubling<BaseHitPointsModifier>(),
                                                 Doubling<HitPointsModifier>(), Doubling<EarnCoinsModifier>()});
    game.Close();
    AGame::Service<ModifierManager>()->AddProvider(provider);

    const LevelWorld& world = game.Build();
    const ABaseGameMode& mode = *world.GameMode();
    EXPECT_EQ(mode.PlayerFoodProduction(), 2 * past->PlayerFoodProduction());
    EXPECT_EQ(mode.PlayerUnits().Unit3Preset->MaxHitPoints(), 2 * past->PlayerUnits().Unit3Preset->MaxHitPoints());
    EXPECT_EQ(mode.EnemyUnits().Unit2Preset->KillReward(), 2 * past->EnemyUnits().Unit2Preset->KillReward());
    EXPECT_EQ(mode.EnemyBase()->RewardPerDamage(), 2 * past->EnemyBase()->RewardPerDamage());
    EXPECT_EQ(world.PlayerBaseHP(), 2 * past->PlayerBase()->MaxHitPoints());
    // The modifier for base hit points raises the player's base and leaves the enemy's as it was.
    EXPECT_EQ(world.EnemyBaseHP(), past->EnemyBase()->MaxHitPoints());
}

TEST(LevelWorld, ModifiersThatComeAfterTheSetUpRaiseTheFoodAndTheGate) {
    Battle game;
    LevelWorld& world = game.Build();
    // Both values are read before the provider is added, so the checks compare the state at set-up
    // with that after the start.
    const float gate = world.PlayerBaseHP(), production = world.GameMode()->PlayerFoodProduction();
    AGame::Service<ModifierManager>()->AddProvider(New<SimpleModifierProvider>(
        ModifierList{Doubling<FoodProductionModifier>(), Doubling<BaseHitPointsModifier>()}));
    world.StartGame();
    EXPECT_EQ(world.PlayerBaseHP(), 2 * gate);
    const float food = game.Food();
    game.RunSeconds(1);
    // One second of play brings twice the production noted before, so the rate follows modifiers
    // added after the world was built.
    EXPECT_NEAR(game.Food(), food + 2 * production, 0.001);
}

TEST(LevelWorld, DestroyedInMidBattleItCountsNoKills) {
    Battle game;
    game.Start().SpawnRightUnit1();
    EXPECT_TRUE(AGame::Service<LevelManager>()->IsPlaying());
    game.RunFrames();
    // Clears the notes from the start, so what is heard next can come from closing alone.
    game.TakeEvents();
    // Destroys the world with an enemy still on the lane. Its removal must not be reported as a
    // kill or pay coins, and the level must no longer count as being played.
    game.Close();
    EXPECT_THAT(game.TakeEvents(), IsEmpty());
    EXPECT_FALSE(AGame::Service<LevelManager>()->IsPlaying());
}

} // namespace
} // namespace Entities
