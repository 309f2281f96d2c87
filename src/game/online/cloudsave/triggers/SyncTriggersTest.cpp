/*
 * Checks when each kind of trigger asks for an upload. WatchedTrigger builds a single trigger from
 * JSON, registers it and counts its requests; a test then causes an event, lets game time pass and
 * reads the count. The last test uses the triggers of the booted game instead and counts finished
 * saves.
 */
#include "engine/base/Clock.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/online/cloudsave/CloudSaveConfig.h"
#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"
#include "framework/view/screens/ScreenManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/BattleEvents.h"
#include "testing/BootedGame.h"
#include "testing/FakePurchasingManager.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// Registers one trigger apart from the game's own, and counts how often it asks for a sync.
class WatchedTrigger {
public:
    WatchedTrigger(TestGame& game, std::string_view json) : game_(game) {
        // The doubled braces stand for single ones in the formatted text, and {0} takes the JSON
        // of the trigger.
        Assets::Define("test/triggers", Format(R"({{"$type": "CloudSaveConfig", "SyncTriggers": [{0}]}})", json));
        trigger_ = Assets::Load<CloudSaveConfig>("test/triggers")->SyncTriggers().front();
        trigger_->OnSyncTriggered().Add([this](ASyncTrigger&) { ++syncs_; });
        trigger_->Register();
    }
    // The listener holds a pointer to this object, so it has to go before the object does.
    ~WatchedTrigger() { trigger_->ClearEvents(); }

    ASyncTrigger* operator->() const { return trigger_.Get(); }
    // Those since the last call.
    int SyncsAfter(double seconds) {
        game_.RunSeconds(seconds);
        return std::exchange(syncs_, 0);
    }

private:
    TestGame& game_;
    Ref<ASyncTrigger> trigger_;
    int syncs_ = 0;
};

TEST(SyncTriggersTest, ABurstOfWatchedCurrencyChangesGivesOneSyncWholeSecondsAfterTheLast) {
    BootedGame game;
    WatchedTrigger trigger(
        game, R"({"$type": "CurrencySyncTrigger", "SaveDelay": 2.9, "CurrencyDefinitions": ["currencies/coins"]})");
    // Each pause of 1.5 seconds is shorter than the quiet time, so every change starts the wait
    // afresh.
    for (const int coins : {1, 2, 3}) {
        SetCoins(coins);
        EXPECT_EQ(trigger.SyncsAfter(1.5), 0);
    }
    // This makes 2.1 seconds since the last change: the delay of 2.9 has counted as 2.
    EXPECT_EQ(trigger.SyncsAfter(0.6), 1);

    // In turn: a currency that isn't on the list, a sync that finished during the wait, a new
    // registration, and the end of the registration. The last has to stay last, since the trigger
    // hears nothing after it.
    const std::function<void()> reasonsForNone[] = {
        [] { AGame::Service<ICurrencyManager>()->SetCurrency(GemPocket().Definition(), 5); },
        [&] { SetCoins(4), trigger->OnDataSynced(Clock::UtcNow()); }, [&] { SetCoins(5), trigger->Register(); },
        [&] { trigger->Unregister(), SetCoins(6); }};
    for (const auto& reason : reasonsForNone) {
        reason();
        EXPECT_EQ(trigger.SyncsAfter(2.1), 0);
    }
}

TEST(SyncTriggersTest, AChangeOfScreenSendsAWaitingInventoryChangeAtOnce) {
    BootedGame game;
    WatchedTrigger trigger(game,
                           R"({"$type": "EquipmentSyncTrigger", "SaveDelay": 2, "TriggerWhenChangedScreen": true})");
    const auto changeInventory = [] { AGame::Service<IInventoryManager>()->InventoryChangedSignal().Dispatch(); };
    UnlockUpgrades();
    changeInventory();
    EXPECT_EQ(trigger.SyncsAfter(1.9), 0);
    EXPECT_EQ(trigger.SyncsAfter(0.2), 1);
    game.Tap("UpgradesTab");
    // The earlier sync has used up the change, so this new screen finds nothing waiting.
    EXPECT_EQ(trigger.SyncsAfter(1), 0);

    changeInventory();
    game.Tap("BattleTab");
    EXPECT_EQ(trigger.SyncsAfter(1), 1);
    // The quiet time of 2 seconds would have ended in here, had the change of screen not cancelled
    // it.
    EXPECT_EQ(trigger.SyncsAfter(2), 0);
}

TEST(SyncTriggersTest, BattlesAskOnceEnoughArePlayedOrTimeHasPassedUntilAnUploadSucceeds) {
    TestGame game;
    WatchedTrigger trigger(
        game, R"({"$type": "MatchPlayedSyncTrigger", "MatchPlayedBeforeSaving": 3, "MaxTimeBetweenSaves": 600})");
    const auto fight = [&] {
        AGame::GlobalEventAggregator()->Trigger(EventBattleEnded());
        // The two readings, at 2.9 and 3.1 seconds, enclose the trigger's delay of 3.
        EXPECT_EQ(trigger.SyncsAfter(2.9), 0);
        return trigger.SyncsAfter(0.2);
    };
    // Braces evaluate their elements from left to right, so the battles are fought in this order.
    // The fourth asks again because no sync has been reported.
    EXPECT_THAT((std::vector{fight(), fight(), fight(), fight()}), testing::ElementsAre(0, 0, 1, 1));
    trigger->OnDataSynced(Clock::UtcNow());
    EXPECT_EQ(fight(), 0);
    Clock::Advance(TimeSpan::FromMinutes(11));
    // This is only the second battle since the sync, too few for the limit of 3, but 660 seconds
    // are more than the 600 allowed.
    EXPECT_EQ(fight(), 1);
}

TEST(SyncTriggersTest, OnlyAPurchaseThatWentThroughAsks) {
    TestGame game;
    WatchedTrigger trigger(game, R"({"$type": "IAPCompletedSyncTrigger"})");
    const auto store = game.Add<FakePurchasingManager>();
    store->Fail("gems");
    EXPECT_EQ(trigger.SyncsAfter(1), 0);
    store->OnPurchaseResultEvent().Invoke(store->GetProduct("gems"), true, true, {});
    game.RunFrames(2);
    // Two frames after the purchase the request is still to come; it follows within the next
    // second.
    EXPECT_EQ(trigger.SyncsAfter(0), 0);
    EXPECT_EQ(trigger.SyncsAfter(1), 1);
}

TEST(SyncTriggersTest, TheGameUploadsAfterANewAgeAlsoOnceItHasRebooted) {
    BootedGame game;
    CurrentCampaign().CurrentPlayerAgeIndex(1);
    game.Reboot();
    int uploads = 0;
    AGame::Service<ICloudSaveData>()->SaveDataSavedSignal().AddListener([&](bool) { ++uploads; });
    game.RunSeconds(3.1);
    EXPECT_EQ(uploads, 0) << "The wait of the last boot is dropped.";
    CurrentCampaign().CurrentPlayerAgeIndex(2);
    // The same span is enough for an upload here, which shows that the zero above didn't come from
    // looking too early.
    game.RunSeconds(3.1);
    EXPECT_EQ(uploads, 1);
}

} // namespace
} // namespace Entities
