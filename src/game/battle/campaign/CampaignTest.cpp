/*
 * Checks the campaign's prices, positions, saves and gates through the same preset and service
 * that the game uses. The Campaign fixture defines a small gameplay asset, loads the global data
 * and takes the preset from the progress service; a test then moves the player with MoveTo and
 * reads the results. Requirements that look for the service need Load first, and two tests leave
 * it out on purpose for a while to see what happens before. Tests that need no position of the
 * player run on a plain TestGame.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Instantiate.h"
#include "engine/text/Text.h"
#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/data/logic/Conditions.h"
#include "game/battle/campaign/AfterLevelConfig.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/TimelineRequirementView.h"
#include "game/battle/campaign/UnitPresets.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/common/GameEvents.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// The game's own campaign, but with the tables that a definition has by default, and timelines of 2, no and 6 ages.
struct Campaign : TestGame {
    // The gameplay asset must be defined before LoadGlobalData, so that the load finds this one.
    // The null in the middle stands for a timeline without ages.
    Campaign() {
        Assets::Define("global/gameplay", R"({"$type": "GameplayDefinition", "TimelineDefinitions": [
            {"AgeDefinitions": ["campaign/ages/stone", "campaign/ages/bronze"]}, null, "campaign/timelines/dusk"]})");
        LoadGlobalData(*this);
        manager = Instantiate(Assets::Load<SceneObject>("services/progress"))->GetComponent<ProgressManager>();
        preset = manager->CampaignGameplayPreset();
    }
    // Kept out of the constructor so that a test can act before the service is loaded.
    void Load() { Finish(manager->Load({})); }
    // Goes through the public setters, so each call also announces the timeline and the age, even
    // when neither changes.
    void MoveTo(int timeline, int age) {
        preset->CurrentTimelineIndex(timeline);
        preset->CurrentPlayerAgeIndex(age);
    }

    Ref<ProgressManager> manager;
    Ref<GameplayPreset> preset;
};

// T may be an interface; the "$type" in the JSON then names the class to create.
template <class T> Ref<T> FromJson(std::string_view json) {
    return SaveSerializer::GlobalJsonSerializer().Deserialize<Ref<T>>(json);
}

TEST(CampaignTest, PricesRoundAsTheyGrowAndNeverOverflow) {
    const int production[] = {7, 8, 10, 11, 13, 15, 18, 21, 25, 29, 34};
    const int base[] = {24, 28, 33, 39, 46, 54, 63, 74, 87, 102, 119};
    for (int level = 0; level <= 10; ++level) {
        EXPECT_EQ(ProductionUpgrades().GetPriceAtLevel(level), production[level]);
        EXPECT_EQ(BaseUpgrades().GetPriceAtLevel(level), base[level]);
    }
    // Prices stop at the largest int instead of wrapping round to negative ones.
    EXPECT_EQ(ProductionUpgrades().GetPriceAtLevel(1000), std::numeric_limits<int>::max());
    EXPECT_EQ(BaseUpgrades().GetPriceAtLevel(130), std::numeric_limits<int>::max());
    // Halves go to the even neighbour: 4.5 becomes 4, 7.5 becomes 8 and 10.5 becomes 10.
    EXPECT_EQ((UnitCosts{3, 5, 7}.GetMultiplied(1.5f)), (UnitCosts{4, 8, 10}));
}

TEST(CampaignTest, TimelinesWrapAndAgesStopAtTheLast) {
    Campaign game;
    game.MoveTo(2, 0);
    // The first row {0, 150, 400} is multiplied by 1.03 twice, which is 1.0609: 159.1 and 424.4
    // round to 159 and 424.
    EXPECT_EQ(game.preset->CurrentUnitUnlockCosts(), (UnitCosts{0, 159, 424}));
    game.MoveTo(1, 0);
    EXPECT_FALSE(game.preset->CurrentPlayerAge());

    // With three timelines, index 3 is the first one again. It has two ages, so age 7 stops at
    // bronze, while the enemy's age was never moved from 0 and is stone.
    game.MoveTo(3, 7);
    EXPECT_EQ(game.preset->CurrentPlayerAge(), Assets::Load<AgeDefinition>("campaign/ages/bronze"));
    EXPECT_EQ(game.preset->CurrentEnemyAge(), Assets::Load<AgeDefinition>("campaign/ages/stone"));
    // The spawn costs have six rows, so age 7 takes the last of them.
    EXPECT_EQ(game.preset->CurrentUnitSpawnCosts(), (UnitCosts{13, 22, 30}));
    // The timelines passed have 2, no and 6 ages, and the player's index is added as it stands,
    // not cut to the last age.
    EXPECT_EQ(game.preset->AgesCompleted(), 2 + 6 + 7);
}

TEST(CampaignTest, TheLastAgeHasAPriceOnlyForRewards) {
    Campaign game;
    Ref<CurrencyAmount<int>> amount;
    // The five evolution costs cover ages 0 to 4, so 4 is the last age with a price of its own.
    game.MoveTo(0, 4);
    ASSERT_TRUE(game.preset->TryGetEvolutionCurrency(amount));
    EXPECT_EQ(amount->ToString(), "coins:10000000");

    game.MoveTo(0, 5);
    EXPECT_FALSE(game.preset->TryGetEvolutionCurrency(amount));
    int price = 0;
    EXPECT_TRUE(game.preset->TryGetEvolutionPriceForReward(price));
    // Comes from LastEvoCost, since the list has no entry for age 5.
    EXPECT_EQ(price, 100'000'000);
}

TEST(CampaignTest, EveryTimelineOfTheGameCanBeEvolvedThrough) {
    TestGame game;
    LoadGlobalData(game);
    const Ref<GameplayDefinition> definition = GameplayDefinition::Instance();
    // Each cost leads from one age to the next, so a timeline needs one age more than there are
    // costs.
    for (const Ref<TimelineDefinition>& timeline : definition->TimelineDefinitions())
        EXPECT_EQ(timeline->AgeCount(), std::ssize(definition->EvolutionCosts()) + 1);
    EXPECT_GT(definition->GetEnemyBaseHp(0, 0), 0);
    EXPECT_GT(definition->GetPlayerBaseHp(0, 0), 0);
}

TEST(CampaignTest, WhatIsWrittenAfterAResetIsSavedAndLeavesTheInitialProgressAlone) {
    {
        Campaign game;
        // One round would not be enough. The second MoveTo writes into the object that the first
        // reset handed out; if that were the initial value itself, the second reset would bring
        // back timeline 2 and age 1.
        for (int round = 0; round < 2; ++round) {
            game.MoveTo(2, 1);
            game.preset->ResetProgress();
            EXPECT_EQ(game.preset->AgesCompleted(), 0);
        }
        // Lets the end of a frame pass, so that the reset is already written and the changes below
        // have to mark the progress for saving again.
        game.RunFrames(2);
        game.preset->IsUnit2Unlocked(true);
        game.preset->CurrentBaseLevel(4);
        game.RunFrames(2);
        EXPECT_EQ(ReadEntry("gameProgress"), R"({"TL":0,"PlAge":0,"UnlEnAge":0,"SelEnAge":0,"U2Unl":true,)"
                                             R"("U3Unl":false,"ProdLvl":0,"BaseLvl":4,"UpgPerformed":false})");
    }
    // The first game ended with its scope, so the level can only come from what it saved.
    Campaign nextSession;
    EXPECT_EQ(nextSession.preset->CurrentBaseLevel(), 4);
}

TEST(CampaignTest, EachSlotGetsThePresetOfItsKind) {
    Campaign game;
    game.Load();
    const UnitSlot fighter{Assets::Load<UnitDefinition>("battle/units/stone-1"), {10, 2}, 5};
    const UnitSlot shooter{Assets::Load<UnitDefinition>("battle/units/stone-2"), {6, 3}, 7};
    const UnitSlot hero{Assets::Load<HeroUnitDefinition>("battle/units/hero"), {20, 4}, 9};

    const auto player = GetPlayerPresets(fighter, shooter, {}, hero, true, false, false);
    EXPECT_TRUE(player.Unit1Preset.Is<PlayerMeleeUnitPreset>());
    EXPECT_EQ(player.Unit2Preset.As<IRangedUnitPreset>()->Range(), shooter.Definition->Range());
    EXPECT_FALSE(player.Unit3Preset);
    EXPECT_TRUE(player.HeroUnlocked && player.HeroPreset.Is<IHeroStartingUnitHealthVariableOwner>());

    const auto enemy = GetEnemyPresets(fighter, shooter, fighter, 2, hero);
    EXPECT_TRUE(enemy.Unit2Preset.Is<EnemyRangedUnitPreset>());
    // The multiplier of 2 turns the shooter's 6 hit points into 12 but leaves its reward of 7
    // alone.
    EXPECT_EQ(enemy.Unit2Preset->MaxHitPoints(), 12);
    EXPECT_EQ(enemy.Unit2Preset->KillReward(), 7);
    // The hero keeps its 20 hit points; the multiplier is not applied to it.
    EXPECT_EQ(enemy.HeroPreset->MaxHitPoints(), 20);
    EXPECT_FALSE(GetEnemyPresets(fighter, shooter, fighter, 1).HeroUnlocked);
}

TEST(CampaignTest, AProgressRequirementComparesTheTimelineFirst) {
    Campaign game;
    const auto own = FromJson<ProgressRequirement>(R"({"timelineIndex": 1, "ageIndex": 2})");
    const auto enemy = FromJson<ProgressRequirement>(R"({"timelineIndex": 1, "ageIndex": 2, "enemyTeamAge": true})");
    // Without the service the requirement counts as not met and reports an error, which is taken
    // here.
    EXPECT_FALSE(own->Evaluate());
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"[ProgressRequirement] Progress manager not found"});

    game.Load();
    // A later timeline is enough at any age, so (2, 0) passes, and an earlier one fails even at
    // age 5. Only within timeline 1 does the age decide: 1 fails and 2 passes.
    for (const auto& [timeline, age, isMet] : {std::tuple{0, 5, false}, {1, 1, false}, {2, 0, true}, {1, 2, true}}) {
        game.MoveTo(timeline, age);
        EXPECT_EQ(own->Evaluate(), isMet) << timeline << ' ' << age;
    }
    // The player is at age 2 from the last step above, but this requirement looks at the unlocked
    // enemy age, which is still 0.
    EXPECT_FALSE(enemy->Evaluate());
    game.preset->CurrentUnlockedEnemyAgeIndex(2);
    EXPECT_TRUE(enemy->Evaluate());
}

TEST(CampaignTest, TheOtherGatesOpenOneByOneAsThePlayerGetsOn) {
    Campaign game;
    game.Load();
    const auto timeline = FromJson<IRequirement>(R"({"$type": "TimelineIndexReq", "timelineIndex": 2})");
    const auto age = FromJson<IRequirement>(R"({"$type": "AgeInTimelineReq", "_ActivationVal": 1})");
    const auto index = FromJson<ICondition>(R"({"$type": "TimelineIndexCond", "activationVal": 3})");
    Assets::Define("gate", R"({"$type": "SharedConditionOstrel",
                               "Condition": {"$type": "UnitUnlockedCondition", "UnitType": "Unit3"}})");
    const auto unit = Assets::Load<SharedConditionOstrel>("gate")->Condition();
    // Evaluates all four gates anew at each call, in the order timeline, age, index, unit.
    const auto open = [&] {
        return std::array{timeline->Evaluate(), age->Evaluate(), index->Evaluate(), unit->Evaluate()};
    };

    // The unit gate asks for the third unit, so unlocking the second must not open it.
    game.preset->IsUnit2Unlocked(true);
    EXPECT_EQ(open(), (std::array{false, false, false, false}));
    game.MoveTo(2, 0);
    EXPECT_EQ(open(), (std::array{true, false, false, false}));
    game.MoveTo(2, 1);
    EXPECT_EQ(open(), (std::array{true, true, false, false}));
    game.MoveTo(3, 0);
    game.preset->IsUnit3Unlocked(true);
    // The age gate closes again because the new timeline starts at age 0, while the timeline gate
    // for 2 stays open at 3.
    EXPECT_EQ(open(), (std::array{true, false, true, true}));
}

TEST(CampaignTest, AGateIsShownCountedFromOneWithoutWhatItDoesNotAskFor) {
    TestGame game;
    const Ref<SceneObject> view = game.Build(R"({"rect": {}, "components": [{"$type": "TimelineRequirementView",
        "TimelineNumberText": "#Timeline", "AgeNumberText": "#Age", "ShowTimelineToggle": "#Timeline", "ShowAgeToggle": "#Age"}],
      "children": [
        {"name": "Timeline", "rect": {}, "components": [{"$type": "Text"}, {"$type": "ToggleStagel", "OnStagel": "#."}]},
        {"name": "Age", "rect": {}, "components": [{"$type": "Text"}, {"$type": "ToggleStagel", "OnStagel": "#."}]}]})");
    // An index of 0 asks for nothing and is hidden; the others are shown one higher, so 2 and 4
    // read 3 and 5. The names are collected too, so an empty result means that no text was found
    // at all.
    for (const auto& [timeline, age, expected] : {std::tuple{0, 0, ""}, {1, 0, "Timeline2"}, {2, 4, "Timeline3Age5"}}) {
        view->GetComponent<TimelineRequirementView>()->SetTimelineRequired(timeline, age);
        std::string shown;
        for (const Ref<Text>& text : view->GetComponentsInChildren<Text>())
            shown += text->Name() + text->Content();
        EXPECT_EQ(shown, expected);
    }
}

TEST(CampaignTest, ARequirementWaitsForTheServiceUnlessItWasLetGoBefore) {
    int kept = 0, dropped = 0, announced = 0;
    Campaign game;
    const auto keptGate = New<AgeUnlockedInTimelineRequirement>(),
               droppedGate = New<AgeUnlockedInTimelineRequirement>();
    Watch(keptGate, [&] { ++kept; });
    Watch(droppedGate, [&] { ++dropped; });
    // Let go before the service exists, so this gate must stay silent when the service arrives
    // later.
    droppedGate->UnregisterListeners();
    AGame::GlobalEventAggregator()->Register<EventTimelineChanged>([&](EventTimelineChanged) { ++announced; });
    game.Load();

    game.MoveTo(0, 0);
    keptGate->UnregisterListeners();
    game.MoveTo(0, 1);
    // The global event comes once for each MoveTo, although the timeline stays at 0. The kept gate
    // let go before the second move, so its count has to be reached by then.
    EXPECT_EQ(std::tuple(kept, dropped, announced), std::tuple(2, 0, 2));
}

TEST(CampaignTest, TheMultiplierIsOfferedAfterEverySoManyBattles) {
    Campaign game;
    game.Load();
    // Character n of the expected text is the answer after n battles. A cooldown of 3 offers at 0
    // and 3, one of 0 only at the start, and a negative one each time.
    for (const auto& [cooldown, expected] : {std::pair{3, "1001"}, {1, "1111"}, {0, "1000"}, {-1, "1111"}}) {
        const auto rule =
            FromJson<CooldownMultiplierRestrictionType>("{\"cooldown\": " + std::to_string(cooldown) + "}");
        std::string offers;
        for (int rounds = 0; rounds < 4; ++rounds) {
            game.manager->SessionRounds(rounds);
            offers += rule->CanShow() ? '1' : '0';
        }
        EXPECT_EQ(offers, expected) << cooldown;
    }
}

} // namespace
} // namespace Entities
