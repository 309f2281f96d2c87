/*
 * Runs the achievements in a booted game, from the events that raise their counts to the claims
 * that pay their tiers. The first two tests use the game's own category: one checks the counts
 * again in a second game, the other checks what fresh instances count at creation. The last two
 * look at single quests, one made from a test definition and one read from JSON whose definition
 * is missing.
 */
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/offers/model/PurchaseContext.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/progression/quests/achievements/BattleAchievements.h"
#include "game/progression/quests/achievements/CardAchievements.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/ScriptedReward.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::HasSubstr;
using testing::SizeIs;

template <class TEvent> void Raise(const TEvent& event) {
    AGame::GlobalEventAggregator()->Trigger(event);
}

// Returns the category's own list by reference, so the two calls in AchievementOf give iterators
// into the same list.
const QuestList& Achievements() {
    return Assets::Load<AQuestCategoryDefinition>("quests/categories/achievements")->GetCurrentQuests();
}

QuestRef AchievementOf(const std::string& id) {
    const auto found = std::ranges::find(Achievements(), "achievement-" + id,
                                         [](const QuestRef& quest) { return quest->Definition()->UniqueID(); });
    return found != Achievements().end() ? *found : nullptr;
}

int CountOf(const QuestRef& quest) {
    // Reads the shared base of the save data, so it serves the card achievements with their
    // InventorySaveData as well.
    return quest->BaseSaveData().As<AAchievementIntSaveData>()->CurrentValue();
}

template <class TDefinition> auto Card(const std::string& folder, const std::string& name) {
    const auto definition = Assets::Load<TDefinition>("inventory/items/" + folder + "/" + name);
    return definition->GenerateItemInstance(definition->ItemRarity(), 1);
}

// Raises an offer purchase at the location, then the store's result for the product twice, first
// as bought and then as failed.
void Buy(const std::string& location, const std::string& product) {
    AGame::Service<OfferManager>()->OfferPurchased().Dispatch(New<TestOffer>("something"),
                                                              New<PurchaseContext>(location));
    const auto item = New<StoreProduct>();
    item->ID = product;
    for (const bool isPurchased : {true, false})
        AGame::Service<IPurchasingManager>()->OnPurchaseResultEvent().Invoke(item, isPurchased, isPurchased,
                                                                             PurchaseFailureReason::Unknown);
}

TEST(Achievements, EachOfTheNineCountsItsOwnAndGoesOnAfterARestart) {
    const std::pair<std::string, int> expected[] = {{"battles", 2},   {"enemies", 5}, {"coins", 70},
                                                    {"artefacts", 2}, {"skills", 1},  {"dungeons", 1},
                                                    {"timelines", 1}, {"gems", 25},   {"purchases", 2}};
    {
        BootedGame game;
        ASSERT_THAT(Achievements(), SizeIs(std::size(expected)));
        for (int kills = 0; kills < 5; ++kills)
            Raise(UnitKilledEvent{});
        Raise(EarnedCoinsInLevelEvent{.Amount = 70});
        Raise(EventBattleStarted{});
        Raise(EventBattleStarted{});
        // The two starts before it make battles 2; this one has a DungeonId and counts for
        // dungeons alone.
        Raise(EventBattleStarted{.DungeonId = "cave"});
        // Flint comes twice but counts once, so three events make two artefacts; the two copies of
        // mend below make one skill.
        for (const char* name : {"flint", "bone-flute", "flint"})
            Raise(PassiveCardAddedEvent{.PassiveCard = Card<PassiveCardDefinition>("artefacts", name)});
        for (int copies = 0; copies < 2; ++copies)
            Raise(EventEquippedCardAcquired{.EquippedCard = Card<EquippedCardDefinition>("skills", "mend")});
        CurrentCampaign().CurrentTimelineIndex(1);
        const auto gems = Assets::Load<CurrencyDefinitionInt>("currencies/gems");
        const auto wallet = AGame::Service<ICurrencyManager>();
        // Of these two calls, only the 25 spent count for gems.
        wallet->AddCurrency(gems, 100);
        wallet->SpendCurrency(gems, 25);
        SetCoins(5);
        // The two calls raise two offers, two bought results and two failed ones, of which two in
        // all count as purchases.
        Buy("shop", "gems_1");
        Buy("nowhere", "season_frost");
        game.RunFrames(2);
    }
    // The first game has ended with its block, so the counts below come from its save.
    BootedGame game;
    for (const auto& [id, count] : expected)
        EXPECT_EQ(CountOf(AchievementOf(id)), count) << id;
    // One more purchase takes the count from 2 to 3, so the restored quest still listens.
    Buy("shop", "");
    EXPECT_EQ(CountOf(AchievementOf("purchases")), 3);
}

TEST(Achievements, WhatThePlayerHasAlreadyCountsToo) {
    BootedGame game;
    CurrentCampaign().CurrentTimelineIndex(3);
    for (const char* id : {"flint", "crown"})
        AGame::Service<IInventoryManager>()->TryAddItem(Card<PassiveCardDefinition>("artefacts", id));
    // Each instance is made after the changes above and has heard none of them, so its count comes
    // from its creation alone.
    for (const auto& [id, count] : {std::pair("timelines", 3), std::pair("artefacts", 2), std::pair("skills", 0)})
        EXPECT_EQ(CountOf(AchievementOf(id)->Definition()->CreateInstance()), count) << id;
}

TEST(Achievements, TiersAreClaimedInOrderAndOnlyWhenTheyArePaid) {
    BootedGame game;
    // The tiers at 1, 3 and 5 kills share one generator; each claim sets what it gives through
    // ScriptedReward::Text.
    Assets::Define("test/kills", R"({"$base": "quests/achievements/02-enemies", "Values": [1, 3, 5],
                                     "RewardGenerators": [{"$type": "ScriptedReward"}]})");
    const auto quest = Assets::Load<AQuestDefinition>("test/kills")->CreateInstance();
    const auto claims = quest.As<IBaseQuestInstance>();
    int payments = 0;
    quest->RewardClaimedSignal().AddListener([&] { ++payments; });
    // The quest was made outside a category, so the test registers its listeners itself.
    quest->RegisterListeners();
    const auto look = [&] {
        return Format("{0} {1} {2}", quest->GetLocalizedTitle(), quest->GetProgressText(),
                      quest->IsClaimable() ? "open" : "shut");
    };
    const auto claim = [&](const char* reward) {
        ScriptedReward::Text = reward;
        claims->ClaimQuestRewards(nullptr);
        return look();
    };

    // With no kills the first tier is not reached, so the claim returns before it pays.
    EXPECT_EQ(claim("5g"), "Defeat 1 enemies 0/1 shut");
    for (int kills = 0; kills < 4; ++kills)
        Raise(UnitKilledEvent{});
    // Four kills reach the tiers at 1 and 3, yet the text shows the first unclaimed one, with the
    // count capped at its goal.
    EXPECT_EQ(look(), "Defeat 1 enemies 1/1 open");
    EXPECT_EQ(quest->CurrentProgress(), 1);
    // This reward is not paid, so the tier stays open and no claim is signalled.
    EXPECT_EQ(claim("[5g item]"), "Defeat 1 enemies 1/1 open");
    EXPECT_EQ(payments, 0);
    // Once the tier at 1 is paid, the one at 3 is already waiting, and 4 kills are capped to 3/3.
    // The next claim leads to the tier at 5, which 4 kills do not open.
    EXPECT_EQ(claim("5g"), "Defeat 3 enemies 3/3 open");
    EXPECT_EQ(claim("5g"), "Defeat 5 enemies 4/5 shut");
    EXPECT_FLOAT_EQ(quest->CurrentProgress(), 0.8f);
    Raise(UnitKilledEvent{});
    // The last tier opens through IsCompleted, since GetCurrentIndex stays at 2 and so does the
    // number of claimed tiers. After this claim that number is 3, past the last index, and the
    // quest shuts.
    EXPECT_EQ(claim("5g"), "Defeat 5 enemies 5/5 shut");
    EXPECT_EQ(payments, 3);
    EXPECT_TRUE(quest->IsCompleted() && !quest->IsClaimed());
}

TEST(Achievements, OneWhoseDefinitionHasLeftTheGameCannotBeClaimed) {
    BootedGame game;
    // The count of 5 is beyond the only tier, at 1, so it is the missing definition that keeps the
    // quest from being claimed.
    const auto orphan = JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<QuestRef>(
        R"({"$type":"KillEnemiesAchievement","def":"gone","val":[1],"saveData":{"val":5}})");
    EXPECT_FALSE(orphan->IsClaimable());
    orphan.As<IBaseQuestInstance>()->ClaimQuestRewards(nullptr);
    // The tiers come from the save, so the text works without a definition: 5 is capped at 1.
    EXPECT_EQ(orphan->GetProgressText(), "1/1");
    EXPECT_THAT(game.TakeErrors(), SizeIs(1));
}

} // namespace
} // namespace Entities
