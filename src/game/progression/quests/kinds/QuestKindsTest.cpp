/*
 * Runs the quest kinds against a booted game. DefineKind makes a small definition on top of an
 * existing one, DoSomeOfEverything raises a fixed mix of events, and the first test compares
 * title, progress and save with numbers worked out from that mix. A second run of the mix after
 * UnRegisterListeners shows that nothing is still heard. The other tests cover availability,
 * extreme targets and the claiming of rewards.
 */
#include "framework/ads/IAds.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/variables/Variables.h"
#include "framework/inventory/cards/CardEvents.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/offers/skip/SkipitsManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/PurchaseEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/ScriptedAds.h"
#include "testing/TestRewards.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

template <class TEvent> void Raise(const TEvent& event) {
    AGame::GlobalEventAggregator()->Trigger(event);
}

// Six copies come, and a level takes some of them away again.
void FindArtefactsAndSpendSome() {
    const auto flint = Assets::Load<PassiveCardDefinition>("inventory/items/artefacts/flint");
    const auto found = flint->GenerateItemInstance(flint->ItemRarity(), 1);
    found->StackCount(6);
    const auto artefacts = AGame::Service<PassiveCardsInventoryItemsModule>();
    // The mix runs more than once in a game, so earlier copies are cleared first; GetAllItems()[0]
    // below is then the flint.
    artefacts->ResetInventory(DirtyFlag::OnEndOfFrame);
    artefacts->AddItem(found);
    // Takes copies away, yet the artefact quest must still show 6.
    EXPECT_TRUE(artefacts->GetAllItems()[0]->TryLevelUp());
}

// A different number of each thing, so that a quest that counts the wrong one is found out.
void DoSomeOfEverything() {
    for (int kills = 0; kills < 5; ++kills)
        Raise(UnitKilledEvent{});
    // Two wins of 30 make the 60 of "60/132".
    Raise(EarnedCoinsInLevelEvent{.Amount = 30});
    Raise(EarnedCoinsInLevelEvent{.Amount = 30});
    Raise(EventBattleStarted{});
    Raise(EventBattleStarted{});
    // The only start in the mix with an id: battles expect 3, dungeons 1.
    Raise(EventBattleStarted{.DungeonId = "cave"});
    using enum AnalyticsUpgradeType;
    // Food three times and BaseHealth once make the expected 4.
    for (const AnalyticsUpgradeType type : {Unit, Food, Food, Food, BaseHealth, Evolution})
        Raise(EventUpgradeBought{.Type = type, .Price = CurrentCampaign().CurrentBaseUpgradeCurrency()});
    // One spawn of the three matches in both type and name. A quest that checked just one of them
    // would show 2 instead of 1.
    Raise(UnitSpawnedEvent{.UnitType = UnitType::Unit1, .UnitName = "Clubber"});
    Raise(UnitSpawnedEvent{.UnitType = UnitType::Unit1, .UnitName = "Hoplite"});
    Raise(UnitSpawnedEvent{.UnitType = UnitType::Unit2, .UnitName = "Clubber"});
    FindArtefactsAndSpendSome();
    Raise(EquippedCardLevelUpEvent{});
    const auto food = Assets::Load<FloatVariable>("battle/variables/food");
    food->SetValue(9); // Laid out for a battle that hasn't begun.
    food->SetValue(4.7f);
    // From here the food counts: starting at 4, the whole levels 4, 6, 1, 6, 4 rise by 2 and 5,
    // the expected 7.
    LevelWorld::IsGameInProgress().Value(true);
    for (const float amount : {4.9f, 6.2f, 1.0f, 6.5f, 4.7f})
        food->SetValue(amount);
    LevelWorld::IsGameInProgress().Value(false);
    // A completed video and a skipped ad count one each, hence 2.
    AGame::Service<IAds>()->OnRewardedVideoCompletedSignal().Dispatch("somewhere", New<NamedAdInfo>());
    AGame::Service<SkipitsManager>()->OnAdSkipped().Dispatch();
}

// Defines an asset that builds on "quests/kinds/" plus the kind, with the given fields laid over
// it. The fields are pasted in as raw JSON members, such as "AmountToPlay": 9, without braces of
// their own.
Ref<AQuestDefinition> DefineKind(const std::string& kind, const std::string& fields) {
    Assets::Define("test/" + kind, R"({"$base": "quests/kinds/)" + kind + R"(", "UniqueID": "test", )" + fields + "}");
    return Assets::Load<AQuestDefinition>("test/" + kind);
}

TEST(QuestKinds, EachCountsItsOwnEventsWhileItListensAndKeepsItsKeysInTheSave) {
    // The coin and food targets rest on the rates of a freshly booted game: 2 kills ask for 132
    // coins, a duration of 9 for 11 food.
    const struct {
        std::string kind, fields, title, progress, type, target;
    } cases[] = {
        {"artefacts", R"("AmountToSummon": 9)", "Find 9 artefacts", "6/9", "SummonArtefactsQuest", R"("toS":9)"},
        {"battles", R"("AmountToPlay": 9)", "Fight 9 battles", "3/9", "PlayGamesQuest", R"("toP":9)"},
        {"coins", R"("AmountToKill": 2)", "Win 132 coins in battle", "60/132", "EarnCoinsQuest", R"("toE":132)"},
        {"dungeons", R"("AmountToEnter": 9)", "Fight 9 dungeon battles", "1/9", "EnterDungeonQuest", R"("toE":9)"},
        {"enemies", R"("AmountToKill": 4)", "Defeat 4 enemies", "4/4", "KillEnemiesQuest", R"("toK":4)"},
        {"food", R"("ExpectedDuration": 9)", "Produce 11 food", "7/11", "ProduceFoodQuest", R"("toK":11)"},
        {"skills", R"("AmountToUpgrade": 9)", "Gain 9 skill levels", "1/9", "UpgradeSkillsQuest", R"("toUp":9)"},
        {"units", R"("AmountToSpawn": 9)", "Send 9x Clubber", "1/9", "SpawnUnitTypeQuest", R"("toS":9,"uType":0)"},
        {"upgrades", R"("AmountToUpgrade": 9)", "Buy 9 food or gate upgrades", "4/9", "PerformUpgradeQuest",
         R"("toU":9)"},
        {"videos", R"("AmountToWatch": 9)", "Watch 9 videos", "2/9", "Entities.WatchAdQuestInstance", R"("toW":9)"}};
    BootedGame game;
    // The mix leaves the food at 4.7 too, so each case starts from the same level.
    Assets::Load<FloatVariable>("battle/variables/food")->SetValue(4.7f);
    JsonSerializer& serializer = JsonNetDataStorageUtils::GetJsonSerializer();

    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.kind);
        const QuestRef quest = DefineKind(expected.kind, expected.fields)->CreateInstance();
        EXPECT_EQ(quest->GetLocalizedTitle(), expected.title);
        quest->RegisterListeners();
        DoSomeOfEverything();
        quest->UnRegisterListeners();
        // Must go unheard: a battle quest that still listened would show 6/9 below.
        DoSomeOfEverything();
        EXPECT_EQ(quest->GetProgressText(), expected.progress);

        const std::string saved = serializer.Serialize(quest);
        EXPECT_THAT(saved, HasSubstr(R"("$type":")" + expected.type));
        EXPECT_THAT(saved, HasSubstr(expected.target));
        // No list has these definitions, so they come back as ones that have left the game.
        const QuestRef orphan = serializer.Deserialize<QuestRef>(saved);
        // Without a definition the listeners must still come and go, and the saved count and
        // target must be enough for the progress text.
        orphan->RegisterListeners();
        orphan->UnRegisterListeners();
        EXPECT_EQ(orphan->GetProgressText(), expected.progress);
        EXPECT_FALSE(orphan.As<IBaseQuestInstance>()->QuestGraphic());
    }
    // The ten orphans all miss the same definition, but the error is expected once.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'test' not found")));
}

TEST(QuestKinds, TheThirdUnitIsAskedForOnlyWhileUnlockedAndTargetsStayInRange) {
    BootedGame game;
    const auto heavies = DefineKind("units", R"("UnitType": "Unit3")");
    EXPECT_FALSE(heavies->EvaluateAvailabilityCondition());
    CurrentCampaign().IsUnit3Unlocked(true);
    EXPECT_TRUE(heavies->EvaluateAvailabilityCondition());

    // A duration of 0 means a target of 0, so the quest is done from the start and its progress is
    // 1.
    const QuestRef nothingToDo = DefineKind("food", R"("ExpectedDuration": 0)")->CreateInstance();
    EXPECT_TRUE(nothingToDo->IsClaimable());
    EXPECT_EQ(nothingToDo->CurrentProgress(), 1);
    // The product is past the int range and is held at 2147483647, which the text shortens to
    // 2.14B.
    const QuestRef huge = DefineKind("coins", R"("AmountToKill": 2000000000)")->CreateInstance();
    EXPECT_EQ(huge->GetProgressText(), "0/2.14B");
    EXPECT_EQ(huge->GetLocalizedTitle(), "Win 2.14B coins in battle");
}

TEST(QuestKinds, AClaimPaysOnceAndARefusedOneChangesNothing) {
    BootedGame game;
    const auto quest = DefineKind("enemies", R"("AmountToKill": 1)")->CreateInstance().As<ACountingQuestInstance>();
    const Ref<IRewardInstance> emptyReward = quest->Reward();
    int claims = 0;
    quest->RewardClaimedSignal().AddListener([&claims] { ++claims; });
    const int gems = Gems();

    quest->Reward(ParseReward("5g"));
    // Refused, since no enemy has fallen yet.
    quest->ClaimQuestRewards();
    quest->SetQuestComplete();
    // This reward is refused as a whole: the 5 gems in it aren't paid, the claim signal stays
    // silent and the quest can still be claimed.
    quest->Reward(ParseReward("[5g item]"));
    quest->ClaimQuestRewards();
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Unable to claim")));
    EXPECT_TRUE(quest->IsClaimable() && quest->IsNew());
    EXPECT_EQ(std::pair(claims, Gems()), std::pair(0, gems));

    quest->Reward(ParseReward("5g"));
    quest->ClaimQuestRewards();
    // The repeat must pay nothing: one claim and 5 gems in all.
    quest->ClaimQuestRewards();
    EXPECT_TRUE(quest->IsClaimed() && !quest->IsNew());
    EXPECT_EQ(std::pair(claims, Gems()), std::pair(1, gems + 5));

    // A finished claim must hold even if the reward is changed back afterwards.
    quest->Reward(emptyReward);
    quest->ClaimQuestRewards();
    EXPECT_TRUE(quest->IsClaimed());
}

} // namespace
} // namespace Entities
