/*
 * Checks the advert rules at two levels. PlaceWithRules runs the manager alone, with the rules of
 * one place written as JSON, while Battles plays whole battles in the real game from a chosen
 * number of games played. Cool-downs are crossed by moving the clock instead of waiting. The tests
 * that start a second session also show what outlives the first.
 */
#include "engine/base/Clock.h"
#include "framework/ads/IAds.h"
#include "framework/ads/banner/AdvertsGlobalData.h"
#include "framework/data/logic/ICondition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/shop/adverts/placements/MonetizationConfigData.h"
#include "game/shop/adverts/placements/MonetizationManager.h"
#include "game/shop/adverts/placements/MonetizationSO.h"
#include "testing/GameState.h"
#include "testing/ShopVisit.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// The manager alone, with one place that has these rules.
struct PlaceWithRules : TestGame {
    explicit PlaceWithRules(const std::string& rules) {
        // The rules have to be defined before the manager is loaded and started, or it would not
        // find them.
        Assets::Define("adverts/placements",
                       R"({"$type": "AdPlacementsConfigData", "Entries": [{"PlacementID": "menu", )" + rules + "}]}");
        LoadGlobalData(*this, {"global/currencies"});
        manager = Instantiate(Assets::Load<MonetizationManager>("services/monetization"));
        // Gives the new manager frames in which to start before a test asks it anything.
        RunFrames();
    }
    bool IsOpen() const { return manager->CanShowAdPlacement("menu"); }

    Ref<MonetizationManager> manager;
};

TEST(AdPlacements, APlaceFollowsItsOwnRules) {
    // A chance of -1 stands for no draw at all, 1 and 0 are the draws with a certain result.
    // Adverts haven't been removed in this game, so HasRemoveAdsCondition is false and closes the
    // place in either role.
    const std::pair<const char*, bool> cases[] = {
        {R"("ChanceToShow": -1)", true},
        {R"("ChanceToShow": 1)", true},
        {R"("ChanceToShow": 0)", false},
        {R"("UnlockCondition": {"$type": "HasRemoveAdsCondition"})", false},
        {R"("ShowCondition": {"$type": "HasRemoveAdsCondition"})", false},
    };
    for (const auto& [rules, isOpen] : cases) {
        const PlaceWithRules game(rules);
        EXPECT_EQ(game.IsOpen(), isOpen) << rules;
        // A place without an entry stays open whatever the rules of the listed one are.
        EXPECT_TRUE(game.manager->CanShowAdPlacement("elsewhere")) << rules;
    }
}

TEST(AdPlacements, EachUseIsFollowedByItsCooldownAndTheLastByARest) {
    PlaceWithRules game(R"("MaxUseStreak": 3, "UsageCooldownInSeconds": 60)");
    // From here on time moves only by Advance, so the seconds below are exact.
    Clock::StopAt(DateTime(2025, 1, 1));
    for (int use = 1; use <= 3; ++use) {
        EXPECT_TRUE(game.IsOpen());
        game.manager->RecordAdPlacementUse("menu");
        // The 60th second still belongs to the cool-down, and the 61st is the first one outside
        // it.
        Clock::Advance(TimeSpan::FromSeconds(60));
        EXPECT_FALSE(game.IsOpen());
        Clock::Advance(TimeSpan::FromSeconds(1));
    }
    // The 60 seconds after the third use are over, just as they were before uses 2 and 3, yet the
    // place stays closed.
    EXPECT_FALSE(game.IsOpen());

    // The streak is read back in a new session, so it must have been saved and not merely
    // remembered by the manager.
    game.Reboot();
    LoadGlobalData(game, {"global/currencies"});
    const auto saved = Assets::Load<MonetizationDataVariable>("adverts/placement-uses")->GetValue();
    EXPECT_TRUE(saved->GetAdPlacementData("menu").IsMaxStreakReached());
    saved->ResetAllUseStreak();
    EXPECT_FALSE(saved->GetAdPlacementData("menu").IsMaxStreakReached());
}

TEST(MonetizationConditions, CompareOnlyWhatCanBeRead) {
    const auto holds = [](const std::string& condition) {
        // Each call defines its rules under an id of its own, test/rules-1, test/rules-2 and so
        // on, so that none gets the asset of an earlier call.
        static int count = 0;
        const std::string id = Format("test/rules-{0}", ++count);
        Assets::Define(id,
                       R"({"$type": "MonetizationConfigData", "CanShowRewardedAd": {"$type": ")" + condition + "}}");
        return Assets::Load<MonetizationConfigData>(id)->CanShowRewardedAd->Evaluate();
    };
    // Starts with the quote that closes the type's name, and holds adds the closing braces. The
    // pieces only make valid JSON together.
    const std::string atLeast0 = R"(", "ActivationVal": 0)";
    // No MonetizationManager is created here, so there is nobody to ask for the seconds. Any
    // readable count from 0 up would pass the limit of 0, so a false answer means that there was
    // no value, not that it was too small.
    TestGame empty;
    EXPECT_TRUE(holds("NumberOfSessionsCondition" + atLeast0));
    for (const char* unreadable : {"SecondsFromSessionStart", "SecondsFromMatchStart", "TotalPlaytimeStart"})
        EXPECT_FALSE(holds(unreadable + ("Condition" + atLeast0)));
}

// The real game, in which battles end at once.
struct Battles : ShopVisit {
    explicit Battles(int played) : ShopVisit(BronzeAge) {
        CurrentCampaign().GamesPlayedCount(played);
        RunSeconds(0.2); // The banner may have lifted the navigation bar.
    }

    void Lose() { Fight(Teams::Player); }
    void Win() { Fight(Teams::Enemy); }
    // The team passed in is the one that is defeated. The fight starts from the main screen, hence
    // the closing of windows first, and ends when the window after the battle has been dismissed.
    void Fight(int loser) {
        CloseWindows();
        Tap("Play");
        const auto world = ComponentOf<LevelWorld>("LevelWorld");
        world->LevelWallet()->AddCurrency(world->CoinsCurrency(), 40);
        Defeat(*world, loser);
        WaitFor(loser == Teams::Player ? "AfterLevelWindow/Defeat" : "AfterLevelWindow/Victory");
        RunSeconds(0.8);
        // That window has either a NoThanks button or only Collect, so the one that is there gets
        // tapped.
        TapAndWait(Find("NoThanks") ? "NoThanks" : "Collect", 1);
    }
    bool IsBannerUp() const {
        const bool isUp = bool(Find("AdvertBanner"));
        // Each question also checks that the layout reserves space exactly when the banner exists.
        EXPECT_EQ(AdvertsGlobalData::Instance()->ReserveSpaceForBanner(), isUp);
        return isUp;
    }
    bool HasInterstitial() const { return bool(Find("TrailerWindow")); }
};

TEST(Monetization, AdvertsComeUninvitedFromBattle25AndInterstitialsTenMinutesApart) {
    Battles game(5);
    game.Lose();
    EXPECT_EQ(ShopVisit::Balance("tickets"), 3);
    // From 22 games played, the first battle brings no advert and the second brings both kinds.
    // The tickets stay at 3, as the first package is given only once.
    CurrentCampaign().GamesPlayedCount(22);
    game.Lose();
    EXPECT_EQ(ShopVisit::Balance("tickets"), 3);
    EXPECT_FALSE(game.IsBannerUp() || game.HasInterstitial());

    game.Lose();
    EXPECT_TRUE(game.HasInterstitial());
    game.CloseWindows();
    EXPECT_TRUE(game.IsBannerUp());
    // This battle ends well within the ten minutes, so only the clock's jump below makes the next
    // interstitial possible.
    game.Lose();
    EXPECT_FALSE(game.HasInterstitial());
    Clock::Advance(TimeSpan::FromMinutes(10));
    game.Lose();
    EXPECT_TRUE(game.HasInterstitial());
}

TEST(Monetization, NoCoinsFlyAcrossTheWindowOfTheFirstTickets) {
    Battles game(5);
    game.Lose();
    ASSERT_TRUE(game.Find("ClaimWindow"));
    // The coins are granted already, but the display lags behind while the claim window is open.
    // It catches up after closing, since that is when the window has the claim's visuals played.
    EXPECT_LT(CoinPocket().DisplayValue(), Coins());
    game.CloseWindows();
    EXPECT_TRUE(game.RunUntil([] { return CoinPocket().DisplayValue() == Coins(); }));
}

TEST(Monetization, AnInterstitialWaitsForTheNextBattleIfTheGameAsksToBeRated) {
    Battles game(5);
    game.Lose(); // It ends with the first tickets.
    constexpr int SteamAge = 4;
    CurrentCampaign().CurrentPlayerAgeIndex(SteamAge);
    CurrentCampaign().GamesPlayedCount(24);
    // The rating window comes after this victory and takes the interstitial's turn. The advert
    // isn't lost: the defeat that follows shows it.
    game.Win();
    EXPECT_TRUE(game.Find("RatingWindow"));
    EXPECT_FALSE(game.HasInterstitial());
    game.Lose();
    EXPECT_TRUE(game.HasInterstitial());
}

TEST(Monetization, NoOfferFollowsAnInterstitial) {
    Battles game(5);
    game.Lose();
    CurrentCampaign().GamesPlayedCount(24); // An offer would be due too.
    game.Lose();
    ASSERT_TRUE(game.HasInterstitial());
    // The two seconds leave time for an offer to open, so that the empty list means something.
    game.TapAndWait("TrailerWindow/Close", 2);
    EXPECT_TRUE(AGame::Service<WindowManager>()->OpenedWindows().empty());
}

TEST(Monetization, RemovingAdvertsHoldsFromThatMomentOn) {
    {
        // The inner scope ends this game before the next session boots, which therefore knows of
        // the purchase only from what was kept.
        Battles game(24);
        EXPECT_TRUE(game.IsBannerUp());
        game.Enter();
        game.BuyFromStore("NoAdverts");
        EXPECT_FALSE(game.IsBannerUp());
        game.Leave();
        game.Lose();
        EXPECT_FALSE(game.IsBannerUp() || game.HasInterstitial());
    }
    const BootedGame nextSession;
    EXPECT_FALSE(nextSession.Find("AdvertBanner"));
    EXPECT_TRUE(AGame::Service<IAds>()->HasRemoveAds());
    // Videos that the player asks for remain available after the purchase.
    EXPECT_TRUE(AGame::Service<IAds>()->IsRewardedVideoReady());
}

} // namespace
} // namespace Entities
