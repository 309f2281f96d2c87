/*
 * Plays the daily shop through simulated visits and checks cards, balances, badges and logged
 * errors. Where time matters, the clock is stopped and moved by hand. Ending one ShopVisit and
 * creating another stands for a restart, with the saved deals carried over. The helpers turn the
 * current deals into strings that can be compared, or define a shop with chosen offers.
 */
#include "engine/base/Clock.h"
#include "engine/canvas/Image.h"
#include "engine/device/Files.h"
#include "engine/graphics/Sprite.h"
#include "framework/persistence/remote/RemoteConfig.h"
#include "game/shop/daily/DailyShopManager.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "testing/OfferStall.h"
#include "testing/ShopVisit.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

DailyShopManager& DailyShop() {
    return *AGame::Service<DailyShopManager>();
}

std::string DealIDs() {
    std::string ids;
    // Each ID is followed by a space, or by "! " if the deal isn't available. The last one keeps
    // its space too, so a single available deal reads "deal-tickets ".
    for (const Ref<OfferInstance>& deal : DailyShop().CurrentOffers())
        ids += deal->OfferID() + (deal->IsAvailable() ? " " : "! ");
    return ids;
}

// All the words and pictures on the cards.
std::string LooksOfDeals(ShopVisit& game) {
    const Ref<SceneObject> cards = game.WaitFor("Shelves/Deals");
    std::string looks = OfferStall::WordsOn(cards);
    for (const Ref<Image>& image : cards->GetComponentsInChildren<Image>())
        if (image->GetSprite()) looks += " " + image->GetSprite()->Name();
    return looks;
}

// Gives each of these offers a track of its own.
std::function<void()> DealsOf(std::vector<std::string> offers) {
    // The offers are captured by value, because the function runs after DealsOf has returned, and
    // may run for more than one visit.
    return [=] {
        std::string tracks;
        // A table with a single record leaves the draw no choice, so the deals are known in
        // advance. Each track starts with a comma, and substr(1) below drops the first: ",{a},{b}"
        // becomes "{a},{b}". The list of offers must not be empty, as substr(1) throws on an empty
        // string.
        for (const std::string& offer : offers)
            tracks += R"(,{"OfferRollTable": {"Records": [{"Offer": "offers/deals/)" + offer + R"("}]}})";
        Assets::Define("shop/daily-deals",
                       R"({"$type": "DailyShopDefinition", "RefreshTime": "1.00:00:00", "Tracks": [)" +
                           tracks.substr(1) + "]}");
    };
}

TEST(DailyDeals, AreDrawnOnceAtMidnightAndAtTheFirstStartAfterIt) {
    Clock::StopAt(DateTime(2030, 5, 1, 23, 59, 0));
    {
        ShopVisit game(ShopVisit::CastleAge);
        // Together with the opposite check after midnight, this shows that the set of deals has
        // really changed.
        EXPECT_THAT(DealIDs(), testing::Not(HasSubstr("gear")));
        EXPECT_EQ(game.Dots("deals"), 1);
        game.Enter();
        EXPECT_EQ(game.Dots("deals"), 0);
        game.TapCard("Deal1");
        game.CloseWindows();

        // The local variable goes before the game does, while the service still holds the
        // listener, so the counter is shared instead of captured by reference.
        const auto draws = std::make_shared<int>();
        DailyShop().OffersRefreshed().AddListener([draws] { ++*draws; });
        // Now it is 23:59:59, one second before the boundary, and the bought deal must still be
        // there.
        Clock::Advance(TimeSpan::FromSeconds(59));
        game.RunSeconds(0.3);
        EXPECT_EQ(game.TextOf("Deal1/Buy"), "Yours");
        Clock::Advance(TimeSpan::FromSeconds(1));
        game.RunSeconds(0.5);
        EXPECT_EQ(*draws, 1);
        EXPECT_EQ(game.TextOf("Deal1/Buy"), "Free");
        EXPECT_THAT(DealIDs(), HasSubstr("gear"));
        // The deals are on screen during the draw, so they count as seen right away.
        EXPECT_EQ(game.Dots("deals"), 0);

        // The timer is still running here, so the refresh makes it expire first. That expiry must
        // not draw as well, hence 2 and not 3.
        DailyShop().RefreshOffers();
        game.RunSeconds(0.5);
        EXPECT_EQ(*draws, 2);
        game.TapCard("Deal1");
    }
    // The boundary passes while no game runs. The first deal was bought just before, so an ID with
    // "!" would show that the old deals were kept.
    Clock::Advance(TimeSpan::FromHours(24));
    ShopVisit nextDay(ShopVisit::CastleAge);
    EXPECT_THAT(DealIDs(), testing::Not(HasSubstr("!")));
    EXPECT_EQ(nextDay.Dots("deals"), 1);
}

TEST(DailyDeals, KeepTheirRewardsOverARestartAndAreSoldOnce) {
    Clock::StopAt(DateTime(2030, 5, 1, 12, 0, 0));
    const auto deals = DealsOf({"free-gems", "video-keys", "few-blueprints", "rare-artefact", "rare-gear"});
    std::string shown;
    {
        ShopVisit game(ShopVisit::CastleAge, deals);
        game.Enter();
        game.TapCard("Deal1");
        // The second tap must not claim the reward again, which the balance below would show.
        game.TapCard("Deal1");
        EXPECT_EQ(game.Balance("gems"), 10);
        game.TapCard("Deal2", 7);
        game.CloseWindows();
        EXPECT_EQ(game.Balance("keys"), 6);
        EXPECT_EQ(game.TextOf("Deal2/Buy"), "Yours");
        shown = LooksOfDeals(game);
    }
    ShopVisit game(ShopVisit::CastleAge, deals);
    EXPECT_EQ(game.Dots("deals"), 0);
    game.Enter();
    EXPECT_EQ(LooksOfDeals(game), shown);
    // The gems are set to the sum of the prices, 235, and must end at exactly 0. The first deal
    // was claimed before the restart, so tapping it again must cost nothing.
    game.Balance("gems", 25 + 70 + 140);
    for (const char* card : {"Deal1", "Deal3", "Deal4", "Deal5"}) {
        game.TapCard(card);
        game.CloseWindows();
        EXPECT_EQ(game.TextOf(Format("{0}/Buy", card)), "Yours");
    }
    EXPECT_EQ(game.Balance("gems"), 0);
    // Five tracks give five deals, so the sixth card has none.
    EXPECT_EQ(game.TextOf("Deal6/Buy"), "Unavailable");
}

TEST(DailyDeals, ADealWhoseOfferHasLeftTheGameIsUnavailable) {
    Clock::StopAt(DateTime(2030, 5, 1, 12, 0, 0));
    { ShopVisit before(ShopVisit::BronzeAge, DealsOf({"free-gems", "free-runes"})); }
    // The first visit only saves its deals. The second then defines the offer under a new ID, so
    // the saved one no longer leads to an offer, while the other deal stays on sale.
    ShopVisit game(ShopVisit::BronzeAge, [] {
        Assets::Define("offers/deals/free-gems", R"({"$base": "offers/deals/free-runes", "UniqueID": "renamed"})");
    });
    game.Enter();
    game.TapCard("Deal1");
    EXPECT_EQ(game.TextOf("Deal1/Buy") + " " + game.TextOf("Deal2/Buy"), "Unavailable Free");
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'deal-free-gems' not found")));
    EXPECT_EQ(game.Balance("gems"), 0);
}

TEST(DailyDeals, BadRemoteDataIsLoggedAndLeavesTheOtherDeals) {
    // Three faults at once: a refresh time of zero, a track without a table, and a track whose
    // offers name an unknown reward. Only the tickets can be drawn.
    Files::Write(FileRemoteConfig::FilePath(), R"({"Values": {"daily_deals": {"DailyDealsRefreshTime": "00:00:00",
        "DailyDealsTracks": [{}, {"OfferRollTable": "deals-tickets"}, {"OfferRollTable": "deals-runes"}]},
        "offers": {"deal-few-runes": {"Reward": "moon-runes"}, "deal-many-runes": {"Reward": "moon-runes"}}}})");
    ShopVisit game(ShopVisit::BronzeAge);
    EXPECT_EQ(DealIDs(), "deal-tickets ");
    // The order matters to ElementsAre: the timer is restarted before the draw, so the refresh
    // time is reported before the lack of offers. Two failed tracks give one such message.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'moon-runes' not found"), HasSubstr("positive refresh time"),
                                               HasSubstr("No Offers generated")));
}

} // namespace
} // namespace Entities
