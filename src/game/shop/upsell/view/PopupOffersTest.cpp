/*
 * Plays the pop-up offers through the real menu, shop and store, and checks both the windows on
 * screen and the reports on the event bus. A test begins with Start, which also collects the
 * reports, then moves the battle count, the age or the clock to bring a pop-up about. Reports of
 * display and of result go into one list, so their order is checked as well.
 */
#include "engine/base/Clock.h"
#include "engine/widgets/Button.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/upsell/UpsellEvents.h"
#include "testing/Gestures.h"
#include "testing/ShopVisit.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;

// The real game in the Bronze Age, with the pop-ups' reports written down.
struct PopupOffers : testing::Test {
    void Start(const std::function<void()>& defineAssets = {}) {
        game.emplace(ShopVisit::BronzeAge, defineAssets);
        // The listeners are added after the game is made, since the bus is asked of the running
        // game.
        const auto bus = AGame::GlobalEventAggregator();
        bus->Register<EventUpsellOfferDisplayed>([this](auto event) { reports.push_back(event.OfferIds); });
        bus->Register<EventUpsellOfferResult>([this](auto event) { reports.push_back(event.Result); });
    }

    // Gives the title of the pop-up that greets the player, if one does.
    std::string ReturnToMenuAfter(int battles) {
        game->TapAndWait("ShopTab");
        // This sets the total and adds nothing to it, so the same number twice means no battle in
        // between.
        CurrentCampaign().GamesPlayedCount(battles);
        game->TapAndWait("BattleTab", 1);
        return Title();
    }
    // An empty title says that there is no poster, which may also be so with another kind of
    // window open. Tests that need no window at all ask IsAnyWindowOpen too.
    std::string Title() { return game->Find("Poster") ? game->TextOf("Poster/Ribbon/Title") : ""; }
    static bool IsAnyWindowOpen() { return !AGame::Service<WindowManager>()->OpenedWindows().empty(); }

    // Has the menu offer two of the season's small offers together, in that view.
    static void DefinePair(const std::string& view) {
        Assets::Define("test/view", R"({"rect": {}, "components": [{"$type": "RowLayout"}, )" + view + "]}");
        Assets::Define("test/pair", R"({"$type": "OfferUpsellDefinition", "UniqueID": "pair", "PlacementType": "InGame",
            "UpsellingRecordController": "test/view", "OffersSelector": {
              "$type": "RandomUpsellOfferSelector", "SimultaneousOffers": 2, "UpsellOfferEntries": [
                "offers/seasons/harvest-moon/gift", {"Offer": "offers/seasons/frost-fair/gift", "Weight": 0}]}})");
        // One battle is enough under this configuration, which is why the tests that use it call
        // ReturnToMenuAfter(1).
        Assets::Define("upsell/config",
                       R"({"$type": "UpsellingDataConfig", "TriggerOffers": [{"Definition": "test/pair"}],
            "ConditionToDisplay": {"$type": "GamesPlayedRequirement", "RequiredValue": 1}})");
    }

    // Declared before the game and so destroyed after it: a report sent while the game is torn
    // down still has a list to go to.
    std::vector<std::string> reports;
    std::optional<ShopVisit> game;
};

TEST_F(PopupOffers, NothingNags) {
    Start();
    EXPECT_EQ(ReturnToMenuAfter(11), "");
    EXPECT_EQ(ReturnToMenuAfter(12), "Starter Pack");
    game->TapAndWait("UpsellWindow/SafeArea/Frame/Close", 1);
    EXPECT_THAT(reports, ElementsAre(R"(["starter-pack"])", R"({"starter-pack" = false})"));

    // A new age brings a pack, but not so soon.
    CurrentCampaign().CurrentPlayerAgeIndex(ShopVisit::CastleAge);
    EXPECT_EQ(ReturnToMenuAfter(13), "");
    CurrentCampaign().CurrentPlayerAgeIndex(ShopVisit::BronzeAge);

    Clock::Advance(TimeSpan::FromDays(1));
    // The wait since the last pop-up has to outlast a restart.
    game->Reboot();
    EXPECT_EQ(ReturnToMenuAfter(60), "");

    // Now both packs are due, and twenty battles later the season's offers would be too.
    Clock::Advance(TimeSpan::FromDays(5));
    CurrentCampaign().CurrentPlayerAgeIndex(ShopVisit::PowderAge);
    EXPECT_EQ(ReturnToMenuAfter(70), "Powder Age Pack");
    PressBackKey(*game);
    game->RunSeconds(1);
    EXPECT_FALSE(IsAnyWindowOpen());
    // A pop-up was closed just now, so neither the starter pack nor the season's window may follow
    // yet, whatever the battle count.
    EXPECT_EQ(ReturnToMenuAfter(90), "");
    EXPECT_FALSE(IsAnyWindowOpen());

    Clock::Advance(TimeSpan::FromDays(1));
    // The starter pack was closed unbought, so it comes back once the wait is over.
    EXPECT_EQ(ReturnToMenuAfter(90), "Starter Pack");
}

TEST_F(PopupOffers, TheTileLeadsToEachPackInTurnAndThenToTheSeason) {
    Start();
    for (const char* title : {"Starter Pack", "Bronze Age Pack"}) {
        const int gems = ShopVisit::Balance("gems");
        game->TapAndWait("PackTile");
        EXPECT_EQ(Title(), title);
        game->TapAndWait("PosterButton", 0.7);
        game->TapAndWait("StoreSheet/Accept", 1);
        EXPECT_GT(ShopVisit::Balance("gems"), gems);
        // The pack was the one offer in the window, so buying it closes the window without a tap
        // on Close.
        EXPECT_FALSE(game->Find("UpsellWindow"));
        game->CloseWindows();
    }
    // Both packs are bought, so the tile has no record left with something to sell.
    EXPECT_FALSE(game->Find("PackTile"));
    EXPECT_THAT(reports, ElementsAre(R"(["starter-pack"])", R"({"starter-pack" = true})", R"(["pack-bronze"])",
                                     R"({"pack-bronze" = true})"));

    CurrentCampaign().CurrentPlayerAgeIndex(ShopVisit::PowderAge);
    game->Enter();
    game->TapCard("SeasonShelf/First");
    game->CloseWindows();
    game->Leave();
    game->TapAndWait("SeasonTile");
    // The first offer was taken from the shelf in the shop, and the window behind the tile has to
    // show that.
    EXPECT_EQ(game->TextOf("SeasonOffersWindow/First/Buy"), "Yours");
}

TEST_F(PopupOffers, AWindowOfTwoOffersClosesWithTheSecond) {
    Start([] {
        DefinePair(R"({"$type": "DynamicUpsellingRecordController", "OfferParent": "#",
                       "OfferDisplay": "ui/offers/heap-card"})");
    });
    ReturnToMenuAfter(1);
    // Both cards are copies of one template and share this path. The bought one is switched off,
    // so the same path leads to the other card further down.
    game->TapAndWait("UpsellWindow/Heap", 2);
    PressBackKey(*game);
    game->RunSeconds(1);
    // One card is still active, so the first purchase must not end the pop-up.
    ASSERT_TRUE(game->Find("UpsellWindow"));
    game->TapAndWait("UpsellWindow/Heap");
    EXPECT_THAT(reports,
                ElementsAre(R"(["harvest-gift","frost-gift"])", R"({"harvest-gift" = true,"frost-gift" = true})"));
}

TEST_F(PopupOffers, AWindowWithoutACardClosesByItself) {
    // The view names no OfferControllers, so no offer finds a template and the list of cards is
    // empty when it is shown.
    Start([] { DefinePair(R"({"$type": "DefinedUpsellRecordController", "OfferParent": "#"})"); });
    ReturnToMenuAfter(1);
    EXPECT_FALSE(IsAnyWindowOpen());
    // The window did open for a moment: one report is of its display, the other of its result.
    EXPECT_EQ(reports.size(), 2);
}

TEST_F(PopupOffers, AWindowForAnOfferThatIsGoneNeverOpens) {
    Start();
    // The age pack has nothing to sell in this age, so PrepareToOpenWindow turns the record away
    // before it makes a view.
    CurrentCampaign().CurrentPlayerAgeIndex(ShopVisit::StoneAge);
    Assets::Define("test/button", R"({"rect": {}, "components": [{"$type": "OpenWindowButton",
        "WindowDefinition": "windows/upsell",
        "Context": {"$type": "UpsellRecord", "Definition": "upsell/popups/age-pack"}}]})");
    Instantiate(Assets::Load<Button>("test/button"))->OnClick().Invoke();
    game->RunSeconds(0.5);
    EXPECT_FALSE(IsAnyWindowOpen());
    // Without a view there is no report of a display and, at closing, none of a result.
    EXPECT_TRUE(reports.empty());
}

} // namespace
} // namespace Entities
