// The cloud save of the real game, on a real file of the back-end.

#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/base/Clock.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"
#include "engine/input/Input.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/cloudsave/CloudSaveConfig.h"
#include "framework/online/cloudsave/CloudSaveSO.h"
#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"
#include "framework/persistence/storage/ADataStorage.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/online/cloudsave/CloudSaveSyncManager.h"
#include "game/progression/daily/ADailyRewardTrack.h"
#include "standins/StandIns.h"
#include "standins/backend/Database.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

namespace fs = std::filesystem;
using testing::Contains;
using testing::ElementsAre;
using testing::Ge;
using testing::HasSubstr;
using testing::IsEmpty;

// Looked up on each call, because every session that Play() starts has services of its own.
Ref<CloudSaveSyncManager> Sync() {
    return AGame::Service<CloudSaveSyncManager>();
}

// One thing in each synced file.
void Reach(int stage) {
    // One number goes into all three files: after Reach(2) the level is 2, the coins are 2 and the
    // timer "Stage2" runs, so Stages() gives 2, 2, 2.
    CurrentCampaign().CurrentProductionLevel(stage);
    CurrentCampaign().Save(DirtyFlag::OnEndOfFrame);
    SetCoins(stage);
    AGame::Service<ITimerManager>()->CreateTimer(Format("Stage{0}", stage), 3600);
}

// In the order of the files: game, _CRC, casy.
std::vector<int> Stages() {
    // Timers of earlier stages may still run beside the latest. The loop goes upwards, so the
    // highest running stage wins, and 0 means that none runs.
    int timers = 0;
    for (const int stage : {1, 2, 3})
        if (AGame::Service<ITimerManager>()->IsTimerRunning(Format("Stage{0}", stage))) timers = stage;
    return {CurrentCampaign().CurrentProductionLevel(), Coins(), timers};
}

// Each device is a folder below root, and all of them share the one back-end file there. A test
// changes devices by ending the session and starting the next on another folder, so whatever
// passes between two devices must have gone through that file.
struct CloudSave : testing::Test {
    // The back-end gets a file, so that its content outlives the sessions. root is already set
    // here, because members are initialised before the constructor's body runs.
    CloudSave() { DebugCommands::Parse("backend-file:" + (root / "backend.sqlite").string())(); }

    // Ends the session before, and starts the next on that device.
    void Play(const std::string& device = "phone") {
        // The old session must end before the folder changes, or what it saves at quit would land
        // on the next device. The preferences are unloaded so that those of the last device aren't
        // carried over.
        game.reset();
        Preferences::Unload();
        Folders::Data(root / device);
        game.emplace();
    }

    void Upload() {
        // These frames also let the saves run that Reach() has put off to the end of the frame.
        game->RunSeconds(1.1);
        EXPECT_TRUE(game->Finish(Sync()->SyncDataWithServer(/*forceAll=*/false)));
    }

    // What another device uploads meanwhile.
    void ReachInCloud(int level) {
        // Goes past the sync manager, so the device doesn't learn of the change. Only the level is
        // replaced in the downloaded entry, and its other fields go back as they came. at() needs
        // the entry to exist, so a test has to upload first.
        const auto cloud = AGame::Service<ICloudSaveData>();
        JsonValue progress = game->Finish(cloud->LoadDataFromCloud({"gameProgress"})).Value().at("gameProgress").value;
        progress.Set("ProdLvl", level);
        EXPECT_TRUE(game->Finish(cloud->SaveDataToCloud({{"gameProgress", progress}})).Sucessfull());
    }

    // What a kill would leave behind. Other threads go on writing, and a draft that they rename meanwhile can't be
    // copied any more: then it begins anew.
    void CopyDevice(const std::string& from, const std::string& to) {
        // Each round starts by clearing the target, because files left from a broken attempt would
        // make the next copy fail. A missing source ends the loop too, which would otherwise never
        // finish. The assertion only leaves this helper; the calling test goes on.
        std::error_code failure;
        do {
            fs::remove_all(root / to);
            fs::copy(root / from, root / to, fs::copy_options::recursive, failure);
        } while (failure == std::errc::no_such_file_or_directory && fs::exists(root / from));
        ASSERT_FALSE(failure) << failure.message();
    }

    // All of its copies are that much newer.
    void PutCloudAhead(TimeSpan span) {
        // Writes to the back-end's file directly and shifts every row of the table, whichever
        // device it came from.
        StandIns::Database backend(root / "backend.sqlite", "", std::chrono::seconds(1));
        backend.Write([&] { backend.Run("UPDATE saves SET modified = modified + ?1", span.Ticks()); });
    }

    // Keeps the folder from before the first Play(), which points Folders::Data elsewhere. It is
    // declared before the game, so the game is destroyed first.
    const fs::path root = Folders::Data();
    std::optional<BootedGame> game;
};

TEST_F(CloudSave, TwoDevicesTakeTurnsAndTheLaterChangeOrUploadWins) {
    Play("phone");
    Reach(1);
    Upload();

    Play("tablet");
    EXPECT_THAT(Stages(), ElementsAre(1, 1, 1));
    Reach(2);
    Upload();

    Play("phone");
    EXPECT_THAT(Stages(), ElementsAre(2, 2, 2));
    // There is no Upload() after this, so stage 3 exists only on the phone when it starts again,
    // while the cloud still holds 2.
    Reach(3);
    Play("phone");
    EXPECT_THAT(Stages(), ElementsAre(3, 3, 3)) << "The changes are newer than the cloud's copy.";

    Play("tablet");
    // Only the coins change on the tablet. For the phone, the cloud is then ahead in one unit and
    // behind in another: 50 coins come down, and level 3 stays.
    SetCoins(50);
    Upload();
    Play("phone");
    EXPECT_EQ(Coins(), 50);
    EXPECT_EQ(CurrentCampaign().CurrentProductionLevel(), 3) << "Each unit is settled by itself.";
}

// Their variables are read before the inventory's services exist.
TEST_F(CloudSave, ItemsReachTheOtherDeviceAndNewOnesGetOtherIDs) {
    Play("phone");
    const auto drum = Assets::Load<PassiveCardDefinition>("inventory/items/artefacts/war-drum");
    AGame::Service<IInventoryManager>()->TryAddItem(drum->GenerateItemInstance(drum->ItemRarity(), 1));
    Upload();
    // Taken after the upload, so the counter in the cloud still stands before this ID and the
    // tablet must be given the same one. A counter that began anew there could hand out an ID that
    // the drum already has.
    const int nextID = AGame::Service<IInventoryManager>()->TakeNextItemID();

    Play("tablet");
    EXPECT_THAT(AGame::Service<PassiveCardsInventoryItemsModule>()->GetAllItems(), testing::SizeIs(1));
    EXPECT_EQ(AGame::Service<IInventoryManager>()->TakeNextItemID(), nextID);
}

// The device "good" has uploaded stage 1 and keeps stage 2 to itself. Each round damages one file
// in a copy of it, so a 1 in the result comes from the cloud and a 2 from an intact file.
TEST_F(CloudSave, WhateverHappensToOneFileTheLastUploadComesBackAndStaysInTheCloud) {
    Play("good");
    Reach(1);
    Upload();
    Reach(2);
    // Relative to the device's folder, so that the same path can be applied to the copy named
    // "phone". It is asked for while "good" is still the current device.
    const fs::path saves = fs::path(ADataStorage::GetFilePath("game")).parent_path().lexically_relative(root / "good");
    // Ending the session writes stage 2 to the files and lets go of the back-end before its file
    // is copied.
    game.reset();
    fs::copy_file(root / "backend.sqlite", root / "uploaded.sqlite");

    using Damage = void (*)(const fs::path&);
    const std::pair<const char*, Damage> damages[] = {
        {"deleted", [](const fs::path& file) { fs::remove(file); }},
        {"emptied", [](const fs::path& file) { fs::resize_file(file, 0); }},
        {"cut", [](const fs::path& file) { fs::resize_file(file, fs::file_size(file) / 2); }},
        {"scrambled", [](const fs::path& file) {
             // Turns round 8 bytes from a third of the way in, so the file keeps its size: in one
             // of 300 bytes, those from 100 to 107. The file needs at least 11 bytes, or the range
             // would run past its end.
             std::string bytes = Files::ReadBytes(file);
             std::reverse(bytes.begin() + bytes.size() / 3, bytes.begin() + bytes.size() / 3 + 8);
             Files::Write(file, bytes);
         }}};
    // The times of the other two are in the file "game", and may be lost with it.
    const std::pair<std::string, testing::Matcher<std::vector<int>>> files[] = {
        {"game", ElementsAre(1, Ge(1), Ge(1))}, {"_CRC", ElementsAre(2, 1, 2)}, {"casy", ElementsAre(2, 2, 1)}};
    // Four damages to each of three files make twelve rounds, and each starts from the same
    // back-end and the same device.
    for (const auto& [saveID, stages] : files)
        for (const auto& [name, damage] : damages) {
            SCOPED_TRACE(saveID + " " + name);
            // The tablet of the round before still has the back-end open, so it must go before the
            // file is overwritten.
            game.reset();
            fs::copy_file(root / "uploaded.sqlite", root / "backend.sqlite", fs::copy_options::overwrite_existing);
            CopyDevice("good", "phone");
            damage(root / "phone" / saves / (saveID + ".dat"));

            Play("phone");
            // Which errors a damage causes isn't checked here; they are only taken out.
            game->TakeErrors();
            EXPECT_THAT(Stages(), stages);
            const std::vector<int> restored = Stages();
            Upload();
            // With an empty folder the tablet has nothing of its own, so it shows exactly what the
            // cloud holds after the repaired phone's upload.
            fs::remove_all(root / "tablet");
            Play("tablet");
            EXPECT_EQ(Stages(), restored);
        }
}

// The first entry isn't JSON at all. The second is, and holds a level of 2 beside a field with a
// text in it. If the part that can be read were kept, the level would be 2 and not the cloud's 1.
TEST_F(CloudSave, AnEntryThatIsReadOnlyInPartGivesWayToTheCloud) {
    for (const char* entry : {"{", R"({"TL":"one","ProdLvl":2})"}) {
        Play();
        Reach(1);
        Upload();
        Reach(2);
        // Stops the start early, so that the entry is replaced before the boot scene runs.
        // emplace() ends the old session first, and the stage 2 it saves stays in the other two
        // files.
        game.emplace(BootedGame::Until::BeforeTheBootScene);
        WriteEntry("gameProgress", entry);
        game->Start();
        game->FinishLoading();
        EXPECT_THAT(Stages(), ElementsAre(1, 2, 2));
        EXPECT_FALSE(game->TakeErrors().empty());
    }
}

TEST_F(CloudSave, ACloudCopyThatCannotBeReadLeavesTheDeviceItsOwn) {
    Play();
    Reach(1);
    Upload();
    // Written past the sync manager and after the device's own upload, so these copies are the
    // newer ones and would win if they could be read.
    game->Finish(AGame::Service<ICloudSaveData>()->SaveDataToCloud({{"_CRC", "{"}, {"gameProgress", "{"}}));
    Play();
    EXPECT_THAT(Stages(), ElementsAre(1, 1, 1));
    EXPECT_THAT(game->TakeErrors(),
                Contains("[DataStorageSyncObject] Couldn't deserialize data _CRC, see exception above"));
}

TEST_F(CloudSave, ProgressOfAnotherPlayerNeverReplacesAnAccountsCopy) {
    // A function and not a kept pointer, so that the variable is loaded in the session that is
    // running at the call.
    const auto wins = [] { return Assets::Load<PersistentIntVariable>("menu/games-won"); };
    Play("old phone");
    Reach(2);
    Upload();
    // Leaves the account with a copy that lacks this one variable, for the last check of the test.
    game->Finish(AGame::Service<ICloudSaveData>()->DeleteDataOnCloud("gamesWon"));

    DebugCommands::Parse("platform-user:guest")();
    Play("new phone");
    Reach(1);
    wins()->SetValue(7, DirtyFlag::OnEndOfFrame);
    game->RunSeconds(1.1);
    DebugCommands::Parse("platform-user:player")();
    const auto account = AGame::Service<AuthenticationManager>();
    account->AnonymousSignOut();
    // Nobody is signed in here, so even a forced sync fails.
    EXPECT_FALSE(game->Finish(Sync()->SyncDataWithServer(/*forceAll=*/true)));
    ASSERT_TRUE(game->Finish(account->SignInPlatform(account->CurrentPlatformAdapter(), {})).Sucessfull());
    // Now the account is signed in, but the progress on the device is still the guest's. The sync
    // must refuse, or stage 1 would replace the account's stage 2.
    EXPECT_FALSE(game->Finish(Sync()->SyncDataWithServer(/*forceAll=*/true)));

    Play("new phone");
    // The next start brings the account's copy to the device. The guest's 7 wins go as well,
    // although the cloud has no value to put in their place.
    EXPECT_THAT(Stages(), ElementsAre(2, 2, 2));
    EXPECT_EQ(wins()->GetValue(), 0) << "The account's copy had no such variable yet.";
}

TEST_F(CloudSave, NoWayOfSavingAChangeLetsTheOlderCopyWin) {
    const auto wins = [] { return Assets::Load<PersistentIntVariable>("menu/games-won"); };
    Play();
    // From here on, each part makes a change in another way, ends the session in another way and
    // expects the change to be there at the next start.
    wins()->SetValue(1, DirtyFlag::Manual);
    EXPECT_TRUE(game->Finish(Sync()->SyncDataWithServer(/*forceAll=*/false)));
    wins()->SetValue(2, DirtyFlag::Manual);
    Play();
    EXPECT_EQ(wins()->GetValue(), 2) << "The flag was still up.";

    Upload();
    // No frame runs between this call and the copy, so the value can only be on disk if the call
    // itself wrote it.
    wins()->SetValue(3, DirtyFlag::Immediate);
    CopyDevice("phone", "killed");
    Play("killed");
    EXPECT_EQ(wins()->GetValue(), 3) << "It was saved inside the call.";

    Play();
    Upload();
    SetCoins(4);
    Application::NotifyPause(true);
    CopyDevice("phone", "killed");
    Play("killed");
    EXPECT_EQ(Coins(), 4) << "It was saved at a pause.";
    EXPECT_FALSE(Sync()->IsAllSaved()) << "So was that the cloud lacks it.";

    Upload();
    SetCoins(5);
    game->RunFrames(2);
    // The session runs on "killed" since the part before, so this time the copy goes the other
    // way.
    CopyDevice("killed", "phone");
    Play("phone");
    EXPECT_EQ(Coins(), 5);
    EXPECT_FALSE(Sync()->IsAllSaved()) << "A sudden death doesn't hide that there is something to upload.";

    Upload();
    SetCoins(6);
    Play("phone");
    EXPECT_EQ(Coins(), 6) << "It was saved at quit.";

    Upload();
    // The change to 7 gets a time a day before the upload of 6. If the times alone decided, the
    // cloud would win.
    Clock::Advance(TimeSpan::FromDays(-1));
    SetCoins(7);
    game->Reboot();
    EXPECT_EQ(Coins(), 7) << "The clock was set back.";
    EXPECT_FALSE(Sync()->IsAllSaved());
}

TEST_F(CloudSave, ABackendWhoseClockIsAheadTakesNothingFromTheDevice) {
    Play();
    Reach(1);
    Upload();
    // The cloud's copy of stage 1 now bears a later time than the change to stage 2 that follows.
    // The device must keep 2 all the same, because the two times come from different clocks.
    PutCloudAhead(TimeSpan::FromDays(1));
    Reach(2);
    Play();
    EXPECT_THAT(Stages(), ElementsAre(2, 2, 2));
}

TEST_F(CloudSave, TheClockOfADeviceOnWhichNobodyHasPlayedYetWinsNothing) {
    // The tablet's first start falls on a day ahead, and nobody plays. If that start counted as a
    // change, its time would beat the phone's coin, which is set a day earlier.
    Clock::Advance(TimeSpan::FromDays(1));
    Play("tablet");
    Clock::Advance(TimeSpan::FromDays(-1));
    Play("phone");
    SetCoins(1);
    Upload();
    Play("tablet");
    EXPECT_EQ(Coins(), 1);
}

TEST_F(CloudSave, AClockThatWasAheadLetsNoUploadedChangeWin) {
    Play();
    Clock::Advance(TimeSpan::FromDays(1));
    // This change is dated a day ahead. Once it is uploaded that date must count no more, or it
    // would beat the 9 that reaches the cloud afterwards.
    Reach(1);
    Clock::Advance(TimeSpan::FromDays(-1));
    Upload();
    EXPECT_TRUE(Sync()->IsAllSaved());
    ReachInCloud(9);
    Play();
    // ReachInCloud() touches only the progress, so coins and timer stay at 1.
    EXPECT_THAT(Stages(), ElementsAre(9, 1, 1));
}

TEST_F(CloudSave, WhatChangesDuringAnUploadGoesUpWithTheNext) {
    Play();
    int uploads = 0;
    AGame::Service<ICloudSaveData>()->SaveDataSavedSignal().AddListener([&](bool) { ++uploads; });
    StandIns::Set("backend=slow:1");
    // Not awaited: stage 1 and the trigger below come while this upload is under way.
    const Task<bool> upload = Sync()->SyncDataWithServer(/*forceAll=*/false);
    Reach(1);
    game->RunFrames(2);
    // Must not start a second upload beside the first, nor be forgotten: the count is still 1 when
    // the first is done, and reaches 2 later without another trigger from the test.
    CloudSaveGlobalData::Instance()->Config()->SyncTriggers().front()->TriggerSync();
    game->RunSeconds(1.5);
    EXPECT_TRUE(upload.Result());
    EXPECT_EQ(uploads, 1);
    Clock::Advance(TimeSpan::FromSeconds(1));
    // Too late for the second upload, which is why something is still waiting after it. The third
    // follows once the coins have been left alone for a while.
    SetCoins(2);
    game->RunSeconds(3);
    EXPECT_EQ(uploads, 2) << "A reason that came during the first.";
    EXPECT_FALSE(Sync()->IsAllSaved());
    game->RunSeconds(16);
    EXPECT_EQ(uploads, 3) << "The coins have come to rest.";
    Play("tablet");
    EXPECT_THAT(Stages(), ElementsAre(1, 2, 1));
}

TEST_F(CloudSave, ADeviceOnWhichNobodyPlaysTakesNothingFromAnother) {
    const auto hasDailyReward = [] { return Assets::Load<ADailyRewardTrack>("daily/tracks/week")->IsClaimable(); };
    Play("phone");
    Reach(1);
    Upload();
    Play("tablet");
    // The tablet now holds stage 1 and an unclaimed reward, as the cloud does.
    game.reset();
    Clock::Advance(TimeSpan::FromDays(7)); // Quests, deals and weeks begin anew, and a streak has ended.

    Play("phone");
    EXPECT_TRUE(hasDailyReward());
    Assets::Load<ADailyRewardTrack>("daily/tracks/week")->ClaimCurrentDailyReward();
    // The phone doesn't call Upload() after this. If the resets that the tablet makes by itself
    // counted as changes, its old stage 1 would go up as the newer copy and take stage 2 and the
    // claimed reward from the phone.
    Reach(2);
    Play("tablet");
    game->RunSeconds(60);
    EXPECT_TRUE(Sync()->IsAllSaved());
    Upload();
    Play("phone");
    EXPECT_THAT(Stages(), ElementsAre(2, 2, 2));
    EXPECT_FALSE(hasDailyReward());
}

TEST_F(CloudSave, ADeviceThatIsLeftOpenOverMidnightUploadsNothing) {
    // The copy below creates the folder "phone" but not its parent.
    fs::create_directories(root);
    fs::copy(Folders::Assets() / "../src/testing/saves/veteran", root / "phone"); // Offers pop up for that player.
    Play();
    AGame::Service<ICurrencyManager>()->SetCurrency(Assets::Load<ABaseCurrencyDefinition>("currencies/keys"), 1);
    Upload();
    Play();
    int uploads = 0;
    // Added after Play(), because the listener has to sit on the service of the session that is
    // being watched.
    AGame::Service<ICloudSaveData>()->SaveDataSavedSignal().AddListener([&](bool) { ++uploads; });
    Clock::Advance(TimeSpan::FromDays(1)); // Keys come back, and quests and deals begin anew.
    game->RunSeconds(20);
    EXPECT_TRUE(Sync()->IsAllSaved());
    EXPECT_EQ(uploads, 0);
}

TEST_F(CloudSave, AVariableThatTheCloudLacksGoesUpWithWhatThePlayerDoes) {
    const auto cloud = [] { return AGame::Service<ICloudSaveData>(); };
    Play();
    Upload();
    game->Finish(cloud()->DeleteDataOnCloud("gamesWon"));
    Clock::StopAt(DateTime::UnixEpoch); // Earlier versions left such a date behind.
    // Stamps the variable while the clock stands at the epoch, so its local date is 1 January
    // 1970.
    CloudSaveGlobalData::Instance()->Config()->MetadataVariable()->GetValue()->TrySetLocalSaveTimestamp("gamesWon");
    Clock::Reset();
    Play();
    EXPECT_TRUE(Sync()->IsAllSaved()) << "An update is no reason to upload.";
    // The coin is the player's own change. The upload it causes has to take the missing variable
    // along.
    SetCoins(1);
    Upload();
    EXPECT_FALSE(game->Finish(cloud()->LoadDataFromCloud({"gamesWon"})).Value().empty());
}

TEST_F(CloudSave, WhatThePlayerTapsForAsATimerEndsGoesUp) {
    Play();
    Upload();
    Input::FeedTap({1, 1});
    game->RunFrames(2);
    // A timer of 0 has expired by the first look at it. That alone leaves nothing to upload, but
    // the level changed right after it must count, though no frame lies between the two.
    AGame::Service<ITimerManager>()->CreateTimer("countdown", 0);
    EXPECT_TRUE(AGame::Service<ITimerManager>()->IsTimerExpired("countdown"));
    EXPECT_TRUE(Sync()->IsAllSaved());
    CurrentCampaign().CurrentProductionLevel(1);
    EXPECT_FALSE(Sync()->IsAllSaved());
}

// The phone is killed before the answer comes, and the back-end takes its time.
TEST_F(CloudSave, WhatIsBoughtDuringAnUploadSurvivesAQuit) {
    Play();
    Reach(1);
    Upload();
    Reach(2);
    game->RunSeconds(1.1);
    StandIns::Set("backend=slow:1");
    const Task<bool> upload = Sync()->SyncDataWithServer(/*forceAll=*/false);
    // The cloud has stage 1, stage 2 is on its way, and stage 3 comes too late for that upload.
    Reach(3);
    game->RunSeconds(0.5);
    EXPECT_FALSE(upload.IsDone());
    Application::NotifyPause(true);
    // Taken before the answer, so this copy doesn't know that stage 2 has arrived.
    CopyDevice("phone", "killed");
    game->Finish(upload);
    // Has to wait for the upload to finish, so that the stage 2 it stored gets a later time than
    // the change to 3.
    PutCloudAhead(TimeSpan::FromSeconds(2));
    Play("killed");
    EXPECT_THAT(Stages(), ElementsAre(3, 3, 3));
}

TEST_F(CloudSave, AnUploadThatArrivesAfterADeathLeavesNoChangeBehind) {
    Play();
    Reach(1);
    game->RunSeconds(1.1);
    StandIns::Set("backend=slow:1");
    const Task<bool> upload = Sync()->SyncDataWithServer(/*forceAll=*/false);
    game->RunFrames();
    // The copy still counts stage 1 as waiting, while the upload goes on to store it. The next
    // start must notice that both sides agree.
    CopyDevice("phone", "killed");
    EXPECT_TRUE(game->Finish(upload));
    Play("killed");
    EXPECT_TRUE(Sync()->IsAllSaved());
}

TEST_F(CloudSave, AFailedUploadMakesOldChangesNoNewer) {
    Play();
    Reach(1);
    Upload();
    Reach(2);
    game->RunSeconds(1.1);
    // The 9 is later than the change to 2 but earlier than the failed upload. If that attempt
    // renewed the change's time, 2 would win.
    ReachInCloud(9);
    StandIns::Set("backend=fail:1");
    EXPECT_FALSE(game->Finish(Sync()->SyncDataWithServer(/*forceAll=*/false)));
    EXPECT_EQ(game->TakeErrors().size(), 2u);
    Play();
    EXPECT_THAT(Stages(), ElementsAre(9, 2, 2));
}

TEST_F(CloudSave, AnUploadThatThrowsLeavesEverythingToTheNext) {
    Play();
    const auto cloud = AGame::Service<ICloudSaveData>();
    // The provider looks this service up for every upload, so without it the sync throws instead
    // of returning false.
    AGame::UnregisterService<ICloudSaveData>();
    EXPECT_ANY_THROW(game->Finish(Sync()->SyncDataWithServer(/*forceAll=*/false)));
    EXPECT_FALSE(Sync()->IsAllSaved());

    AGame::RegisterService<ICloudSaveData>(cloud);
    // One trigger must be enough. A sync that still counted as running after the exception would
    // block this one.
    CloudSaveGlobalData::Instance()->Config()->SyncTriggers().front()->TriggerSync();
    game->RunSeconds(0.5);
    EXPECT_TRUE(Sync()->IsAllSaved());
}

TEST_F(CloudSave, LinkingTheAccountUploadsEveryUnit) {
    Play();
    Upload();
    const auto cloud = AGame::Service<ICloudSaveData>();
    const std::size_t keys = game->Finish(cloud->RetrieveAllKeys()).Value().size();
    // Nothing has changed on the device, so an upload of changes alone wouldn't bring this key
    // back; the number of keys shows that it returned.
    EXPECT_TRUE(game->Finish(cloud->DeleteDataOnCloud("gamesWon")).Sucessfull());
    EXPECT_THAT(game->Finish(cloud->LoadDataFromCloud({"gamesWon"})).Value(), IsEmpty());
    AGame::Service<AuthenticationManager>()->OnPlatformAccountLinked().Dispatch();
    EXPECT_EQ(game->Finish(cloud->RetrieveAllKeys()).Value().size(), keys);
}

TEST_F(CloudSave, AFailedDownloadHoldsStartUpUntilItsWindowIsClosed) {
    Play();
    Reach(1);
    Upload();
    // Does by hand what Play() does, because the start has to stop at the first frame, before the
    // download.
    game.reset();
    Preferences::Unload();
    Folders::Data(root / "tablet");
    game.emplace(BootedGame::Until::FirstFrame);
    AGame::WhenService<AuthenticationManager>()->Then([](auto) { StandIns::Set("backend=fail"); });
    EXPECT_EQ(game->TextOf("ErrorWindow/Details"), "The server can't be reached.");
    game->RunSeconds(1);
    StandIns::Set("backend=ok");
    game->Tap("ErrorWindow/Ok");
    game->FinishLoading();
    EXPECT_THAT(Stages(), ElementsAre(1, 1, 1));
    // The provider gives its entries once. Start-up has had them, so this call returns none.
    EXPECT_THAT(game->Finish(Sync()->Provider()->LoadDataFromServer()), IsEmpty());
}

TEST_F(CloudSave, EveryTextComesBackAsItWent) {
    Play();
    // The number 9007199254740993 is 2^53 + 1, which a double would round to one less. 2.0 has to
    // keep its fraction, and "b" its place before "a".
    const ICloudSaveSyncProvider::Texts texts = {{"a", R"({"b":[1,2.0,0.1,9007199254740993],"a":"ä\n"})"},
                                                 {"b", R"("quoted")"},
                                                 {"c", "01/07/2030 12:00:00"},
                                                 {"d", "[1]"},
                                                 {"e", "7"},
                                                 {"f", ""}};
    EXPECT_TRUE(game->Finish(Sync()->Provider()->SaveDataToCloud(texts)));
    // A new provider, because one that has already downloaded gives no entries.
    const auto entries = game->Finish(New<ZelCloudSaveSyncProvider>()->LoadDataFromServer());
    for (const auto& [key, text] : texts)
        EXPECT_EQ(entries.at(key).Value, text);
}

TEST_F(CloudSave, TheButtonSaysHowItWentAndWhetherAllIsSaved) {
    Play();
    game->TapAndWait("TopPanel/Settings", 1.5);
    Instantiate(Assets::Load<SceneObject>("ui/account/save-now"), &game->WaitFor("SettingsWindow")->GetTransform());
    game->RunFrames(2);
    StandIns::Set("backend=fail:1");
    game->TapAndWait("SaveNow/Save");
    EXPECT_TRUE(game->Find("SaveNow/ChangesWaiting"));
    EXPECT_THAT(game->TextOf("HintMessage"), HasSubstr("Couldn't save"));
    // A failed sync logs two errors: the provider's with the reason, then a second that something
    // couldn't be synced.
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("Failed to save data to cloud: The server can't"),
                                                HasSubstr("couldn't be synced")));
    game->RunSeconds(4);
    game->TapAndWait("SaveNow/Save");
    EXPECT_TRUE(game->Find("SaveNow/AllSaved"));
    EXPECT_EQ(game->TextOf("HintMessage"), "Saved!");
}

TEST(CloudSaveConfigTest, TheAssetCheckSaysWhichLineToAddOrRemove) {
    TestGame game;
    Assets::Define("cloud-save/config", R"({"$type": "CloudSaveConfig", "MetadataVariable": "cloud-save/metadata",
        "VariablesToSyncWithServer": ["cloud-save/metadata", "menu/games-won"]})");
    const auto config = Assets::Load<CloudSaveConfig>("cloud-save/config");
    Assets::Load<DataAsset>("menu/games-lost");
    Assets::Load<DataAsset>("settings/user-id");
    config->Check(Location("config"));
    // The config must not list its own metadata, and lacks one variable that is loaded.
    // "settings/user-id" is loaded too but must not be reported, as exactly two errors are
    // allowed.
    EXPECT_THAT(
        game.TakeErrors(),
        ElementsAre(HasSubstr(R"(Remove the line "cloud-save/metadata")"),
                    HasSubstr(R"(config.json, add the line "menu/games-lost", above the line "menu/games-won")")));
}

} // namespace
} // namespace Entities
