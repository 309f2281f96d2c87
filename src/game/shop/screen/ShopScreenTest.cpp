/*
 * Plays through the shop as a user would, and checks screens, scrolling, balances and labels. Most
 * tests start a ShopVisit at some age, enter the shop, tap things and read the scene; the last one
 * puts single offers on an OfferStall instead. The helpers at the top turn the scene into short
 * strings, so that an expectation can name a section or a balance. Settings that are read at
 * startup, such as remote data and asset definitions, have to be in place before the game runs.
 */
#include "engine/base/Clock.h"
#include "engine/canvas/RectTransform.h"
#include "engine/device/Files.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/heroequip/gear/BaseHeroEquipRarityDefinition.h"
#include "framework/heroequip/gear/EquipmentRarityRewardPreset.h"
#include "framework/offers/providers/OfferDefinitionsTranslator.h"
#include "framework/persistence/remote/RemoteConfig.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/generators/RollTableDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/common/views/ViewExtensions.h"
#include "game/shop/offers/model/IOffer.h"
#include "game/shop/screen/ShopOpenContext.h"
#include "game/shop/screen/ShopPanelController.h"
#include "game/shop/view/OfferDisplay.h"
#include "testing/Gestures.h"
#include "testing/OfferStall.h"
#include "testing/ShopVisit.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Gives an empty string when there is no current screen, so a comparison fails cleanly and doesn't
// throw.
std::string ShownScreen() {
    return AGame::Service<ScreenManager>()->CurrentScreenID().value_or("");
}

void OpenShopAt(ShopSection section) {
    AGame::Service<ViewExtensions>()->OpenShopWindow(New<ShopOpenSectionContext>(section));
}

// The first part of the panel that lies wholly below the awning.
std::string TopOfPanel(ShopVisit& game) {
    // Screen points grow upwards, so a heading below the ledge has the smaller y.
    const float ledge = ScreenPointOf(*game.WaitFor("ShopPanel/Ledge")).y;
    // The order has to be that of the panel from top to bottom, as the first match is returned.
    // These are names of scene objects, which can differ from those in ShopSection: DailyShop is
    // "Deals" here.
    for (const char* section : {"Packs", "Chests", "Deals", "Coins", "Gems", "Tickets"})
        if (ScreenPointOf(*game.WaitFor(Format("{0}Section/Shelves/Heading", section))).y < ledge) return section;
    return "the end";
}

// Counts the buttons in the upper currency bar from 0, where 0 leads to the coins and 1 to the
// gems. An index past the last one throws.
Ref<Button> PlusOf(ShopVisit& game, int counter) {
    return game.WaitFor("CurrencyBar/Upper")->GetComponentsInChildren<Button>().at(counter);
}

// Treats a counter as flashing when its text isn't white at this moment, so it has to be called
// while the colour still differs.
std::vector<std::string> FlashingBalances(ShopVisit& game) {
    std::vector<std::string> balances;
    for (const Ref<Text>& text : game.WaitFor("CurrencyBar/Upper")->GetComponentsInChildren<Text>())
        if (text->GetColor() != Color::White()) balances.push_back(text->Content());
    return balances;
}

TEST(ShopScreen, OpensWithTheBronzeAgeButNeitherInABattleNorBehindAWindow) {
    ShopVisit game(ShopVisit::StoneAge);
    EXPECT_FALSE(game.Find("PlusPlace/Plus"));
    game.Enter();
    OpenShopAt(ShopSection::Gems);
    // The wait gives a wrongly accepted request time to change the screen before the check.
    game.RunSeconds(0.5);
    EXPECT_EQ(ShownScreen(), "main");

    // The age changes in the running game, so the next lines also prove that the unlocking reaches
    // the view without a restart.
    CurrentCampaign().CurrentPlayerAgeIndex(ShopVisit::BronzeAge);
    EXPECT_TRUE(game.Find("PlusPlace/Plus"));
    game.Enter();
    EXPECT_EQ(ShownScreen(), "shop");
    // The shop is open at this age, but not all of its goods are on show yet.
    EXPECT_FALSE(game.Find("WoodenChest") || game.Find("GoldenPass"));
    game.TapAndWait("Settings");
    EXPECT_FALSE(game.Find("PlusPlace/Plus"));
    game.CloseWindows();
    EXPECT_TRUE(game.Find("PlusPlace/Plus"));

    // Leaves the shop, so that the battle starts from the main screen. Its ID stays "main" during
    // the battle, which is why the last check expects that name.
    PressBackKey(game);
    game.RunSeconds(0.5);
    game.TapAndWait("Play");
    OpenShopAt(ShopSection::Gems);
    game.RunSeconds(0.5);
    EXPECT_EQ(ShownScreen(), "main");
}

TEST(ShopScreen, APlusLeadsToItsSectionAndTheTabToTheTop) {
    ShopVisit game(ShopVisit::CastleAge);
    Tap(game, *PlusOf(game, 1));
    // Long enough for both the change of screen and the animated glide to end.
    game.RunSeconds(1);
    EXPECT_EQ(TopOfPanel(game), "Gems");

    const auto panel = AGame::Service<ViewExtensions>()->ShopPanelController();
    Tap(game, *PlusOf(game, 0));
    // The shop is already showing, so the tap must scroll the panel without queueing another
    // screen.
    EXPECT_FALSE(AGame::Service<ScreenManager>()->NextScreenDefinition());
    game.RunSeconds(0.5);
    EXPECT_EQ(TopOfPanel(game), "Coins");
    // This context makes the panel jump at once, so the position is checked without running any
    // time in between.
    AGame::Service<ViewExtensions>()->OpenShopWindow(New<ShopOpenRewardTypeContext>());
    EXPECT_EQ(TopOfPanel(game), "Packs");

    // A finger that comes down on a pack, which scrolls sideways, still moves the panel.
    const Vector2 onThePack = ScreenPointOf(*game.WaitFor("Packs/List"));
    Drag(game, onThePack, onThePack + Vector2(0, 300));
    Release(game);
    EXPECT_NE(TopOfPanel(game), "Packs");

    // The panel was left scrolled away from the top. Coming back through the tab has to reset it,
    // and the same panel object must still be in use.
    game.Leave();
    game.Enter();
    EXPECT_EQ(TopOfPanel(game), "Packs");
    EXPECT_EQ(AGame::Service<ViewExtensions>()->ShopPanelController(), panel);
}

TEST(ShopScreen, ComesBackWithANewPanelWhenScreensAreNotKept) {
    // Set before the visit begins, so that it holds from the first screen on.
    ScreenManager::PreloadUserTurnedOn(false);
    ShopVisit game(ShopVisit::CastleAge);
    game.Enter();
    game.Leave();
    // The panel went away with its screen. The request that follows therefore has to scroll a
    // panel that is created on the way in.
    EXPECT_FALSE(AGame::Service<ViewExtensions>()->ShopPanelController());
    OpenShopAt(ShopSection::DailyShop);
    game.RunSeconds(1);
    EXPECT_EQ(TopOfPanel(game), "Deals");
}

TEST(ShopScreen, ThePanelFitsAnotherParentAndGoesBack) {
    ShopVisit game(ShopVisit::BronzeAge);
    game.Enter();
    const auto panel = AGame::Service<ViewExtensions>()->ShopPanelController();
    const auto rect = panel->GetComponent<RectTransform>(), safe = game.ComponentOf<RectTransform>("Canvas/Safe");
    // Noted before the move, as the release has to bring back exactly this size.
    const Vector2 size = rect->Size();
    panel->AssignTo(*safe);
    EXPECT_EQ(rect->Size(), safe->Size());
    panel->Release();
    EXPECT_EQ(rect->Size(), size);

    // Registering a second time and asking for a currency's shop are both answered with an error.
    // The matcher below fixes their number and order.
    AGame::Service<ViewExtensions>()->RegisterShopView(panel);
    EXPECT_FALSE(AGame::Service<ViewExtensions>()->TryOpenShopWindowForCurrency(nullptr, true));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("already is ShopView"), HasSubstr("NOT implemented")));
}

TEST(ShopScreen, RemoteDataOpensTheShopAndSwitchesSectionsOff) {
    // The null requirement opens the shop even in the earliest age. Coins is listed twice and its
    // first entry switches it off; "gems" differs in case from the real name, so the gems stay.
    // The file is written before the visit, which loads it at the start.
    Files::Write(FileRemoteConfig::FilePath(), R"({"Values": {"shop": {"unlockCond": null, "shopSections": [
        {"sectionName": "Coins", "isUnlocked": false}, {"sectionName": "Coins", "isUnlocked": true},
        {"sectionName": "DailyShop", "isUnlocked": false}, {"sectionName": "gems", "isUnlocked": false}]}}})");
    ShopVisit game(ShopVisit::StoneAge);
    game.Enter();
    EXPECT_FALSE(game.Find("Coins1") || game.Find("Deal1"));
    EXPECT_TRUE(game.Find("Gems1") && game.Find("NoPacks"));
}

TEST(OpenShopButtons, LeadWhereTheirCurrencyIsSoldOrSayWhyNot) {
    // Gives the members of a component without the braces, since press joins them to the button
    // reference that it writes itself.
    const auto byOffer = [](const char* offer) {
        return Format(R"("$type": "OpenShopByOfferButton", "OfferDefinition": "offers/{0}",
                         "CurrencyShopContextTranslator": "test/links")",
                      offer);
    };
    const std::string fixed = R"("$type": "OpenShopWindowButton",
        "ShopOpenContext": {"$type": "ShopOpenSectionContext", "SectionToScrollTo": "Chests"})";
    for (const bool hasStore : {true, false}) {
        ShopVisit game(ShopVisit::CastleAge, [&] {
            // The buttons read the defines when they are created, so the replacement has to be
            // defined before they are built.
            if (!hasStore)
                Assets::Define("global/defines",
                               R"({"$type": "GlobalRuntimeDefines", "CurrentDefines": ["REMOVE_IAPS"]})");
            // Two links share one currency on purpose. The first leads to the daily shop and the
            // second to the top, so landing on "Deals" proves that the first one wins.
            Assets::Define("test/links", R"({"$type": "CurrencyShopContextTranslator", "CurrencyShopLinks": [
                {"CurrencyDefinition": "currencies/gems",
                 "ShopOpenContext": {"$type": "ShopOpenSectionContext", "SectionToScrollTo": "DailyShop"}},
                {"CurrencyDefinition": "currencies/gems", "ShopOpenContext": {"$type": "ShopOpenSectionContext"}}]})");
        });
        const auto press = [&](const std::string& members) {
            const auto button =
                game.Build(R"({"template": "ui/kit/button", "components": [{"Button": "#", )" + members + "}]}");
            // Fires the click directly, so the built button needs no reachable place on the
            // screen.
            button->GetComponent<Button>()->OnClick().Invoke();
            game.RunSeconds(0.6);
            return TopOfPanel(game);
        };
        game.Enter();
        // Without store purchases no handler is attached, and the panel rests at "Packs", where
        // entering the shop has put it.
        EXPECT_EQ(press(byOffer("chests/iron")), hasStore ? "Deals" : "Packs");
        EXPECT_EQ(press(fixed), "Chests");
        if (!hasStore) continue;
        // This offer has no price in a currency, so the click logs an error and moves nothing:
        // "Chests" is left over from the press before. The order of the presses therefore matters.
        EXPECT_EQ(press(byOffer("gems/1")), "Chests");
        EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("OfferDefinition.Price is null")));
    }
}

TEST(ShopGoods, EveryOfferCanBeGrantedAndEveryProductIsInTheStore) {
    ShopVisit game(ShopVisit::PowderAge);
    for (const OfferProviderRef& provider : OfferDefinitionsTranslator::Instance()->Definitions()) {
        // Names the offer in a failure, which the shared loop body would otherwise hide.
        SCOPED_TRACE(provider->OfferID());
        const auto offer = provider->GetCurrentBaseOffer().As<IOffer>();
        Ref<IRewardInstance> reward;
        // An offer that can't generate a reward now is passed over, and its product isn't checked
        // either.
        if (!offer->TryGenerateReward(Simplify::Yes, nullptr, reward)) continue;
        EXPECT_TRUE(AGame::Service<IGlobalRewardClaimer>()->CanBeFullyClaimed(reward));
        // An offer of another pricing type isn't looked up in the store.
        if (offer->PricingType() == PricingType::RealCurrency)
            EXPECT_TRUE(AGame::Service<IPurchasingManager>()->GetProduct(offer->ProductID().ID()));
    }
}

TEST(ShopGoods, TheChestsTellTheirRealChances) {
    ShopVisit game(ShopVisit::CastleAge);
    game.Enter();
    for (const auto& [kind, card] : {std::pair{"wooden", "Wooden"}, {"iron", "Iron"}, {"royal", "Royal"}}) {
        const auto table = Assets::Load<RollTableDefinition>(Format("chests/tables/{0}-gear", kind));
        std::string chances;
        // The index keeps the records in step with the probabilities, so both have to be in the
        // same order.
        for (std::size_t index = 0; const float chance : table->CalculateProbabilities()) {
            const auto gear = table->Records()[index++]->RewardPreset().As<EquipmentRarityRewardPreset>();
            // Rounds to whole percent with halves away from zero: a chance of 0.125 becomes 12.5
            // and is written as 13%.
            chances += Format("{0}|{1}%|", gear->Rarity()->UniqueID(), std::lround(chance * 100));
        }
        const std::string lines = OfferStall::WordsOn(game.WaitFor(Format("{0}Chest/Lines", card)));
        // The text on the card is lowered, so the rarity IDs have to be in lower case already. The
        // bar added at the end closes the last entry, and whatever the card says after the chances
        // is ignored.
        EXPECT_THAT(Strings::ToLower(lines) + "|", testing::StartsWith(chances));
    }
}

TEST(ShopGoods, GemsAreDoubledOnceAndBuyCoinsAndChests) {
    ShopVisit game(ShopVisit::CastleAge);
    game.Enter();
    game.BuyFromStore("Gems1");
    // One purchase is worth 80 gems, as the second one shows by going from 160 to 240. The first
    // brought 160, which is twice that.
    EXPECT_EQ(game.Balance("gems"), 160);
    EXPECT_FALSE(game.Find("Gems1/Tags/FirstPurchase/NeverBought"));
    game.BuyFromStore("Gems1");
    EXPECT_EQ(game.Balance("gems"), 240);

    game.TapCard("Coins1");
    EXPECT_EQ(game.Balance("coins"), 1155);
    game.TapCard("RoyalChest");
    // Read after both taps, so the 40 gems gone since 240 are those of the coins and the royal
    // chest together. The iron chest then takes 80 more, from 200 to 120.
    EXPECT_EQ(game.Balance("gems"), 200);
    EXPECT_THAT(FlashingBalances(game), ElementsAre("200"));
    game.TapCard("IronChest");
    EXPECT_EQ(game.Balance("gems"), 120);
    EXPECT_TRUE(game.Find("ClaimWindow"));
}

TEST(ShopGoods, WhatIsSoldOnceSaysSoOrLeaves) {
    ShopVisit game(ShopVisit::PowderAge);
    game.Enter();
    game.BuyFromStore("FasterBattles");
    // What is bought once can stay on its shelf with another label, as here, or take its shelves
    // away, as the pass does below.
    EXPECT_EQ(game.TextOf("FasterBattles/Buy"), "Yours");
    game.BuyFromStore("GoldenPass");
    EXPECT_FALSE(game.Find("PassSection/Shelves"));
}

TEST(ShopGoods, TheWoodenChestTakesAKeyAsSoonAsOneHasGrownBack) {
    ShopVisit game(ShopVisit::CastleAge);
    // Set before entering, so that the wooden chest starts with a single key and one dot.
    game.Balance("keys", 1);
    game.Enter();
    EXPECT_EQ(game.Dots("wooden-chest"), 1);
    game.TapCard("WoodenChest");
    game.CloseWindows();
    // With the only key spent, the button changes from the price in keys to another way of getting
    // the chest, and the dot goes out.
    EXPECT_EQ(game.TextOf("WoodenChest/Buy"), "Free");
    EXPECT_EQ(game.Dots("wooden-chest"), 0);

    // Moves the clock far enough for a key to grow back; the half second after it lets the open
    // shop notice without being entered again.
    Clock::Advance(TimeSpan::FromMinutes(31));
    game.RunSeconds(0.5);
    EXPECT_EQ(game.TextOf("WoodenChest/Buy"), "1");
    EXPECT_EQ(game.Dots("wooden-chest"), 1);
}

TEST(DiamondsDoubleOfferListener, PromisesAndGrantsASecondRewardForTheFirstPurchaseOnly) {
    using namespace OfferJson;
    // The heap costs a gem and brings 50 coins, while the other offer is free and brings a gem.
    // The second one is thus both the source of the gems and a foreign purchase that the listener
    // has to ignore.
    OfferStall stall(
        {{"heap", Offer(Costing(1, "gems"), Bundle(50, "coins"))}, {"other", Offer(Free, Bundle(1, "gems"))}});
    stall.Balance("gems", 0);
    stall.Balance("coins", 0);
    const auto card = stall.Show(R"({"template": "ui/offers/heap-card",
        "components": [{"$type": "OfferController", "Display": "#.", "OfferDefinition": "test/offers/heap"},
                       {"$type": "ToggleStagel", "OnStagel": "#Twice"},
                       {"$type": "DiamondsDoubleOfferListener", "OfferDisplay": "#.", "Toggle": "#.",
                        "CurrencyDisplay": "#Twice"}],
        "children": [{"template": "ui/kit/label", "name": "Twice",
                      "components": [{"$type": "CurrencyDisplay", "ValueText": "#."}]}]})");
    // Holds the button of this very card, because the other offer is shown on the same template
    // and has a button of that name as well.
    const Ref<SceneObject> price(&card->GetTransform().Find("Buy")->GetObject());
    // With 0 gems this tap can't pay. The badge must outlast it, and also the two purchases of the
    // other offer, which leave 2 gems.
    stall.Tap(price);
    const auto other = stall.ShowCard("heap-card", "other");
    stall.Tap(other);
    stall.Tap(other);
    other->SetActive(false);
    EXPECT_EQ(stall.TextOf("Twice"), "50");

    stall.Tap(price);
    // The first purchase pays 50 coins and the listener adds 50 more.
    EXPECT_EQ(stall.Balance("coins"), 100);
    // Hiding and showing runs OnShow again, which now finds the offer purchased and keeps the
    // badge off.
    card->SetActive(false);
    card->SetActive(true);
    EXPECT_FALSE(stall.Find("Twice"));
    stall.RunFrames();
    stall.Tap(price);
    // The second gem buys the heap once more, now for a plain 50 on top of 100.
    EXPECT_EQ(stall.Balance("coins"), 150);
}

} // namespace
} // namespace Entities
