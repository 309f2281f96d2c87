/*
 * Tests the exchange and purchase buttons by clicking them in a built view and comparing what is
 * shown, paid, granted, logged and tracked. The fixture defines one store offer and two currency
 * offers, an offer manager that notes the missing amounts it is asked for, and a claimer for the
 * global wallet. Show then builds a view in which the tested button sits beside displays that
 * write rewards as short text, so that tests can compare strings such as 80g.
 */
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/offers/older/BaseOfferManager.h"
#include "framework/offers/older/view/ABaseVCExchangeButton.h"
#include "framework/offers/older/view/IAPOfferPurchaseButton.h"
#include "framework/offers/older/view/VCOfferExchangeButton.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayControllers.h"
#include "framework/tracking/OfferUsedTracking.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestAnalytics.h"
#include "testing/TestRewards.h"
#include "testing/VideoStall.h"

#include <gmock/gmock.h>

namespace Qorv::OlderOffers {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

// Shows a reward as its short text.
class WrittenReward : public ARewardInstanceDisplayController {
public:
    // Appends instead of replacing, so that a display that was not cleaned before the next reward
    // gives itself away, as 5g5g instead of 5g.
    void SetRewardInstance(const Ref<IRewardInstance>& reward) override { shown += PrintReward(reward); }
    void Hide() override { CleanDisplay(); }
    void CleanDisplay() override { shown.clear(); }

    std::string shown;
};
REGISTER_TYPE(WrittenReward);

class WrittenDefinition : public ARewardDefinitionDisplayController {
public:
    void SetRewardDefinition(const Ref<IRewardDefinition>& definition) override {
        // The prefix tells a definition from an instance in what Shown returns.
        shown += "any of " + PrintReward(definition->CreateReward());
    }
    void Hide() override { CleanDisplay(); }
    void CleanDisplay() override { shown.clear(); }

    std::string shown;
};
REGISTER_TYPE(WrittenDefinition);

// Grants nothing, but marks the reward as claimed.
class PlainExchangeButton : public ABaseVCExchangeButton {
public:
    int exchanges = 0;

protected:
    void HandleExchange(const Ref<IRewardInstance>& reward, const Ref<ICurrencyAmount>&) override {
        ++exchanges;
        reward->IsClaimed(true);
    }
    bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) override { return PrintReward(reward) != "item"; }
};
REGISTER_TYPE(PlainExchangeButton);

class NotingOfferManager : public BaseOfferManager {
public:
    // Opens nothing, and notes each amount as text, such as "6 coins".
    bool DisplayOffer(const std::vector<Ref<ICurrencyAmount>>& neededAmounts) override {
        for (const Ref<ICurrencyAmount>& amount : neededAmounts)
            needed.push_back(amount->GetFormattedValue(false) + " " + amount->GetID());
        return true;
    }

    std::vector<std::string> needed;
};
REGISTER_TYPE(NotingOfferManager);

// Writes an offer as JSON, with a fixed number of gems as its reward. The extra text lands right
// before the reward definition, so it has to end with a comma, as the prices below do.
std::string Sells(const std::string& type, const std::string& id, int gems, const std::string& more = "") {
    return R"({"$type": ")" + type + R"(", "OfferID": ")" + id + R"(", )" + more +
           R"("RewardDefinition": {"$type": "CurrencyIntRewardDefinition", "CurrencyDefinition": "currencies/gems",
                                   "Value": )" +
           ToText(gems) + "}}";
}

struct OlderOfferViews : testing::Test {
    OlderOfferViews() {
        // Defined before the manager is built, since the manager names this asset as its
        // generator.
        Assets::Define("test/offers",
                       R"({"$type": "BasicOfferGenerator", "RealCurrencyOffers": [)" +
                           Sells("IAPOfferDefinition", "pouch", 80) + R"(], "VirtualCurrencyOffers": [)" +
                           Sells("VirtualCurrencyOfferDefinition", "cheap", 5, R"("Price": "7 coins", )") + "," +
                           Sells("VirtualCurrencyOfferDefinition", "gift", 2, R"("Price": "0 coins", )") + "]}");
        offers =
            stall.Build(R"({"components": [{"$type": "NotingOfferManager", "OfferGenerators": ["test/offers"]}]})")
                ->GetComponent<NotingOfferManager>();
        // VCOfferExchangeButton needs this claimer both to check a reward and to grant it. Without
        // one, its clicks would be refused with an error.
        stall.Add<GlobalCurrencyClaimer>()->Initialize(New<GlobalWalletRewardClaimer>(),
                                                       New<GlobalWalletRewardClaimer>());
    }

    // The settings go to the button's component.
    template <class T> Ref<T> Show(const std::string& settings = "") {
        // The doubled braces come out as single ones. {0} is the type name of the button and {1}
        // the extra settings, which have to start with a comma because they follow another field.
        view = stall.Show(Format(
            R"({{"name": "View", "rect": {{}}, "components": [{{"$type": "Button"}}, {{"$type": "WrittenReward"}},
            {{"$type": "WrittenDefinition"}}, {{"$type": "{0}", "RewardInstanceDisplay": "#View:WrittenReward",
             "RewardDefinitionDisplay": "#View:WrittenDefinition"{1}}}],
            "children": [{{"name": "Free", "rect": {{}}, "components": [{{"$type": "Button"}}]}}]}})",
            TypeOf<T>().Name(), settings));
        return view->GetComponent<T>();
    }
    // The view's own button and that of its child Free are both wired up. An instance is rolled at
    // once, so tests read 5g and not "any of 5g".
    Ref<VCOfferExchangeButton> ShowExchange(const std::string& offerID) {
        return Show<VCOfferExchangeButton>(R"(, "Button": "#View:Button", "Free": "#Free:Button",
                                               "CreateAndShowInstance": true, "ExchangeOfferID": ")" +
                                           offerID + "\"");
    }
    // Joins both displays, so a test also fails if the one that should be hidden still has text.
    std::string Shown() const {
        return view->GetComponent<WrittenReward>()->shown + view->GetComponent<WrittenDefinition>()->shown;
    }
    // Invokes the event itself, so the click arrives even if the button is not interactable.
    // APlainRewardIsExchangedOnce counts on that.
    void Click() { view->GetComponent<Button>()->OnClick().Invoke(); }

    VideoStall stall;
    TestAnalytics analytics{stall};
    Ref<NotingOfferManager> offers;
    Ref<SceneObject> view;
};

TEST_F(OlderOfferViews, AStoreOfferIsRolledAnewAfterEveryResult) {
    const auto store = stall.Add<FakePurchasingManager>();
    const auto button = Show<IAPOfferPurchaseButton>(R"(, "ProductID": "pouch")");
    EXPECT_EQ(Shown(), "80g");
    const Ref<IRewardInstance> first = button->CurrentRewardInstance();
    view->AddComponent<OfferUsedTracking>();
    // A result for another product must leave the reward alone.
    store->Fail("cheap");
    EXPECT_EQ(button->CurrentRewardInstance(), first);
    // Drops what was tracked so far, so that the comparison below sees just the event of the next
    // result.
    analytics.Take();
    // A failure is a result too: the offer is reported as consumed and rolled anew, with the same
    // text but as another instance.
    store->Fail("pouch");
    EXPECT_NE(button->CurrentRewardInstance(), first);
    EXPECT_EQ(Shown(), "80g");
    EXPECT_THAT(analytics.Take(), ElementsAre("OfferConsumed offer=pouch"));

    button->ProductID("other");
    EXPECT_EQ(Shown(), "");
    EXPECT_THAT(stall.TakeErrors(), ElementsAre("[IAPOfferPurchaseButton] Offer for product 'other' not found"));
    Show<IAPOfferPurchaseButton>(R"(, "ProductID": "pouch", "ShowInstance": false)");
    EXPECT_EQ(Shown(), "any of 80g");
}

TEST_F(OlderOfferViews, AnExchangePaysGrantsAndRollsAnew) {
    stall.Balance("coins", 15);
    const auto button = ShowExchange("cheap");
    view->AddComponent<OfferUsedTracking>();
    analytics.Take();
    const auto first = button->OfferInstance();
    EXPECT_EQ(Shown(), "5g");
    Click();
    EXPECT_EQ(stall.Balance("coins"), 8);
    EXPECT_EQ(stall.Balance("gems"), 5);
    EXPECT_THAT(analytics.Take(), ElementsAre("OfferConsumed offer=cheap"));
    // The same 5 gems, but a new instance, since the claimed one was dropped and its definition
    // stayed.
    EXPECT_NE(button->OfferInstance(), first);
    EXPECT_EQ(Shown(), "5g");

    // The first of these clicks pays 7 of the 8 coins, which leaves 1 and brings the gems to 10.
    // The second finds 1 coin for a price of 7, so 6 are asked for and nothing is paid.
    Click();
    Click();
    EXPECT_EQ(stall.Balance("coins"), 1);
    EXPECT_EQ(stall.Balance("gems"), 10);
    EXPECT_THAT(offers->needed, ElementsAre("6 coins"));
}

TEST_F(OlderOfferViews, WhatWasPaidForIsGrantedThoughTheNextOfferIsSetMeanwhile) {
    stall.Balance("coins", 7);
    const auto button = ShowExchange("cheap");
    // Sets another offer as soon as the coins change, which is in the middle of the exchange. The
    // 5 gems paid for must be granted, not the 80 of the new offer, so the exchange has to hold on
    // to its own instance.
    stall.Pocket("coins").SignalOnCurrencyChange().AddListener([&](ACurrencyPocket<int>&, const CurrencyChange<int>&) {
        button->SetOffer(
            New<VirtualCurrencyOfferInstance>("next", New<CurrencyAmount<int>>("coins", 9), ParseReward("80g")),
            Redraw::Now);
    });
    Click();
    EXPECT_EQ(stall.Balance("gems"), 5);
}

TEST_F(OlderOfferViews, AFreeOfferIsTakenWithTheFreeButton) {
    ShowExchange("gift");
    // Clicks the button of the child object, not that of the view. The price is 0 coins, so no
    // balance has to be set up.
    stall.Find("Free")->GetComponent<Button>()->OnClick().Invoke();
    EXPECT_EQ(stall.Balance("gems"), 2);
}

TEST_F(OlderOfferViews, NothingIsPaidForWhatCannotBeGranted) {
    stall.Balance("coins", 20);
    const auto button = ShowExchange("cheap");
    const auto exchange = [&](const char* reward) {
        // An offer set as an instance is not rolled anew after an exchange, so the second click
        // meets the same reward as the first.
        button->SetOffer(
            New<VirtualCurrencyOfferInstance>("own", New<CurrencyAmount<int>>("coins", 7), ParseReward(reward)),
            Redraw::Now);
        Click();
        Click();
    };
    // 20 coins would cover the price of 7, so what stops both clicks is the check whether the
    // reward can be claimed.
    exchange("item");
    EXPECT_EQ(stall.Balance("coins"), 20);
    EXPECT_THAT(stall.TakeWarnings(), Each(EndsWith("RewardInstance cannot be fully claimed!")));
    exchange("3g");
    // The first click pays 7 of the 20 coins. The second stops at the claimed reward, so 13 coins
    // and a single warning remain.
    EXPECT_EQ(stall.Balance("coins"), 13);
    EXPECT_EQ(stall.Balance("gems"), 3);
    EXPECT_THAT(stall.TakeWarnings(), ElementsAre(EndsWith("RewardInstance is already claimed!")));
}

TEST_F(OlderOfferViews, AnUnknownOfferChangesNothing) {
    const auto button = ShowExchange("cheap");
    EXPECT_FALSE(button->SetOffer("lost", OfferFace::Definition, Redraw::Now));
    EXPECT_THAT(stall.TakeErrors(), ElementsAre("[VCOfferExchangeButton] Offer 'lost' not found"));
    // A failed lookup must keep the former offer, not leave the button empty.
    EXPECT_EQ(button->ExchangeOfferID(), "cheap");
    EXPECT_TRUE(button->SetOffer("gift", OfferFace::Definition, Redraw::Now));
    // The face that is asked for here counts, although the view was set up to show instances.
    EXPECT_EQ(Shown(), "any of 2g");
}

TEST_F(OlderOfferViews, APlainRewardIsExchangedOnce) {
    const auto button = Show<PlainExchangeButton>();
    // With neither reward nor price, the click ends before the wallet is asked, so it adds nothing
    // to the needed amounts below.
    Click();
    button->SetReward(ParseReward("3g"), Redraw::Now);
    button->Price(New<CurrencyAmount<int>>("coins", 7));
    Click();
    // No coins were given yet, so the whole price is missing: 7 less 0.
    EXPECT_THAT(offers->needed, ElementsAre("7 coins"));
    stall.Balance("coins", 20);
    Click();
    EXPECT_FALSE(view->GetComponent<Button>()->Interactable());
    // There is still enough currency, so it is the claimed check that keeps the count of exchanges
    // at 1.
    Click();
    EXPECT_EQ(button->exchanges, 1);
    EXPECT_THAT(stall.TakeWarnings(), ElementsAre("[PlainExchangeButton] RewardInstance is already claimed!"));
}

} // namespace
} // namespace Qorv::OlderOffers
