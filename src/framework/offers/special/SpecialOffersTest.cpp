/*
 * Plays special offers through a real manager, built from JSON with three offers and two timers,
 * on a clock that moves only when a test moves it. The tests follow an offer from its start over
 * shows, purchase, grant or expiry to the rest before the next one, and check what is saved and
 * what the views display. Most share the SpecialOffers fixture, whose offers unlock each other in
 * the order small, medium, large. The store is a fake that answers when told to.
 */
#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/offers/special/ASpecialOffersManager.h"
#include "framework/offers/special/SpecialOfferRewardPack.h"
#include "framework/offers/special/SpecialOffersConfig.h"
#include "framework/offers/special/view/ASpecialOfferRewardsDisplay.h"
#include "framework/offers/special/view/PriceFormat.h"
#include "framework/offers/special/view/SpecialOfferDisplay.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/view/windows/BaseWindowController.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"
#include "testing/VideoStall.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

class SavedSpecialOffers : public APersistentVariable<SpecialOffersSO> {};
REGISTER_TYPE(SavedSpecialOffers);

// A manager that takes its offers and delays from a config in the JSON, and keeps its history in a
// persistent variable. It also records the weights of the latest draw.
class ConfiguredSpecialOffers : public ASpecialOffersManager {
public:
    static void Describe(TypeBuilder<ConfiguredSpecialOffers>& type) {
        type.Base<ASpecialOffersManager>();
        type.Field("Config", &ConfiguredSpecialOffers::config);
    }

    Ref<ISpecialOffersSO> SpecialOffersSO() const override { return save->GetValue(); }

    // A new manager finds the data of the one before under this key, and AreSavedWithTheirReward
    // reads the entry by it.
    Ref<SavedSpecialOffers> save = CreatePersistent<SavedSpecialOffers>("specialOffers");
    SpecialOffersConfig config;
    std::vector<float> lastWeights;

protected:
    const std::vector<Ref<ISpecialOfferDefinition>>& SpecialOfferGenerators() const override {
        return config.SpecialOffersGenerators;
    }
    double MinDelayHours() const override { return config.SharedParameters.MinDelayHours; }
    double MinShowDelayHours() const override { return config.SharedParameters.MinShowDelayHours; }
    // The variable that holds the history is also what gets marked as changed.
    Ref<IDirtyFlag> RootSaveObject() const override { return save; }
    // The manager hands over its weights here, one for each offer in the order of the config,
    // which lets a test check a draw without depending on chance.
    void LogSpecialOffersData(const std::vector<float>& weights, const std::vector<float>&) override {
        lastWeights = weights;
    }
};
REGISTER_TYPE(ConfiguredSpecialOffers);

// Keeps only the ID of the pack it was given, which is enough to see whether a view has passed on
// the offer.
class OfferPreview : public ASpecialOfferRewardsDisplay {
public:
    void SetRewardPack(const Ref<ISpecialOfferRewardPack>& pack) override { shown = pack->OfferID(); }

    std::string shown;
};
REGISTER_SUBTYPE(OfferPreview, ASpecialOfferRewardsDisplay);

// An empty window, there only so that the manager has one to open.
class PlainPane : public BaseWindowController {};
REGISTER_TYPE(PlainPane);

// The JSON of an offer that lasts two hours and gives the passed number of gems. Doubled braces
// come out as single ones, while {0} and {1} take the ID and the gems. No discount is given, so it
// stays at the default of 75.
std::string Sells(const std::string& id, int gems) {
    return Format(R"({{"$type": "PackedSpecialOfferDefinition", "OfferID": "{0}", "OfferName": "shop/title",
        "HourDuration": 2, "RewardDefinition": {{"$type": "MultiRewardDefinition", "RewardDefinitions": [
            {{"$type": "CurrencyIntRewardDefinition", "CurrencyDefinition": "currencies/gems", "Value": {1}}}]}}}})",
                  id, gems);
}

// Three offers of two hours each. A new one may start an hour after the last show.
struct SpecialOffers : testing::Test {
    SpecialOffers() {
        // Noon on a stopped clock, so that times can be compared exactly.
        Clock::StopAt(DateTime(2030, 1, 7, 12));
        Assets::Define("test/pane", R"({"name": "Pane", "rect": {}, "components": [{"$type": "PlainPane"}]})");
        Assets::Define("test/window",
                       R"({"$type": "WindowDefinition", "ID": "pane", "TembrelReference": "test/pane"})");
        stall.Add<LocalTimerManager>();
        StartManager();
    }

    // Called again by RunOutWhileTheGameIsClosed to stand for a new start of the game.
    // MinShowDelayHours isn't set, so it keeps its default of 6.
    void StartManager() {
        offers = stall
                     .Build(R"({"components": [{"$type": "ConfiguredSpecialOffers", "SpecialOfferWindow": "test/window",
                         "SpecialOfferTimer": "#Time:BaseTimerController",
                         "SpecialOfferCooldownTimer": "#Cooldown:BaseTimerController",
                         "Config": {"SharedParameters": {"MinDelayHours": 1}, "SpecialOffersGenerators": [)" +
                            Sells("small", 10) + "," + Sells("medium", 50) + "," + Sells("large", 90) +
                            R"(]}}], "children": [
                         {"name": "Time", "components": [{"$type": "BaseTimerController", "TimerID": "offer"}]},
                         {"name": "Cooldown", "components": [{"$type": "BaseTimerController", "TimerID": "rest"}]}]})")
                     ->GetComponent<ConfiguredSpecialOffers>();
        stall.RunFrames(2);
    }

    // The clock jumps in one go, and the frames after it let timers and views react.
    void Pass(TimeSpan span) {
        Clock::Advance(span);
        stall.RunFrames(15);
    }
    bool IsCoolingDown() const { return offers->SpecialOfferCooldownTimer()->IsRunning(); }
    std::string Active() const { return offers->IsOfferActive() ? offers->GetActiveOffer()->OfferID() : "none"; }
    int Expired(const std::string& id) const { return offers->SpecialOffersSO()->GetNumTimesSpecialOfferExpired(id); }

    // Declared before the manager's reference, so it is destroyed after it.
    VideoStall stall;
    Ref<ConfiguredSpecialOffers> offers;
};

// The offer starts at 12:00 and would last until 14:00. The second call fails because the offer
// already runs and its six hours until another show haven't passed.
TEST_F(SpecialOffers, ComeOneAtATimeWithARestBetweenThem) {
    EXPECT_TRUE(offers->TryStartOrShowOffer());
    EXPECT_EQ(Active(), "small");
    EXPECT_FALSE(offers->TryStartOrShowOffer());
    Pass(TimeSpan(1, 30, 0));
    // Shown at 13:30, the offer puts the end of the rest at 14:30. Without this show the rest
    // would count from 12:00 and be over by 14:01, when the test expects it to go on.
    offers->RegisterSpecialOfferShown("small");
    Pass(TimeSpan(0, 31, 0));
    EXPECT_EQ(Active(), "none");
    EXPECT_EQ(Expired("small"), 1);
    EXPECT_TRUE(IsCoolingDown());
    EXPECT_FALSE(offers->TryStartOrShowOffer());
    // It is now 14:31, a minute after the rest has ended.
    Pass(TimeSpan(0, 30, 0));
    EXPECT_FALSE(IsCoolingDown());
    EXPECT_TRUE(offers->TryStartOrShowOffer());

    // A long show delay has passed, but the offer hasn't.
    offers->config.SharedParameters.MinShowDelayHours = 1;
    // At 15:31 the second offer still has an hour to go, so this call shows it again and starts
    // nothing new.
    Pass(TimeSpan(1, 0, 0));
    EXPECT_TRUE(offers->TryStartOrShowOffer());
}

// Each case resets the history, records purchases and expiries, and reads the weights of the next
// draw. The order of the cases matters, as expiries outlive the reset: medium enters the last case
// with the two from the case before.
TEST_F(SpecialOffers, AreWeightedByHowTheyHaveSold) {
    const auto weightsAfter = [&](const char* bought, const char* expired) {
        offers->ResetAll();
        const Ref<ISpecialOffersSO> save = offers->SpecialOffersSO();
        for (const std::string& id : Strings::Split(bought, " ")) {
            // Splitting an empty text may give an empty ID, which must not be recorded.
            if (id.empty()) continue;
            save->RegisterSpecialOfferShown(id);
            save->RegisterSpecialOfferBought(id);
        }
        for (const std::string& id : Strings::Split(expired, " "))
            if (!id.empty()) save->RegisterSpecialOfferExpired(id);
        // The purchases were registered as shown just now, so the one-hour rest has to pass before
        // a draw can take place.
        Clock::Advance(TimeSpan(2, 0, 0));
        offers->TryStartOffer();
        return offers->lastWeights;
    };
    // Nothing has been bought, so only the first offer is unlocked and the others weigh 0.
    EXPECT_THAT(weightsAfter("", ""), ElementsAre(1, 0, 0));
    // The purchase of small unlocks medium; large still waits for a purchase of medium.
    EXPECT_THAT(weightsAfter("small", ""), ElementsAre(0, 2, 0));
    // Two expiries bring medium down from 2 to 0.5, and small, at 0 in the case before, can be
    // drawn again.
    EXPECT_THAT(weightsAfter("small", "medium medium"), ElementsAre(1, 0.5f, 0));
    // The reset has left the expiries.
    EXPECT_THAT(weightsAfter("small medium", "large"), ElementsAre(1, 2.f / 3, 2.f / 3));
}

// Clicks through a purchase that first fails and then succeeds, and checks that the offer's time
// stands still in between. The panel has to switch between its running and its empty state by
// itself.
TEST_F(SpecialOffers, StandStillWhileTheyAreBought) {
    const auto store = stall.Add<FakePurchasingManager>();
    // Prices are in millionths, so this is 4.99. Medium needs one too, as it is displayed at the
    // end.
    for (const char* id : {"small", "medium"})
        store->GetProduct(id)->Metadata = {.LocalizedPriceMicros = 4'990'000, .CurrencyCode = "usd"};
    offers->TryStartOffer();
    stall.RunFrames();
    stall.Show(R"({"rect": {}, "components": [{"$type": "ShopSpecialOfferDisplay", "ActiveOfferStagel": "#Running",
            "InactiveOfferStagel": "#None", "CooldownStagel": "#Rest", "CooldownTimerView": "#Rest:TimerView",
            "SpecialOfferDisplay": "#Running:SpecialOfferDisplay"}], "children": [
        {"name": "None", "rect": {}},
        {"name": "Rest", "rect": {}, "components": [{"$type": "TimerView", "TimeText": "#Left:Text"}],
         "children": [{"template": "ui/kit/label", "name": "Left"}]},
        {"name": "Running", "rect": {}, "components": [{"$type": "SpecialOfferDisplay", "PurchaseButton": "#Buy:Button",
            "IAPPurchaseButton": "#Buy:IAPPurchaseButton", "OfferName": "#Name:Text",
            "OriginalPriceDisplay": "#Full:Text", "DiscountedPriceDisplay": "#Price:Text",
            "DiscountPercentageDisplay": "#Discount:Text", "OriginalPriceGO": "#Full"}], "children": [
            {"name": "Buy", "rect": {}, "components": [{"$type": "Button"}, {"$type": "IAPPurchaseButton",
                "OnPurchaseResult": [{"target": "#Running:SpecialOfferDisplay", "method": "OnPurchaseResult"}]}]},
            {"template": "ui/kit/label", "name": "Name"}, {"template": "ui/kit/label", "name": "Full"},
            {"template": "ui/kit/label", "name": "Price"}, {"template": "ui/kit/label", "name": "Discount"}]}]})");
    // The store's price is the reduced one. The full price is worked out from it: 4.99 / 0.25 =
    // 19.96, shown as 19.99.
    EXPECT_EQ(stall.TextOf("Price") + stall.TextOf("Discount") + stall.TextOf("Full"), "$4.99-75%$19.99");

    const auto buy = stall.Find("Buy")->GetComponent<Button>();
    buy->OnClick().Invoke();
    EXPECT_THAT(store->Requests, ElementsAre("small"));
    // An hour more than the offer lasts, yet it stays, because the click has paused its timer.
    Pass(TimeSpan(3, 0, 0));
    EXPECT_EQ(Active(), "small");
    // A failed purchase lets the time run on, with the offer still there to be bought.
    store->Fail("small");
    EXPECT_TRUE(offers->IsOfferTimerRunning());

    buy->OnClick().Invoke();
    store->Succeed("small");
    EXPECT_EQ(Active(), "none");
    EXPECT_TRUE(IsCoolingDown());
    EXPECT_FALSE(stall.Find("Running"));
    EXPECT_TRUE(stall.Find("None"));
    // A sale must not count as an expiry too, although more than two hours have passed since the
    // start.
    EXPECT_EQ(Expired("small"), 0);
    EXPECT_EQ(offers->GetTotalTimesSpecialOfferBought(), 1);
    // A new pack will do, since the number of purchases is looked up by ID.
    const auto pack = New<SpecialOfferRewardPack>("small", OrmunLocalizedString(), 1, 75);
    // One purchase is recorded, but it was made just now and is still left out: 1 - 1 = 0.
    EXPECT_EQ(pack->GetNumTimesBought(), 0);

    // The panel starts the next offer by itself.
    Pass(TimeSpan(1, 0, 1));
    // The 90 seconds are long over, so the purchase counts.
    EXPECT_EQ(pack->GetNumTimesBought(), 1);
    // With one purchase of small and no expiries the weights are 0, 2, 0, as in the second case of
    // AreWeightedByHowTheyHaveSold, so the draw can only give medium.
    EXPECT_EQ(Active(), "medium");
    EXPECT_TRUE(stall.Find("Running"));
}

// Checks the full price that is worked out from the store's price and the discount, and that it is
// hidden if the store doesn't know the product.
TEST_F(SpecialOffers, ShowAFullPriceJustBelowAWholeNumber) {
    const auto store = stall.Add<FakePurchasingManager>();
    const auto display = stall
                             .Show(R"({"rect": {}, "components": [{"$type": "SpecialOfferDisplay",
            "OriginalPriceDisplay": "#Full:Text", "OriginalPriceGO": "#Full"}],
        "children": [{"template": "ui/kit/label", "name": "Full"}]})")
                             ->GetComponent<SpecialOfferDisplay>();
    const auto showOffer = [&](int discount) {
        display->SetOffer(New<SpecialOfferRewardPack>("small", OrmunLocalizedString(), 1, discount));
    };
    // 4.99 / 0.25 = 19.96 becomes 19.99, and 0.99 / 0.5 = 1.98 becomes 1.99. Without a discount
    // 0.50 stays as it is. A discount of 100 would mean a division by zero, so the price itself is
    // shown. XTS has no format of its own, hence the plain amount and code.
    const std::tuple<std::int64_t, int, const char*> cases[] = {
        {4'990'000, 75, "19.99 XTS"}, {990'000, 50, "1.99 XTS"}, {500'000, 0, "0.50 XTS"}, {990'000, 100, "0.99 XTS"}};
    for (const auto& [price, discount, fullPrice] : cases) {
        store->GetProduct("small")->Metadata = {.LocalizedPriceMicros = price, .CurrencyCode = "XTS"};
        showOffer(discount);
        EXPECT_EQ(stall.TextOf("Full"), fullPrice);
    }
    store->UnknownProduct = "small";
    showOffer(75);
    EXPECT_FALSE(stall.Find("Full"));
    // Taking the errors also checks that there was just this one.
    EXPECT_THAT(stall.TakeErrors(), ElementsAre("Product small not found!"));
}

// A grant that fails must leave the offer running, so that the player can still get the reward
// later.
TEST_F(SpecialOffers, KeepTheirRewardUntilItIsGranted) {
    // With no offer running the grant fails quietly: the list of errors below holds only that of
    // the second call.
    EXPECT_FALSE(offers->GrantActiveOfferRewards());
    offers->TryStartOffer();
    EXPECT_FALSE(offers->GrantActiveOfferRewards());
    EXPECT_THAT(stall.TakeErrors(), ElementsAre(EndsWith("Cannot find IGlobalCurrencyClaimer service")));
    EXPECT_EQ(Active(), "small");

    // With the claimer in place the same offer can be granted, and only then does it end.
    stall.Add<GlobalCurrencyClaimer>()->Initialize(New<GlobalWalletRewardClaimer>(), New<GlobalWalletRewardClaimer>());
    EXPECT_TRUE(offers->GrantActiveOfferRewards());
    EXPECT_EQ(stall.Balance("gems"), 10);
    EXPECT_EQ(Active(), "none");
    EXPECT_FALSE(offers->GrantActiveOfferRewards());
}

// A payment may be confirmed long after the offer's time is up. Until then the pack must stay, and
// no other offer may take its place.
TEST_F(SpecialOffers, WaitForADeferredPaymentAndAreGrantedOnce) {
    const auto store = stall.Add<FakePurchasingManager>();
    stall.Add<GlobalCurrencyClaimer>()->Initialize(New<GlobalWalletRewardClaimer>(), New<GlobalWalletRewardClaimer>());
    offers->TryStartOffer();
    // Stands for the click on the purchase button, which pauses the timer too.
    offers->PauseTimer();
    store->GetProduct("small")->Receipt = "deferred";
    // Kept to compare the object itself, as a newly drawn pack could have the same ID.
    const Ref<ISpecialOfferRewardPack> paid = offers->GetActiveOffer();
    // Far beyond the offer's two hours, the rest and the six hours between shows, so none of these
    // delays explains the refusal that follows.
    Pass(TimeSpan(30, 0, 0));
    EXPECT_FALSE(offers->TryStartOrShowOffer());
    EXPECT_EQ(offers->GetActiveOffer(), paid);

    // The view that began the purchase is long gone.
    EXPECT_TRUE(offers->GrantActiveOfferRewards());
    // The first grant has ended the offer, so a second confirmation finds nothing to give and the
    // balance stays at 10.
    EXPECT_FALSE(offers->GrantActiveOfferRewards());
    EXPECT_EQ(stall.Balance("gems"), 10);
    EXPECT_TRUE(offers->TryStartOrShowOffer());
}

// In the first round the game is closed for one of the offer's two hours, so small is still there.
// The second round goes on with that same offer, and three more hours end it. It must be counted
// as expired once, by the manager that finds it.
TEST_F(SpecialOffers, RunOutWhileTheGameIsClosed) {
    for (const auto& [hours, active] : {std::pair(1, "small"), std::pair(3, "none")}) {
        offers->TryStartOffer();
        stall.RunFrames();
        // The next manager has to work from what was saved, since nothing of this one is left.
        DestroyNow(&offers->GetObject());
        Clock::Advance(TimeSpan(hours, 0, 0));
        StartManager();
        EXPECT_EQ(Active(), active);
    }
    EXPECT_EQ(Expired("small"), 1);
}

TEST_F(SpecialOffers, AreSavedWithTheirReward) {
    offers->TryStartOffer();
    stall.RunFrames();
    const std::string entry = ReadEntry("specialOffers").value();
    // Pins the names and their order at the start of the entry, as saves that players already have
    // depend on these names.
    EXPECT_THAT(entry, testing::StartsWith(R"({"actRew":{"$type":"SpOfRewPack","ID":"small","LocString":)"));
    const auto loaded = SaveSerializer::GlobalJsonSerializer().Deserialize<Ref<SpecialOffersSO>>(entry);
    // The reward comes back from the save itself, without the definition: the 10 gems of small.
    EXPECT_EQ(PrintReward(loaded->ActiveRewardPack()->RewardInstance()), "[10g]");
    // Starting an offer counts as showing it, and the stopped clock makes the two times equal.
    EXPECT_EQ(loaded->LastShownSpecialOfferTime(), Clock::Now());
}

TEST_F(SpecialOffers, AreOnTheirButtonWhileTheyRun) {
    const auto view =
        stall.Show(R"({"name": "View", "rect": {}, "components": [{"$type": "OfferPreview"}, {"$type": "Button"},
        {"$type": "SpecialOfferButton", "OfferButton": "#View:Button", "ShowOfferWindowAfterClick": true,
         "RewardDisplay": "#View:OfferPreview"}]})");
    EXPECT_EQ(view->GetComponent<OfferPreview>()->shown, "");
    offers->TryStartOffer();
    // No frame runs between the start and this check, so the button has to learn of the offer
    // within the call.
    EXPECT_EQ(view->GetComponent<OfferPreview>()->shown, "small");
}

TEST(PriceFormat, WritesPricesAsPeopleDo) {
    const std::tuple<const char*, std::int64_t, const char*> cases[] = {{"usd", 1'234'560'000, "$1,234.56"},
                                                                        {"EUR", 1'234'560'000, "1.234,56\u00A0€"},
                                                                        {"JPY", 480'000'000, "¥480"},
                                                                        {"CHF", 5'000'000, "CHF\u00A05.00"}};
    for (const auto& [code, micros, text] : cases)
        EXPECT_EQ(PriceFormat::Find(code)->Apply(micros), text);
    // An unknown code gives no format, and the caller has to write the price in its own way.
    EXPECT_FALSE(PriceFormat::Find("XTS"));
}

} // namespace
} // namespace Qorv
