/*
 * Plays through parts of the game and reads the journal afterwards, to check which events were
 * told to which service and in what order. JournalledEvents narrows the journal to the wanted
 * names and turns each line into one text, which the matchers then compare. One test covers a
 * battle, an upgrade, a quest and a purchase; the other claims three tiers of an achievement.
 */
#include "engine/base/Strings.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "game/battle/world/LevelWorld.h"
#include "game/progression/quests/IBaseQuestInstance.h"
#include "standins/Journal.h"
#include "testing/GameState.h"
#include "testing/ShopVisit.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

// Of the events with these names, "SERVICE NAME VALUES".
std::vector<std::string> JournalledEvents(const std::vector<std::string>& names) {
    std::vector<std::string> events;
    for (const JsonValue& line : StandIns::Journal()) {
        const JsonValue& arguments = line["arguments"];
        // The type is checked before the name is read, since other calls may have no name. Events
        // that weren't asked for are dropped, so they can occur in between without failing a test.
        if (!arguments["name"].IsString() || std::ranges::count(names, arguments["name"].AsString()) == 0) continue;
        // A claimed quest, for example, becomes "analytics quest_claimed" followed by a space and
        // its arguments as JSON.
        events.push_back(Strings::Join(
            " ", std::vector{line["service"].AsString(), arguments["name"].AsString(), arguments.ToString()}));
    }
    return events;
}

TEST(JournalOfASession, TellsOfTheBattleTheQuestAndThePurchaseInTheirOrder) {
    ShopVisit game(ShopVisit::BronzeAge);
    game.TapAndWait("Play");
    Defeat(*game.ComponentOf<LevelWorld>("MainScreen"), Teams::Enemy);
    game.TapAndWait("NoThanks");
    game.CloseWindows();

    // Enough for the food upgrade, whose event below tells a price of 66.
    SetCoins(1000);
    game.TapAndWait("UpgradesTab");
    game.TapAndWait("Food/Buy");
    game.TapAndWait("BattleTab");
    game.TapAndWait("QuestStrip");

    game.Enter();
    game.BuyFromStore("Gems1");

    // The service and the name must open the text, while the value may stand anywhere in it. A
    // value that spans several keys, such as type, currency and price, also fixes their order.
    const auto event = [](const char* name, const char* value) { return AllOf(StartsWith(name), HasSubstr(value)); };
    // ElementsAre wants exactly these nine events in this order, so a repeated one fails too. The
    // first upgrade appears twice because both analytics and attribution are told of it, and the
    // attribution line of the purchase must not mention a receipt.
    EXPECT_THAT(JournalledEvents({"battle_started", "battle_ended", "upgrade_bought", "first_time_upgrade_bought",
                                  "quest_claimed", "__iap__", "purchase_completed", "offer_purchase_completed"}),
                ElementsAre(event("analytics battle_started", R"("enemy_evolution_age":0)"),
                            event("analytics battle_ended", R"("result":1)"),
                            event("analytics upgrade_bought", R"("type":"Food","currency":"coins","price":66)"),
                            event("analytics first_time_upgrade_bought", R"("value":1)"),
                            event("attribution first_time_upgrade_bought", R"("value":1)"),
                            event("analytics quest_claimed", R"("quest_id":"menu-01-upgrades")"),
                            AllOf(event("attribution __iap__", R"("pk":"gems_1","is_revenue_event":true,"r":0.69)"),
                                  Not(HasSubstr("receipt"))),
                            event("analytics purchase_completed", R"("product_id":"gems_1")"),
                            event("analytics offer_purchase_completed", R"("offer_id":"gems-1")")));
}

TEST(JournalOfASession, TellsWhatEachTierOfAnAchievementPaid) {
    ShopVisit game(ShopVisit::BronzeAge);
    const QuestRef quest =
        Assets::Load<AQuestCategoryDefinition>("quests/categories/achievements")->GetCurrentQuests()[0];
    const auto achievement = quest.As<IBaseQuestInstance>();
    // Completed once, before the loop. Each claim then pays the next tier: 10 gems, then 20, then
    // 50.
    achievement->SetQuestComplete();
    for (int tier = 0; tier < 3; ++tier)
        achievement->ClaimQuestRewards(nullptr);
    game.RunFrames(2);
    EXPECT_THAT(JournalledEvents({"quest_claimed"}),
                ElementsAre(HasSubstr(R"("gems_gained":10)"), HasSubstr(R"("gems_gained":20)"),
                            HasSubstr(R"("gems_gained":50)")));
}

} // namespace
} // namespace Entities
