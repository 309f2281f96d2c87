/*
 * Plays purchases through the booted game and checks that each is granted once, or not at all if
 * it fails. GrantingListener notes its grants twice: in memory for the current session, and in a
 * saved list that outlives it. StoreSession installs that listener, boots and loads the game, and
 * offers the steps of a purchase. Where a test needs a restart, it ends one session and starts
 * another on the same data; the last test kills a child process instead, shortly after the grant.
 */
#include "engine/app/DebugCommands.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/localization/Localization.h"
#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/persistence/variables/PersistentListVariables.h"
#include "framework/purchasing/APurchaseListener.h"
#include "framework/purchasing/IAPManager.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

#include <csignal>
#include <random>
#include <sys/wait.h>
#include <thread>

namespace StandIns {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Reason = PurchaseFailureReason;

// It grants a product by adding its transaction to a saved list.
class GrantingListener : public APurchaseListener {
public:
    void OnPurchaseInitiated(const std::string&) override {}
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) override {
        EXPECT_TRUE(AGame::IsLoaded());
        // Pending leaves the purchase open in the ledger, so the store reports it again in a later
        // session.
        if (refuses) return PurchaseProcessingResult::Pending;
        // Runs before the grant is listed or saved, so that a test can fill the disk or pass on
        // the transaction first.
        if (onGrant) onGrant(product->TransactionID);
        products.push_back(product->ID);
        Granted()->List().push_back(product->TransactionID);
        // The same flag as the store uses for its note of the delivery, so that both are due at
        // the end of the same frame.
        Granted()->SetDirty(DirtyFlag::OnEndOfFrame);
        return PurchaseProcessingResult::Complete;
    }
    void OnPurchaseFailed(const Ref<StoreProduct>&, Reason reason) override { failure = reason; }
    bool IsListeningToId(const std::string&) const override { return true; }

    static Ref<PersistentStringListVariable> Granted() {
        return Assets::Load<PersistentStringListVariable>("test/granted");
    }

    bool refuses = false;
    std::function<void(const std::string&)> onGrant;
    std::vector<std::string> products; // Of this session.
    std::optional<Reason> failure;
};
REGISTER_TYPE(GrantingListener);

// The real game, with that listener in place of its own.
class StoreSession : public BootedGame {
public:
    // The assets are defined before the start, since the boot loads them. What beforeStart defines
    // comes after them, but still in time.
    explicit StoreSession(const std::function<void()>& beforeStart = {}) : BootedGame(Until::BeforeTheBootScene) {
        Assets::Define("test/granted", R"({"$type": "PersistentStringListVariable", "SaveID": "granted",
                                           "DataContainerDefinition": "saves/settings"})");
        Assets::Define("services/purchasing", R"({"components": [{"$type": "GrantingListener"}, {"$type": "IAPManager",
            "PurchaseListeners": ["#"], "PurchasingHistorySaveVariable": "purchasing/history"}]})");
        if (beforeStart) beforeStart();
        Start();
        FinishLoading();
        store = AGame::Service<IPurchasingManager>().As<IAPManager>();
        listener = store->GetComponent<GrantingListener>();
        // Purchases left from an earlier session are reported once the game has loaded. These
        // frames let them arrive, so tests can check the products right after construction.
        RunFrames(5);
    }

    void OpenSheet(const std::string& productID) {
        // Otherwise the failure of an earlier purchase could pass for one of this purchase.
        listener->failure.reset();
        ASSERT_TRUE(store->InitiatePurchase(productID));
        WaitFor("StoreSheet");
        // The sheet ignores its accept button until it is fully open.
        RunSeconds(0.6);
    }
    void Buy(const std::string& productID) {
        OpenSheet(productID);
        TapAndWait("StoreSheet/Accept");
    }
    // For a purchase that should fail without an answer from the player. The failure must not be
    // there yet when the call returns, but come within the next frames; without one the result is
    // empty.
    std::optional<Reason> RefusalOf(const std::string& productID) {
        listener->failure.reset();
        EXPECT_TRUE(store->InitiatePurchase(productID) && !listener->failure);
        RunFrames(5);
        return listener->failure;
    }
    void Restore() {
        store->RestoreTransactions();
        RunFrames(5);
    }

    Ref<IAPManager> store;
    Ref<GrantingListener> listener;
};

TEST(StoreStandIn, AConsumableIsDeliveredOnceAndCanBeBoughtAgain) {
    StoreSession game;
    const Ref<StoreProduct> gems = game.store->GetProduct("gems_3");
    EXPECT_EQ(gems->Metadata.LocalizedPriceMicros, 4'990'000);
    game.OpenSheet("gems_3");
    EXPECT_EQ(game.TextOf("StoreSheet/Product") + ", " + game.TextOf("StoreSheet/Price"), "Cup of Gems, 4.99 demo");
    // Two taps in a row: the second meets a sheet that is closing, and must not buy again.
    game.Tap("StoreSheet/Accept");
    game.TapAndWait("StoreSheet/Accept");
    // The purchase is closed and gone from the ledger, so a restore has nothing to report.
    game.Restore();
    EXPECT_THAT(game.listener->products, ElementsAre("gems_3"));
    EXPECT_FALSE(gems->HasReceipt());

    game.Buy("gems_3");
    EXPECT_NE(GrantingListener::Granted()->List().at(0), GrantingListener::Granted()->List().at(1));
    // The product that the test already holds must change its title, without being fetched again.
    Localization::SelectedLocale(FindLocale(Localization::AvailableLocales(), "de"));
    EXPECT_EQ(gems->Metadata.LocalizedTitle, "Pokal voll Juwelen");
}

TEST(StoreStandIn, EveryOtherEndIsAFailureThatGrantsNothing) {
    StoreSession game;
    int toasts = 0;
    const Action<std::string, ToastLength> countToast = [&](auto&&...) { ++toasts; };
    Device::OnToast().Add(countToast);
    const auto accept = [&] { game.TapAndWait("StoreSheet/Accept"); };
    const std::pair<std::function<void()>, Reason> cases[] = {
        {[&] { game.Tap("StoreSheet/Cancel"); }, Reason::UserCancelled},
        {[&] { game.Tap("StoreSheet/Close"); }, Reason::UserCancelled},
        {[&] { PressBackKey(game); }, Reason::UserCancelled},
        {[&] {
             DebugCommands::Parse("store:decline")();
             accept();
         },
         Reason::PaymentDeclined},
        {[&] {
             // The disk is full just while the player accepts, so the ledger can't write the
             // purchase down and takes it back.
             const FullDisk full;
             accept();
         },
         Reason::Unknown},
    };
    for (const auto& [answer, reason] : cases) {
        game.OpenSheet("gems_1");
        answer();
        game.RunSeconds(0.5);
        EXPECT_EQ(game.listener->failure, reason);
    }
    EXPECT_EQ(game.RefusalOf("moon"), Reason::ProductUnavailable);
    // Set after the start, so the store is initialised and it is the sale that fails.
    Set("store=fail:1");
    EXPECT_EQ(game.RefusalOf("gems_1"), Reason::PurchasingUnavailable);
    Device::OnToast().Remove(countToast);
    // The four are the declined payment, the full disk, the unknown product and the unreachable
    // store. The three cancelled purchases show none.
    EXPECT_EQ(toasts, 4) << "Only the cancelled purchases need no explanation.";
    game.Restore();
    EXPECT_THAT(game.listener->products, IsEmpty());
}

TEST(StoreStandIn, ASheetThatDoesNotLoadFailsThePurchase) {
    // The sheet's asset has no window, so nothing is shown, which must not count as the player's
    // refusal.
    StoreSession game([] { Assets::Define("stand-ins/store/sheet", R"({"name": "NoWindow"})"); });
    EXPECT_EQ(game.RefusalOf("gems_1"), Reason::Unknown);
    EXPECT_THAT(game.TakeErrors(), testing::Not(IsEmpty()));
}

TEST(StoreStandIn, WhatIsOwnedIsDeliveredOnceToEachSave) {
    {
        StoreSession game;
        game.Buy("no_adverts");
        EXPECT_EQ(game.RefusalOf("no_adverts"), Reason::DuplicateTransaction);
    }
    {
        StoreSession game;
        game.Restore();
        // The receipt remains because an owned product stays in the ledger, but this save already
        // has its delivery, so the listener hears nothing.
        EXPECT_TRUE(game.store->GetProduct("no_adverts")->HasReceipt());
        EXPECT_TRUE(game.store->HasProductBeenClaimed("no_adverts"));
        EXPECT_THAT(game.listener->products, IsEmpty());
        // Otherwise the lost save would come back from the cloud.
        const auto cloud = AGame::Service<ICloudSaveData>();
        const auto keys = game.Finish(cloud->RetrieveAllKeys());
        for (const CloudItemKey& item : keys.Value())
            game.Finish(cloud->DeleteDataOnCloud(item.key));
    }
    // The game's save goes, while the store's ledger stays. The new save has no note of the
    // delivery, so the product is due once more.
    ASSERT_TRUE(std::filesystem::remove(Folders::Data() / "game.dat"));
    StoreSession game;
    EXPECT_THAT(game.listener->products, ElementsAre("no_adverts")) << "The main menu restores by itself.";
    // By now the new save has its own note, so a second restore brings nothing.
    game.Restore();
    EXPECT_THAT(game.listener->products, ElementsAre("no_adverts"));
}

TEST(StoreStandIn, DeferredAndPendingPurchasesArriveLater) {
    {
        StoreSession game;
        DebugCommands::Parse("store:defer")();
        game.Buy("gems_1");
        // A restore must not report what isn't paid for yet.
        game.Restore();
        EXPECT_TRUE(game.store->IsProductDeferred("gems_1") && game.listener->products.empty());
        DebugCommands::Parse("store:approve")();
        // The approval reports through a routine, which needs frames to run.
        game.RunFrames(3);
        EXPECT_THAT(game.listener->products, ElementsAre("gems_1"));

        // From here on the purchases are reported but not completed, so gems_2 stays open and bars
        // a second sale.
        game.listener->refuses = true;
        game.Buy("gems_2");
        EXPECT_EQ(game.RefusalOf("gems_2"), Reason::DuplicateTransaction);
        DebugCommands::Parse("store:defer")();
        game.Buy("gems_3");
    }
    // The new listener no longer refuses. It gets gems_2, which was left open, and gems_3, whose
    // deferred payment is approved by the start.
    const StoreSession game;
    EXPECT_THAT(game.listener->products, ElementsAre("gems_2", "gems_3"));
}

TEST(StoreStandIn, APurchaseStaysOpenUntilTheGameHasSaved) {
    StoreSession game;
    std::optional<FullDisk> fullDisk;
    // The disk fills up at the grant: the ledger has already written the purchase down, but the
    // game can't save it any more.
    game.listener->onGrant = [&](const std::string&) { fullDisk.emplace(); };
    game.Buy("gems_1");
    fullDisk.reset();
    // The purchase is completed and waits for a save, so this restore must not grant it again.
    game.Restore();
    EXPECT_THAT(game.TakeErrors(), testing::Not(IsEmpty()));
    EXPECT_TRUE(game.store->GetProduct("gems_1")->HasReceipt());

    // Going to the background makes the game save, which works now that the disk has room. Then
    // the store can close the purchase.
    Application::NotifyPause(true);
    Application::NotifyPause(false);
    game.RunFrames(2);
    EXPECT_FALSE(game.store->GetProduct("gems_1")->HasReceipt());
    EXPECT_THAT(game.listener->products, ElementsAre("gems_1"));
}

TEST(StoreStandIn, ADeliveryIsRememberedUntilTheStoreHasClosedThePurchase) {
    const auto delivered = [] { return Assets::Load<PersistentStringListVariable>("stand-ins/store/delivered"); };
    {
        StoreSession game;
        game.OpenSheet("gems_1");
        game.Tap("StoreSheet/Accept");
        // Stops as soon as the grant is made, before the store has closed the purchase.
        game.RunUntil([&] { return !game.listener->products.empty(); });
        const FullDisk full(0); // The game has saved, but the store can't.
        game.RunFrames(5);
        // The purchase has left the ledger in memory, but its file still has it as open, and the
        // note of the delivery is kept for that reason.
        EXPECT_FALSE(game.store->GetProduct("gems_1")->HasReceipt());
        game.TakeErrors();
    }
    {
        // Finds the purchase open but already noted as delivered, so it closes it without the
        // listener and then drops the note.
        const StoreSession game;
        EXPECT_THAT(game.listener->products, IsEmpty());
        EXPECT_THAT(delivered()->List(), IsEmpty());
    }
    // Shows that the dropping of the note was saved too, and not just done in memory.
    const StoreSession game;
    EXPECT_THAT(delivered()->List(), IsEmpty());
}

TEST(StoreStandIn, TheGameStartsThoughTheStoreFails) {
    Set("store=fail");
    BootedGame game;
    EXPECT_THAT(game.TakeErrors(), ElementsAre(testing::StartsWith("Initialization failed: PurchasingUnavailable")));
    EXPECT_FALSE(AGame::Service<IPurchasingManager>()->Initialized());
    EXPECT_EQ(AGame::Service<IPurchasingManager>()->UnavailablePrice(), "Unavailable");
}

TEST(StoreStandIn, AStoreThatAnswersTooLateForTheStartStillSells) {
    Set("store=silent");
    BootedGame game;
    const auto store = AGame::Service<IPurchasingManager>();
    // The start doesn't wait for ever: the game loads with the store still unready, and the store
    // connects once it gets its answer.
    EXPECT_FALSE(store->Initialized());
    Set("store=ok");
    game.RunFrames(3);
    EXPECT_TRUE(store->Initialized());
}

TEST(StoreStandIn, WithoutAnAccountThereThePlayerIsToldAndPlaysOn) {
    // Given before the boot, since the store looks at it once, while it connects.
    DebugCommands::Parse("store:no-account")();
    BootedGame game;
    game.TapAndWait("NoStoreWindow/Ok");
    EXPECT_FALSE(game.Find("NoStoreWindow"));
    EXPECT_FALSE(AGame::Service<IPurchasingManager>()->Initialized());
}

TEST(StoreStandIn, ADamagedLedgerKeepsWhatCanBeRead) {
    // The second entry breaks off in the middle. The first is whole and open, so the start
    // delivers it.
    Files::Write(
        Folder() / "store.json",
        R"([{"product": "gems_2", "transaction": "1", "receipt": "{}", "stage": "Open"}, {"product": "gems_1")");
    const StoreSession game;
    EXPECT_THAT(game.listener->products, ElementsAre("gems_2"));
}

// The victim buys gems, and gets no further than the frame in which the store reports them. It is killed some time
// after the report. Gives the transaction.
std::string BuyAndKill(std::chrono::microseconds delay) {
    // The child writes its transaction into the pipe at the moment of the grant. The parent's read
    // blocks until then, so the delay counts from the grant.
    int line[2];
    if (pipe(line) != 0) return {};
    const pid_t victim = fork();
    if (victim == 0) {
        constexpr unsigned SecondsForAHang = 120;
        // Ends a child that hangs. Its end of the pipe then closes, and the parent reads nothing
        // instead of waiting for ever.
        alarm(SecondsForAHang);
        Logger::Guard([&] {
            StoreSession game;
            bool isGranted = false;
            game.listener->onGrant = [&](const std::string& id) {
                isGranted = write(line[1], id.data(), id.size()) > 0;
            };
            game.OpenSheet("gems_1");
            game.Tap("StoreSheet/Accept");
            game.RunUntil([&] { return isGranted; });
            // Runs no further frame, so the child can't close the purchase before it is killed.
            pause();
        });
        // The child must not return into the test runner, nor run the exit handlers that it shares
        // with the parent.
        _exit(1);
    }
    // The parent's copy of the writing end has to go, or read would never see the end of the pipe
    // if the child dies early.
    close(line[1]);
    // The buffer is zeroed and one byte is held back, so the text always ends with a zero.
    char transaction[64] = {};
    (void)!read(line[0], transaction, sizeof transaction - 1);
    close(line[0]);
    std::this_thread::sleep_for(delay);
    // Waiting for the child ensures that it is gone before the next session uses the same files.
    if (victim > 0 && kill(victim, SIGKILL) == 0) waitpid(victim, nullptr, 0);
    return transaction;
}

TEST(StoreStandIn, ASuddenDeathNeitherLosesNorRepeatsAPurchase) {
    constexpr int Kills = 8;
    std::minstd_rand random(std::random_device{}());
    std::vector<std::string> paid;
    // Each child starts from what the last one left behind. It first has to finish that purchase,
    // since gems_1 can't be sold again while it is open.
    for (int kill = 0; kill < Kills; ++kill) {
        // From 10 µs to 30 ms, since the time for a save differs that much between disks.
        const double microseconds = std::pow(10, std::uniform_real_distribution(1.0, 4.5)(random));
        paid.push_back(BuyAndKill(std::chrono::microseconds(std::lround(microseconds))));
    }
    // This last start finishes what the last kill interrupted.
    const StoreSession game;
    // Compares how often each transaction occurs, in any order: a missing one was lost, and one
    // that is there twice was repeated.
    EXPECT_THAT(GrantingListener::Granted()->List(), testing::UnorderedElementsAreArray(paid));
}

} // namespace
} // namespace StandIns
