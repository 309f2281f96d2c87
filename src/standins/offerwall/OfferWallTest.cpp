#include "engine/app/DebugCommands.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/ads/offerwall/OfferWallCurrencyUpdateButton.h"
#include "framework/ads/offerwall/OfferWallManager.h"
#include "framework/ads/offerwall/OpenOfferWallButton.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "standins/offerwall/OfferWallStandIn.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace StandIns {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Lets the manager translate the network's "gems" into the game's currency, so it needs a booted
// game with such a translation.
int GemsOfThePlayer() {
    const CurrencyRef gems = AGame::Service<IOfferWallManager>()->TranslateId("gems");
    return FindGlobalPocket(gems)->Visit([](auto& pocket) { return static_cast<int>(pocket.Value()); });
}

// Puts the component, given as JSON, beside a Button on a new object. No window shows that object,
// so OnShowView is called by hand.
template <class View> Ref<View> ShowButtonOnTheMenu(BootedGame& game, const std::string& component) {
    const auto button = game.Build(R"({"name": "Probe", "components": [{"$type": "Button"}, )" + component + "]}");
    const auto view = button->template GetComponent<View>();
    view->OnShowView(nullptr);
    return view;
}

TEST(OfferWall, AnOfferPaysOnceWhenTheWallClosesAlsoAcrossSessions) {
    int gems = 0;
    {
        BootedGame game;
        // What the player should have after the survey, which pays 10. Later checks use the same
        // number, so a second payment would show.
        gems = GemsOfThePlayer() + 10;
        DebugCommands::Parse("offer-wall")();
        game.RunSeconds(0.6);
        EXPECT_TRUE(AGame::Service<IAds>()->IsOfferWallVisible());
        EXPECT_FALSE(AGame::Service<IAds>()->ShowOfferWallIfReady("again"));
        game.Tap("Survey/Do");
        game.TapAndWait("OfferWallWindow/Close");
        EXPECT_EQ(GemsOfThePlayer(), gems);
    }
    // The first game has ended with its block, so this one knows the completed survey only from
    // what was stored.
    BootedGame game;
    DebugCommands::Parse("offer-message")();
    DebugCommands::Parse("offer-wall")();
    game.RunSeconds(0.6);
    game.TapAndWait("OfferWallMessage/Close");
    // Only the message was open. Closing it pays nothing, and the wall itself needs a second
    // command.
    EXPECT_EQ(GemsOfThePlayer(), gems);

    DebugCommands::Parse("offer-wall")();
    game.RunSeconds(0.6);
    EXPECT_FALSE(game.Find("Survey/Do"));
    game.Tap("Sheep/Do");
    game.TapAndWait("OfferWallWindow/Close");
    EXPECT_EQ(GemsOfThePlayer(), gems + 5);
}

TEST(OfferWall, TheUpdateButtonTellsEachOutcomeAndNoCreditIsPaidTwice) {
    using enum AOfferWallCurrencyUpdateButton::BtnState;
    // The cases share one game and build on each other, so their order matters. The second
    // completes a again, which adds nothing. In the third the listening manager takes the 7 first,
    // and the button finds nothing new. In the fourth c is completed but the balance can't be
    // fetched, so it is still unpaid while the fifth waits.
    const struct {
        const char *mode, *offer;
        bool managerListens;
        AOfferWallCurrencyUpdateButton::BtnState state;
        int paid;
    } cases[] = {{"ok", "a", false, Idle, 7},
                 {"ok", "a", false, NothingNew, 0},
                 {"ok", "b", true, NothingNew, 7},
                 {"fail", "c", false, Failed, 0},
                 {"silent", "c", false, WaitingForResult, 0}};
    BootedGame game;
    for (const auto& [mode, offer, managerListens, state, paid] : cases) {
        const int before = GemsOfThePlayer();
        Set(std::string("offer-wall=") + mode);
        AGame::Service<IOfferWallManager>().As<AOfferWallManager>()->AllowAsyncCreditUpdates(managerListens);
        AGame::Service<IOfferWallNetwork>().As<OfferWallStandIn>()->Complete(offer, 7);
        const auto button = ShowButtonOnTheMenu<OfferWallCurrencyUpdateButton>(
            game, R"({"$type": "OfferWallCurrencyUpdateButton", "Button": "#:Button"})");
        button->GetComponent<Button>()->OnClick().Invoke();
        game.RunSeconds(0.1);
        EXPECT_EQ(button->CurrentState(), state) << mode << offer;
        EXPECT_EQ(GemsOfThePlayer() - before, paid) << mode << offer;
    }
}

TEST(OfferWall, WithoutAWindowTheCreditsFlyAtOnce) {
    // Stops early, because the service's asset has to be replaced before the game starts up with
    // it.
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Assets::Define("services/offer-wall", R"({"name": "OfferWall", "components": [
        {"$type": "Qorv::OfferWallManager", "AllowAsyncCreditUpdates": true,
         "TranslationEntries": [{"ID": "gems", "CurrencyDefinition": "currencies/gems"}]}]})");
    game.Start();
    game.FinishLoading();
    const int before = GemsOfThePlayer();
    AGame::Service<IOfferWallNetwork>().As<OfferWallStandIn>()->Complete("a", 7);
    // The network reports the same total of 7 both times. The second request must not add to what
    // the first one paid.
    for (int request = 0; request < 2; ++request) {
        AGame::Service<IAds>()->GetOfferWallCurrencyUpdate();
        game.RunSeconds(1);
        EXPECT_EQ(GemsOfThePlayer() - before, 7);
    }
    EXPECT_FALSE(game.Find("OfferWallPaidWindow"));
}

TEST(OfferWall, ANewWalletOwesOnlyTheChangeUntilThatIsConfirmed) {
    BootedGame game;
    const auto manager = AGame::Service<IOfferWallManager>();
    Ref<IRewardInstance> reward;
    // The numbers act as the change and the new total. For a wallet not confirmed yet the change
    // decides: 0 of 7 owes nothing, 5 of 12 owes something.
    EXPECT_FALSE(manager->TryGetRewardDifference({{"gems", 0, 7}}, reward, "other"));
    EXPECT_TRUE(manager->TryGetRewardDifference({{"gems", 5, 12}}, reward, "other"));
    // A currency without a translation is reported as an error and adds no reward.
    EXPECT_FALSE(manager->TryGetRewardDifference({{"gems", 0, 12}, {"shells", 1, 1}}, reward, "other"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("unable to translate 'shells'")));

    EXPECT_TRUE(manager->ConfirmRewardsAsClaimed(reward, "other"));
    // Once 12 is confirmed the total decides: 12 again owes nothing in spite of its change of 5,
    // and 13 owes something in spite of its change of 0.
    EXPECT_FALSE(manager->TryGetRewardDifference({{"gems", 5, 12}}, reward, "other"));
    EXPECT_TRUE(manager->TryGetRewardDifference({{"gems", 0, 13}}, reward, "other"));
}

TEST(OfferWall, TheOpenButtonWaitsForANetworkThatStartUpDidNotWaitFor) {
    Set("offer-wall=silent");
    BootedGame game;
    const auto button = ShowButtonOnTheMenu<OpenOfferWallButton>(game, R"({"$type": "OpenOfferWallButton"})")->Button();
    EXPECT_FALSE(button->Interactable());
    // Without a connection the request has failed by the time it returns, rather than staying
    // pending.
    EXPECT_EQ(AGame::Service<IAds>()->GetOfferWallCurrencyUpdate()->State(), PromiseState::Failed);

    // The mode changes while the game runs, and the button that is already shown has to notice.
    Set("offer-wall=ok");
    game.RunSeconds(0.2);
    EXPECT_TRUE(button->Interactable());
    button->OnClick().Invoke();
    game.WaitFor("OfferWallWindow");
    EXPECT_FALSE(button->Interactable());
}

} // namespace
} // namespace StandIns
