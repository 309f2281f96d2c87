/*
 * Tests the older offers from their JSON definitions up to a granted purchase. AddOlderOffers
 * builds a manager over three generators, and AddBundleListener builds a purchase listener whose
 * products use the currency resolver. The OlderOffersTest cases run in a bare TestGame, where the
 * claimer and the window manager are missing until a test adds them. The OlderOffersInTheGame
 * cases run in a BootedGame that provides both, so they can check balances and windows.
 */
#include "engine/reflection/Describe.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/offers/older/BaseOfferManager.h"
#include "framework/offers/older/OfferGenerators.h"
#include "framework/purchasing/resolvers/PurchaseListener.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"
#include "testing/FakePurchasingManager.h"
#include "testing/GameState.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv::OlderOffers {
namespace {

using testing::ElementsAre;
using testing::EndsWith;

// The raw strings break off inside quoted JSON values: Gives(100) yields the path
// "currencies/gems" and the value 100.
std::string Gives(int amount, const std::string& currency = "gems") {
    return R"({"$type": "CurrencyIntRewardDefinition", "CurrencyDefinition": "currencies/)" + currency +
           R"(", "Value": )" + ToText(amount) + "}";
}

// Takes entries already joined by commas. Nested calls push an amount below the direct entries of
// the outer reward.
std::string Several(const std::string& entries) {
    return R"({"$type": "MultiRewardDefinition", "RewardDefinitions": [)" + entries + "]}";
}

// The reward is inserted as raw JSON, so "null" makes an offer without one.
std::string StoreOffer(const std::string& id, const std::string& reward) {
    return R"({"$type": "IAPOfferDefinition", "OfferID": ")" + id + R"(", "RewardDefinition": )" + reward + "}";
}

// Each such offer costs 7 coins, the price that the tests look for later.
std::string Exchange(const std::string& id, const std::string& reward) {
    return R"({"$type": "VirtualCurrencyOfferDefinition", "Price": "7 coins", "OfferID": ")" + id +
           R"(", "RewardDefinition": )" + reward + "}";
}

Ref<ICurrencyAmount> Need(int amount, const char* currency = "gems") {
    return New<CurrencyAmount<int>>(std::string_view(currency), amount);
}

std::vector<std::string> IDsOf(const OfferList& offers) {
    std::vector<std::string> ids;
    for (const auto& offer : offers)
        ids.push_back(offer->OfferID());
    return ids;
}

// Keeps the context its window was opened with, so that a test can inspect what was handed over.
struct ContextWitness : BaseWindowController {
    void PrepareToOpenWindow(const Any& given) override { context = given; }
    Any context;
};
// The pane's JSON names this type in "$type", so it has to be registered.
REGISTER_TYPE(ContextWitness);

// The order of the generators matters, as a lookup returns the first match among them.
Ref<BaseOfferManager> AddOlderOffers(TestGame& game) {
    Assets::Define("test/pane", R"({"name": "Witness", "rect": {}, "components": [{"$type": "ContextWitness"}]})");
    Assets::Define("test/witness",
                   R"({"$type": "WindowDefinition", "ID": "witness", "TembrelReference": "test/pane"})");
    // "deep" hides 9000 gems two lists down, where the search must not find them. The offer with
    // an empty ID makes a lookup of "" a real test, as there is something it could wrongly match.
    Assets::Define("test/store", R"({"$type": "IAPOfferGenerator", "RealCurrencyOffers": [)" +
                                     StoreOffer("gems_1", Gives(100)) + "," + StoreOffer("large", Gives(500)) + "," +
                                     StoreOffer("deep", Several(Several(Gives(9000)))) + "," + StoreOffer("", "null") +
                                     "]}");
    // "twin" exists in both lists with different amounts, 150 and 20, which shows which list has
    // answered. "medium" has coins first, so the search must go past an entry of another currency
    // to reach the gems.
    Assets::Define("test/both", R"({"$type": "BasicOfferGenerator", "RealCurrencyOffers": [)" +
                                    StoreOffer("twin", Gives(150)) + R"(], "VirtualCurrencyOffers": [)" +
                                    Exchange("medium", Several(Gives(1, "coins") + "," + Gives(150))) + "," +
                                    Exchange("twin", Gives(20)) + "]}");
    // "late" offers the same 150 gems as "medium" but in a later generator, so it should lose the
    // tie.
    Assets::Define("test/exchange", R"({"$type": "VirtualCurrencyOfferGenerator", "VirtualCurrencyOffers": [)" +
                                        Exchange("late", Gives(150)) + "]}");
    const Ref<SceneObject> root = game.Build(R"({"components": [{"$type": "BaseOfferManager",
        "SingleOfferWindow": "test/witness",
        "OfferGenerators": ["test/store", "test/both", "test/exchange"],
        "CurrencyOfferGenerators": ["test/store", "test/both", "test/exchange"]}]})");
    return root->GetComponent<BaseOfferManager>();
}

// It also listens to a product that no offer knows.
Ref<PurchaseListener> AddBundleListener(TestGame& game, const std::string& resolverSettings) {
    // The settings follow a comma in the JSON, so they must hold at least one field.
    Assets::Define("test/resolver", R"({"$type": "GlobalCurrencyRewardResolver", )" + resolverSettings + "}");
    const Ref<SceneObject> root = game.Build(R"({"components": [{"$type": "PurchaseListener", "PurchaseDefinitions": [
        {"ProductID": "gems_1", "RewardResolver": "test/resolver"},
        {"ProductID": "unknown", "RewardResolver": "test/resolver"}]}]})");
    return root->GetComponent<PurchaseListener>();
}

PurchaseProcessingResult Report(PurchaseListener& listener, const std::string& productID) {
    const auto product = New<StoreProduct>();
    product->ID = productID;
    return listener.ProcessPurchase(product);
}

class OlderOffersTest : public testing::Test {
protected:
    // The currencies are loaded first because the offers refer to them.
    OlderOffersTest() {
        LoadGlobalData(game, {"global/currencies"});
        offers = AddOlderOffers(game);
    }

    // Declared before the offers, so it is created first and destroyed after the reference to the
    // manager is released.
    TestGame game;
    Ref<BaseOfferManager> offers;
};

TEST_F(OlderOffersTest, EachLookupFindsTheFirstOfItsKind) {
    // "twin" is in both lists of the second generator, and the store's offer goes first. The
    // lookup by kind in the next line reaches the other one.
    EXPECT_TRUE(offers->GetOffer("twin").Is<IAPOfferDefinition>());
    EXPECT_EQ(offers->GetVirtualCurrencyOffer("twin")->GetPrice()->GetValue<int>(), 7);
    EXPECT_TRUE(offers->GetOffer("late"));
    EXPECT_FALSE(offers->GetRealCurrencyOffer("late"));
    EXPECT_FALSE(offers->GetVirtualCurrencyOffer("large"));
    EXPECT_FALSE(offers->GetOffer(""));
}

TEST_F(OlderOffersTest, TheClosestOfferIsTheSmallestThatCoversOrElseTheLargest) {
    // The gem amounts that can be found are 20, 100, 150 and 500. A need of 5 gives the 20 of
    // "twin", 120 gives a 150, and 151 gives 500. Nothing covers 600, so the largest is taken,
    // which is "large" and not the nested 9000 of "deep".
    const std::pair<int, const char*> cases[] = {{5, "twin"},     {100, "gems_1"}, {120, "medium"},
                                                 {150, "medium"}, {151, "large"},  {600, "large"}};
    for (const auto& [needed, id] : cases)
        EXPECT_EQ(offers->TryGetCurrencyOffer(Need(needed))->OfferID(), id) << needed;
    // The store's "twin" comes first with 150, then "medium". The other "twin" gives only 20 and
    // is left out.
    EXPECT_THAT(IDsOf(offers->GetOfferGenerator<BasicOfferGenerator>()->GetOffersForCurrency(Need(150))),
                ElementsAre("twin", "medium"));
}

TEST_F(OlderOffersTest, AnInstanceIsClaimedWithItsRewardAndSurvivesASave) {
    const auto instance = offers->GetOffer("late")->CreateOfferInstance().As<VirtualCurrencyOfferInstance>();
    // The copy must be made before the claim. The asterisk in the printed reward marks a claimed
    // one, and its absence on the copy shows that the two do not share their claim state.
    const auto copy = instance->GetCopyAs<VirtualCurrencyOfferInstance>(CopyDepth::Deep);
    instance->IsClaimed(true);
    EXPECT_EQ(PrintReward(instance->RewardInstance()), "150g*");
    EXPECT_EQ(PrintReward(copy->RewardInstance()), "150g");
    EXPECT_EQ(copy->Price, instance->Price);
    EXPECT_FALSE(copy->RewardEquals(instance));

    auto& serializer = SaveSerializer::GlobalJsonSerializer();
    const Ref<IRewardInstance> plain = offers->GetOffer("large")->CreateOfferInstance();
    EXPECT_THAT(serializer.Serialize(plain),
                testing::StartsWith(R"({"$type":"OfferInstance","ID":"large","rewInst":)"));
    // Saved and loaded through the base reference type, so the concrete type has to be restored
    // from the saved data.
    const std::string saved = serializer.Serialize(Ref<IRewardInstance>(instance));
    const auto loaded = serializer.Deserialize<Ref<IRewardInstance>>(saved).As<VirtualCurrencyOfferInstance>();
    EXPECT_EQ(PrintReward(loaded->RewardInstance()), "150g*");
    EXPECT_EQ(loaded->Price->ToString(), "coins:7");
    // An empty object has no ID, which RequireID refuses.
    EXPECT_THROW(serializer.Deserialize<Ref<IAPOfferDefinition>>(std::string("{}")), JsonException);
}

// Each step supplies what the step before it lacked, so the next check in line is the one that
// refuses. Adding the services in another order would change the expected messages.
TEST_F(OlderOffersTest, APurchaseStaysPendingWhileAnythingIsMissing) {
    const auto purchasing = game.Add<FakePurchasingManager>();
    const auto listener = AddBundleListener(game, R"("OpenClaimWindow": true)");
    const auto expectRefusal = [&](const char* productID, const char* line) {
        purchasing->LogLines.clear();
        EXPECT_EQ(Report(*listener, productID), PurchaseProcessingResult::Pending);
        // Two lines are logged for each refusal; only the first is compared.
        EXPECT_THAT(purchasing->LogLines, ElementsAre(EndsWith(line), testing::_));
    };
    expectRefusal("unknown", "'unknown' - offer definition not found");
    expectRefusal("gems_1", "[GlobalCurrencyRewardResolver] IGlobalCurrencyClaimer is null");
    game.Add<GlobalCurrencyClaimer>();
    expectRefusal("gems_1", "'gems_1' WindowManager service is unavailable");
    // Removes the manager as a service only, since the fixture still holds a reference. It is
    // registered again at the end to restore the fixture's state.
    AGame::UnregisterService<IOfferManager>(offers);
    expectRefusal("gems_1", "'gems_1' - IOfferManager not found");
    AGame::RegisterService<IOfferManager>(offers);
}

TEST(OlderOffersInTheGame, APurchaseIsGrantedWholeOrNotAtAll) {
    BootedGame game;
    const auto offers = AddOlderOffers(game);
    const auto listener = AddBundleListener(game, R"("OpenClaimWindow": false)");
    // Balances are compared with this starting value, so the test does not depend on how many gems
    // the booted game begins with.
    const int start = Entities::Gems();
    EXPECT_EQ(Report(*listener, "gems_1"), PurchaseProcessingResult::Complete);
    // With the window switched off the claim is direct, and the shown balance follows at once.
    EXPECT_EQ(Entities::GemPocket().DisplayValue(), start + 100);

    // Five gems could be claimed, but the item beside them could not. The balance must therefore
    // stay at start + 100 and not reach start + 105.
    struct GemsAndAnItem : ARewardDefinition {
        Ref<IRewardInstance> GetRewardInstance() override { return ParseReward("[5g item]"); }
    };
    // Replaces the reward on the definition itself, so the next purchase of the same product
    // creates the new one.
    offers->GetOffer("gems_1")->RewardDefinition(New<GemsAndAnItem>());
    EXPECT_EQ(Report(*listener, "gems_1"), PurchaseProcessingResult::Pending);
    EXPECT_EQ(Entities::Gems(), start + 100);
    EXPECT_THAT(game.TakeErrors(), ElementsAre(EndsWith("'gems_1' - not fully claimable"), testing::_));
}

TEST(OlderOffersInTheGame, WindowsAreHandedTheOffersAndTheUpdates) {
    BootedGame game;
    const auto offers = AddOlderOffers(game);
    const auto windows = AGame::Service<WindowManager>();
    // Lets the game run for half a second so that the window can open, and takes the context out
    // before the windows are closed.
    const auto contextOfWindow = [&] {
        game.RunSeconds(0.5);
        const Any context = game.ComponentOf<ContextWitness>("Witness")->context;
        windows->CloseAllWindowsImmediately();
        return context;
    };
    EXPECT_FALSE(offers->DisplayOffer({Need(1, "keys")}));
    // No offer gives keys, so that need adds nothing to the list, while 400 gems are covered by
    // the 500 of "large". The assertion stops the test here if no window opens, as the next line
    // reads from it.
    ASSERT_TRUE(offers->DisplayOffer({Need(1, "keys"), Need(400)}));
    EXPECT_THAT(IDsOf(contextOfWindow().Get<OfferList>()), ElementsAre("large"));

    const int start = Entities::Gems();
    // Leaves OpenClaimWindow at its default of true, so that together with the definition the
    // claim goes into the window.
    const auto listener = AddBundleListener(game, R"("ClaimWindowDefinition": "test/witness")");
    EXPECT_EQ(Report(*listener, "gems_1"), PurchaseProcessingResult::Complete);
    EXPECT_EQ(Entities::Gems(), start + 100);
    // The gems are already owned, but the witness does not play the updates, so the shown balance
    // is still the old one. One currency was granted, hence the single update.
    EXPECT_EQ(Entities::GemPocket().DisplayValue(), start);
    EXPECT_EQ(contextOfWindow().Get<DisplayUpdates>().size(), 1u);
}

} // namespace
} // namespace Qorv::OlderOffers
