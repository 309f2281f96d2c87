/*
 * Covers skip tokens, here tickets, from the service that manages them up to the button, the
 * purchase handler and the price display. The fixtures build on each other: TicketStall adds the
 * service and a balance to a stall with videos, TicketButton puts a button on it, and TicketShop a
 * handler with a display. Tests tap the real bubble and then compare tickets, videos shown and
 * rewards granted.
 */
#include "framework/offers/skip/AAdvertWithSkipHandler.h"
#include "framework/offers/skip/AdvertDisplayWithSkip.h"
#include "framework/offers/skip/VideoButtonWithSkip.h"

#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/logic/ICondition.h"
#include "testing/TestOffers.h"
#include "testing/VideoStall.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using enum VideoWithSkipType;
using testing::ElementsAre;
using testing::IsEmpty;

// Counts the rewards that get through, or throws in place of granting one, to show what a failing
// claim does to the handler.
struct TicketTestHandler : AAdvertWithSkipHandler<TestOffer> {
    void TryClaimReward(const Ref<IBaseOffer>&, const Ref<PurchaseContext>& context,
                        const PurchaseCallback& onClaimed) override {
        if (fails) throw InvalidOperationException("The claim fails.");
        ++granted;
        onClaimed(context);
    }
    bool fails = false;
    int granted = 0;
};
struct TicketTestDisplay : AOfferDisplay<TestOffer> {};
REGISTER_TYPE(TicketTestHandler);
REGISTER_TYPE(TicketTestDisplay);

// By default, a player with too few tickets isn't offered a skip. Tests that need the other
// behaviour pass ShowInsufficient.
struct TicketStall : VideoStall {
    explicit TicketStall(int tickets, const std::string& settings = R"("ShowInsufficientSkipCurrency": false)") {
        Balance("tickets", tickets);
        skipits = Build(R"({"base": "services/skipits", "set": {"#:SkipitsManager": {)" + settings + "}}}")
                      ->GetComponent<SkipitsManager>();
    }
    int Tickets() const { return Balance("tickets"); }

    Ref<SkipitsManager> skipits;
};

const std::string ShowInsufficient = R"("ShowInsufficientSkipCurrency": true)";

TEST(SkipTokens, WhatIsOfferedFollowsTheBalanceTheAdvertsAndTheOverrides) {
    struct Case {
        bool removed;
        int tickets, price;
        SkipOverrides overrides;
        // The expected answers with the service's own ShowInsufficientSkipCurrency turned off and
        // on.
        VideoWithSkipType plain, showingInsufficient;
    };
    // An override can take the insufficient offer away but can't add it: with 0 tickets and the
    // override set to true, the first column still says Video. ForceDisableCurrencySkip wins even
    // over 3 tickets, leaving the video, or nothing once adverts are removed.
    const Case cases[] = {
        {false, 1, 1, {}, Choice, Choice},
        {false, 1, 5, {}, Video, Choice},
        {false, 0, 1, {.ShowInsufficientSkipCurrency = true}, Video, Choice},
        {false, 3, 1, {.ForceDisableCurrencySkip = true}, Video, Video},
        {true, 1, 5, {}, Skip, Skip},
        {true, 0, 1, {}, Disabled, Skip},
        {true, 0, 1, {.ShowInsufficientSkipCurrency = false}, Disabled, Disabled},
        {true, 3, 1, {.ForceDisableCurrencySkip = true}, Disabled, Disabled},
    };
    for (const bool showsInsufficient : {false, true}) {
        // One stall serves all cases of a setting, so each case sets both the adverts and the
        // balance anew.
        TicketStall stall(0, Format(R"("ShowInsufficientSkipCurrency": {0})", showsInsufficient ? "true" : "false"));
        for (const Case& test : cases) {
            stall.ads->ForceRemoveAds(test.removed);
            stall.Balance("tickets", test.tickets);
            EXPECT_EQ(stall.skipits->CurrentSkipAvailable(test.price, test.overrides),
                      showsInsufficient ? test.showingInsufficient : test.plain)
                << "case " << &test - cases;
        }
    }
}

TEST(SkipTokens, OnlyWhatIsHeldIsSpentAndOnlyTicketsAreAnnounced) {
    TicketStall stall(2);
    int skips = 0, changes = 0;
    stall.skipits->OnAdSkipped().AddListener([&] { ++skips; });
    stall.skipits->OnSkipStateChangedChanged().AddListener([&] { ++changes; });
    // Neither a negative amount nor 0 counts as a purchase, and 3 is more than the 2 held. None of
    // them may touch the balance or raise a signal.
    for (const int amount : {-1, 0, 3})
        EXPECT_FALSE(stall.skipits->TryToSpendSkipit(amount));
    stall.Balance("gems", 5);
    // Both counters only rise, so a sum of 0 means that neither signal was heard, not even for the
    // change in gems.
    EXPECT_EQ(skips + changes, 0);

    EXPECT_TRUE(stall.skipits->TryToSpendSkipit(2));
    stall.ads->ForceRemoveAds(true);
    EXPECT_EQ(stall.Tickets(), 0);
    // Spending 2 tickets in one call is one skip. The 2 changes are the spending and the removal
    // of adverts.
    EXPECT_EQ(skips, 1);
    EXPECT_EQ(changes, 2);
}

TEST(SkipTokens, TheConditionNeedsTheService) {
    TicketStall stall(0);
    const auto enabled = JsonNetDataStorageUtils::Deserialize<Ref<ICondition>>(R"({"$type": "SkipitsEnabledCond"})");
    // The condition holds with a balance of 0, since it asks for the service and not for tickets.
    EXPECT_TRUE(enabled->Evaluate());
    Destroy(stall.skipits);
    // The destroyed service is gone only after a frame has run.
    stall.RunFrames();
    EXPECT_FALSE(enabled->Evaluate());
}

struct TicketButton : TicketStall {
    template <class... Settings> explicit TicketButton(Settings... settings) : TicketStall(settings...) {
        button->SignalVideoSkipped().AddListener([this] { heard.push_back("skipped"); });
        button->SignalVideoWatched().AddListener([this] { heard.push_back("watched"); });
    }

    // This initializer runs after the TicketStall base is built, so the service and the balance
    // exist before the button is shown, and before the constructor's body adds its listeners.
    Ref<VideoButtonWithSkip> button =
        Show(R"({"template": "ui/kit/ticket-video-button", "name": "Offer"})")->GetComponent<VideoButtonWithSkip>();
    std::vector<std::string> heard;
};

TEST(VideoButtonWithSkip, AsksAPlayerWithTicketsAndDoesWhatTheySay) {
    TicketButton stall(2);
    EXPECT_TRUE(stall.Find("Ticket"));
    stall.Tap("Offer");
    EXPECT_EQ(stall.TextOf("Owned"), "Your tickets: 2");
    stall.Tap("UseTicket");
    // A skip raises both signals, in this order, so code that only waits for a watched video still
    // grants its reward.
    EXPECT_THAT(stall.heard, ElementsAre("skipped", "watched"));

    // The same bubble comes again, and must have forgotten its answer.
    stall.Tap("Offer");
    EXPECT_EQ(stall.TextOf("Owned"), "Your tickets: 1");
    // Tapping outside closes the bubble without a choice: no video plays, and the ticket is still
    // there at the end of the test.
    stall.TapElsewhere();
    EXPECT_EQ(stall.video->shows, 0);

    stall.Tap("Offer");
    stall.Tap("Watch");
    EXPECT_EQ(stall.video->shows, 1);
    EXPECT_EQ(stall.Tickets(), 1);
    EXPECT_FALSE(stall.Find("Watch"));
}

TEST(VideoButtonWithSkip, DoesNotAskWhereThereIsNoChoice) {
    {
        // The setting would allow a bubble even with 0 tickets, but the button goes straight to
        // the video.
        TicketButton withoutTickets(0, ShowInsufficient);
        withoutTickets.Tap("Offer");
        EXPECT_EQ(withoutTickets.video->shows, 1);
    }
    TicketButton withoutVideos(1);
    withoutVideos.ads->ForceRemoveAds(true);
    // With adverts removed and a ticket in hand only the skip is left, so the click spends it
    // without asking.
    withoutVideos.button->OnClick();
    EXPECT_THAT(withoutVideos.heard, ElementsAre("skipped", "watched"));
}

TEST(VideoButtonWithSkip, SpendsNothingOnceItsOfferHasGone) {
    TicketButton stall(1);
    stall.Tap("Offer");
    // The button is disabled while its bubble is open, so the answer arrives for an offer that can
    // no longer be taken.
    stall.button->IsDisabled(true);
    stall.Tap("UseTicket");
    EXPECT_EQ(stall.Tickets(), 1);
    EXPECT_THAT(stall.heard, IsEmpty());
}

// Sells offers priced in videos through the handler itself. It is initialized by hand, which is
// what connects it to the service.
struct TicketShop : TicketStall {
    template <class... Settings> explicit TicketShop(Settings... settings) : TicketStall(settings...) {
        handler->Initialize();
    }

    Ref<PurchaseContext> Buy(int videoCount = 1) { return Buy(videoCount, display); }
    // Each call creates a new offer with the ID "chest", so progress over several videos can't
    // rest on the offer object. The short wait gives the bubble time to open, and the returned
    // context tells how the purchase went, also after later taps.
    Ref<PurchaseContext> Buy(int videoCount, const Ref<AOfferDisplay<>>& from) {
        const std::string pricing = Format(R"({{"Type": "Advert", "AdCount": {0}}})", videoCount);
        const auto offer = New<TestOffer>("chest", JsonNetDataStorageUtils::Deserialize<Ref<PricingData>>(pricing));
        const auto context = New<PurchaseContext>("shop", from);
        handler->TryPurchaseOffer(offer, context, nullptr);
        RunSeconds(0.3);
        return context;
    }

    Ref<TicketTestHandler> handler = Add<TicketTestHandler>();
    Ref<TicketTestDisplay> display =
        Show(R"({"rect": {}, "components": [{"$type": "TicketTestDisplay"}]})")->GetComponent<TicketTestDisplay>();
};

TEST(AdvertWithSkipHandler, ATicketCountsAsOneVideoAndLeavesTheHandlerFree) {
    TicketShop shop(3);
    const Ref<PurchaseContext> first = shop.Buy(2);
    EXPECT_EQ(first->State(), PurchaseState::Pending);
    shop.Tap("UseTicket");
    EXPECT_EQ(first->State(), PurchaseState::Success);
    // The offer costs 2 videos, and the ticket replaced one. That step succeeds, but the reward is
    // still owed.
    EXPECT_EQ(shop.handler->granted, 0);

    shop.ads->ForceRemoveAds(true);
    // With adverts removed the second ticket is taken without a bubble. It completes the price, so
    // the reward is granted and 1 of 3 tickets remains.
    EXPECT_EQ(shop.Buy(2)->State(), PurchaseState::Success);
    EXPECT_EQ(shop.handler->granted, 1);
    EXPECT_EQ(shop.Tickets(), 1);
    EXPECT_EQ(shop.video->shows, 0);
}

TEST(AdvertWithSkipHandler, AClaimThatThrowsAfterATicketDoesNotBlockTheNextPurchase) {
    TicketShop shop(2);
    shop.ads->ForceRemoveAds(true);
    shop.handler->fails = true;
    shop.Buy();
    // The exception is reported and doesn't reach the caller. The handler must have let go of the
    // purchase by then, or the next one would be refused.
    EXPECT_EQ(shop.TakeErrors().size(), 1u);
    shop.handler->fails = false;
    EXPECT_EQ(shop.Buy()->State(), PurchaseState::Success);
}

// Goes through the dead ends one after another on the same handler, so each purchase also proves
// that the one before released it.
TEST(AdvertWithSkipHandler, NoAnswerThatFailsBlocksTheNextPurchase) {
    TicketShop shop(0, ShowInsufficient);
    const Ref<PurchaseContext> dismissed = shop.Buy();
    shop.TapElsewhere();
    // A dismissal sets no failure, so the context keeps its state although the handler is free
    // again.
    EXPECT_EQ(dismissed->State(), PurchaseState::Pending);

    const Ref<PurchaseContext> unpaid = shop.Buy();
    // The bubble offers a ticket that the player doesn't have, and only the attempt to pay finds
    // out.
    shop.Tap("UseTicket");
    EXPECT_EQ(unpaid->FailureReason(), OfferPurchaseFailureReason::InsufficientFunds);

    const Ref<PurchaseContext> unloaded = shop.Buy();
    for (const Ref<ScriptedVideo>& video : shop.videos)
        video->isLoaded = false;
    shop.Tap("Watch");
    EXPECT_EQ(unloaded->FailureReason(), OfferPurchaseFailureReason::VideoNotLoaded);

    // After three failed attempts an ordinary video must still play to its end and grant exactly
    // one reward.
    shop.video->isLoaded = true;
    shop.Buy();
    shop.Tap("Watch");
    shop.video->Complete("shop");
    EXPECT_EQ(shop.handler->granted, 1);
}

TEST(AdvertWithSkipHandler, AnAnswerToAPurchaseThatHasEndedCostsNothing) {
    TicketShop shop(1);
    shop.Buy();
    // A display failure reported while the bubble is open ends the held purchase, so the tap that
    // follows must leave the ticket alone.
    shop.ads->OnRewardedVideoFailedToDisplaySignal().Dispatch("elsewhere", nullptr);
    shop.Tap("UseTicket");
    EXPECT_EQ(shop.Tickets(), 1);
}

TEST(AdvertWithSkipHandler, APurchaseWithoutADisplayTakesTheVideo) {
    TicketShop shop(1);
    // One ticket would normally lead to a choice, but with no display for the bubble to point at,
    // the video starts at once.
    shop.Buy(1, nullptr);
    EXPECT_EQ(shop.video->shows, 1);
}

TEST(AdvertDisplayWithSkip, ShowsANewTicketInTheNextFrame) {
    TicketStall stall(0);
    stall.Show(R"({"rect": {}, "children": [{"template": "ui/currency/price"}], "components": [
        {"$type": "MultiStateStagelBehaviour", "CurrentState": "Video",
         "StatePresets": {"Video": [], "Choice": ["#Price"]}},
        {"$type": "AdvertDisplayWithSkip", "SkipitState": "#.", "SkipitPriceDisplay": "#Price"}]})");
    stall.Balance("tickets", 4);
    // The update is put off by a frame, so the state is still "Video", in which the price is
    // hidden.
    EXPECT_FALSE(stall.Find("Price"));
    stall.RunFrames(2);
    EXPECT_EQ(stall.TextOf("Price"), "1");
}

} // namespace
} // namespace Qorv
