/*
 * Walks through the shop's pack section as a player would, and checks card titles, the mark for
 * new packs, the badge count and what can be bought. Each test starts its own visit at a given
 * age. The first test ends one session by closing a scope, so that a second one has to read the
 * seen packs from the save.
 */
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/packs/ChapterPacksManager.h"
#include "testing/GameState.h"
#include "testing/ShopVisit.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(ChapterPacks, TheNewestIsShownAndCountsAsSeenOnceItsCardHasGone) {
    {
        ShopVisit game(ShopVisit::PowderAge);
        EXPECT_EQ(game.Dots("packs"), 3);
        game.Enter();
        EXPECT_EQ(game.TextOf("Packs/List/Content/Pack/Title"), "Powder Age Pack");
        EXPECT_TRUE(game.Find("Unseen/New"));
        game.Leave();
        EXPECT_EQ(game.Dots("packs"), 2);
        game.Enter();
        EXPECT_FALSE(game.Find("Unseen/New"));
        game.TapAndWait("Packs/Previous");
        EXPECT_EQ(game.TextOf("Packs/List/Content/Pack/Title"), "Castle Age Pack");
        game.Leave();
    }
    // Powder Age and Castle Age were both shown and left in the first session, so one of the three
    // packs is still unseen.
    ShopVisit nextSession(ShopVisit::PowderAge);
    EXPECT_EQ(nextSession.Dots("packs"), 1);
}

TEST(ChapterPacks, ABoughtPackCountsAsSeenThoughItsCardGoesOnToAnother) {
    ShopVisit game(ShopVisit::PowderAge);
    game.Enter();
    game.TapAndWait("Packs/Previous");
    game.BuyFromStore("Packs/List/Content/Pack/PackButton");
    EXPECT_EQ(game.TextOf("Packs/List/Content/Pack/Title"), "Powder Age Pack");
    // This is the ID of the pack titled Castle Age, which was just bought. The change of offer on
    // the card has to mark it, as the shop was not left.
    EXPECT_TRUE(AGame::Service<ChapterPacksManager>()->HaveSeenOffer("pack-medieval"));
}

TEST(ChapterPacks, APackIsSoldOnceInEachTimelineAndSoIsTheStarterPack) {
    ShopVisit game(ShopVisit::BronzeAge);
    game.Enter();
    game.BuyFromStore("Packs/List/Content/Pack/PackButton");
    game.BuyFromStore("StarterPack/PackButton");
    EXPECT_EQ(game.Balance("gems"), 450);
    EXPECT_TRUE(game.Find("NoPacks"));
    EXPECT_FALSE(game.Find("Packs/Next") || game.Find("StarterPack"));

    // Setting the ages directly brings the campaign to where it can travel on, without playing the
    // battles.
    GameplayPreset& campaign = CurrentCampaign();
    campaign.CurrentPlayerAgeIndex(5);
    campaign.CurrentUnlockedEnemyAgeIndex(6);
    UnlockUpgrades();
    for (const char* button : {"UpgradesTab", "Banner/Pulse/Open", "Travel/Go"})
        game.TapAndWait(button);
    game.RunSeconds(2);
    game.CloseWindows();
    game.Enter();
    // The new timeline has brought the starter pack back at once, while the packs wait for the
    // player's age to rise again.
    EXPECT_TRUE(game.Find("NoPacks") && game.Find("StarterPack"));

    campaign.CurrentPlayerAgeIndex(ShopVisit::BronzeAge);
    game.RunFrames(2);
    EXPECT_EQ(game.TextOf("Packs/List/Content/Pack/Title"), "Bronze Age Pack");
    // The pack is for sale again, but its seen mark has outlived the timeline, so it does not
    // count on the badge.
    EXPECT_EQ(game.Dots("packs"), 0);
}

} // namespace
} // namespace Entities
