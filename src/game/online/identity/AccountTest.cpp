#include "engine/app/DebugCommands.h"
#include "engine/assets/Assets.h"
#include "engine/device/CrashReport.h"
#include "engine/device/Folders.h"
#include "framework/data/variables/AVariable.h"
#include "framework/online/auth/adapters/CustomIDAdapters.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/persistence/storage/SavingManager.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "game/online/identity/KvoAuthenticationManager.h"
#include "game/online/identity/PublicProfileManager.h"
#include "game/online/identity/VariableUserIdProvider.h"
#include "standins/StandIns.h"
#include "standins/backend/BackendStandIn.h"
#include "testing/BootedGame.h"
#include "testing/TestBackend.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

void Do(std::string_view command) {
    DebugCommands::Parse(command)();
}

// Gives null as long as the service isn't available, which the tests use as a sign that start-up
// is still being held up.
Ref<KvoAuthenticationManager> Account() {
    return AGame::Service<AuthenticationManager>().As<KvoAuthenticationManager>();
}

std::string ValueOf(std::string_view variable) {
    return Assets::Load<AVariable<std::string>>(variable)->GetValue();
}

// The account service alone, on an initialised back-end.
Ref<KvoAuthenticationManager> AddAccount(TestGame& game) {
    game.Finish(AddBackend(game)->Initialize({}));
    return Instantiate(Assets::Load<SceneObject>("services/authentication"))->GetComponent<KvoAuthenticationManager>();
}

// Runs a first start without a platform user, and gives the ID of its account.
std::string MakeUnlinkedAccount() {
    TestGame game;
    // With nobody to sign in on the platform, only the last way is left: an anonymous sign-in that
    // creates an account.
    Do("no-platform-user");
    const auto account = AddAccount(game);
    game.Finish(account->Load({}));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Canceled"), HasSubstr("Player Auth Failed")));
    EXPECT_FALSE(account->IsLinkedToPlatform());
    // The next game finds a platform user again. If it still comes back with this ID, it must have
    // used the token.
    Do("platform-user:player");
    return account->PlayerId().value();
}

// Has to run before the game starts, because the service is built from this asset. The pause of
// 3600 seconds is far longer than a test, so the timer must be ended by hand.
void AllowTwoInvitations() {
    Assets::Define("services/authentication", R"({"components": [{
        "$type": "KvoAuthenticationManager", "GooglePlayGamesAdapter": {"$type": "GooglePlayGamesAuthAdapter"},
        "PlatformSignInWindow": "windows/link-invitation",
        "AccountLinkWindowShownCount": "account/link-invitations", "MaxAccountLinkPopupCount": 2,
        "PlatformLinkAccountCD": 3600}]})");
}

// Gives the names of saves and their backups without their folders, and passes over files of other
// kinds.
std::vector<std::string> SaveFiles() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Folders::Data()))
        if (file.path().extension() == ".dat" || file.path().extension() == ".bkp")
            names.push_back(file.path().filename());
    return names;
}

TEST(AccountTest, AFirstStartMakesALinkedAndNamedAccountToWhichLaterOnesReturn) {
    std::string id;
    {
        BootedGame game;
        id = Account()->PlayerId().value();
        EXPECT_TRUE(Account()->IsLinkedToPlatform());
        EXPECT_EQ(AGame::Service<PublicProfileManager>()->PlayerName(), "Player_" + id.substr(0, 6));
        EXPECT_EQ(CrashReport::GetKey("PlayerID"), id);
        // The reboot makes the service load again, so the ID below is the one that the second
        // sign-in has given.
        game.Reboot();
        EXPECT_EQ(ValueOf("account/player-id"), id);
        game.Finish(Account()->ChangePlayerName("Knight"));
        EXPECT_EQ(ValueOf("account/player-name"), "Knight");
    }
    // The token is enough: a platform that never answers is not asked.
    StandIns::Set("platform=silent");
    BootedGame game;
    EXPECT_EQ(Account()->PlayerId(), id);
    EXPECT_EQ(ValueOf("account/player-name"), "Knight");
    Account()->AnonymousSignOut();
    EXPECT_EQ(ValueOf("account/player-id") + ValueOf("account/player-name"), "");
}

TEST(AccountTest, NoProgressIsReadBeforeThePlayerIsKnown) {
    StandIns::Set("platform=silent");
    BootedGame game(BootedGame::Until::FirstFrame);
    game.RunSeconds(3);
    EXPECT_EQ(game.TextOf("Status"), "Signing you in…");
    // Sign-in is still going on at this point, so whatever is loaded by now was loaded too early.
    for (const Ref<IDataStorageDirty>& storage : SavingManager::Instance()->DataStorages())
        EXPECT_TRUE(storage->SaveID() == "settings" || !storage.As<ADataStorage>()->IsLoaded())
            << "Whatever opens '" << storage->SaveID() << "' must wait for loading/framework/cloud-sync.";
}

TEST(AccountTest, ASilentPlatformIsAskedAgainBeforeThereIsAnAccount) {
    StandIns::Set("platform=silent");
    BootedGame game(BootedGame::Until::FirstFrame);
    EXPECT_EQ(game.TextOf("ErrorWindow/Details"), "The platform doesn't answer.");
    StandIns::Set("platform=ok");
    // An answering platform alone doesn't get start-up going again; it takes the tap that closes
    // the window.
    game.RunSeconds(1);
    EXPECT_FALSE(Account());
    game.Tap("ErrorWindow/Ok");
    game.FinishLoading();
    EXPECT_TRUE(Account()->IsLinkedToPlatform());
    game.TakeErrors();
}

TEST(AccountTest, ANetworkFailureNeverCostsTheTokenOfAnUnlinkedAccount) {
    const std::string id = MakeUnlinkedAccount();
    // Losing one call costs only the resumption, and the anonymous sign-in right after it succeeds
    // with the same token. Losing three costs both calls of the first pass, then a pause of 5
    // seconds, then the resumption of the second pass; the fourth call succeeds.
    for (const auto& [mode, seconds] : {std::pair("backend=fail:1", 0), {"backend=fail:3", 5}}) {
        TestGame game;
        const auto account = AddAccount(game);
        // Set after AddAccount, so that the initialisation of the back-end doesn't use up the
        // failures.
        StandIns::Set(mode);
        const double start = Time::UnscaledNow();
        game.Finish(account->Load({}));
        EXPECT_EQ(account->PlayerId(), id);
        EXPECT_NEAR(Time::UnscaledNow() - start, seconds, 0.4) << "Without an error window, a pass ends in a pause.";
        EXPECT_THAT(game.TakeErrors(), Contains("[KvoAuthenticationManager] Sign in failed with error code: 1"));
    }
}

TEST(AccountTest, ANewDeviceThatLosesOneCallStillFindsTheLinkedAccount) {
    const auto signIn = [](std::string_view backend) {
        TestGame game;
        const auto account = AddAccount(game);
        StandIns::Set(backend);
        game.Finish(account->Load({}));
        game.TakeErrors();
        const std::string id = account->PlayerId().value();
        // Without its token, the next run is like one on a new device and can find the account
        // only through the platform's user.
        account->ClearSessionToken();
        return id;
    };
    const std::string id = signIn("backend=ok");
    // The lost call is the platform's sign-in. Going straight on to an anonymous one would create
    // a second account, so the pass ends there and the next one finds the first account.
    EXPECT_EQ(signIn("backend=fail:1"), id);
}

TEST(AccountTest, ARejectedTokenLeadsOnToThePlatform) {
    const std::string lost = MakeUnlinkedAccount();
    // The back-end forgets its accounts with this file, so it refuses the token instead of being
    // out of reach. That difference is what opens the way to the platform.
    std::filesystem::remove(StandIns::BackendStandIn::File());
    TestGame game;
    const auto account = AddAccount(game);
    game.Finish(account->Load({}));
    EXPECT_NE(account->PlayerId(), lost);
    EXPECT_TRUE(account->IsLinkedToPlatform());
    EXPECT_THAT(game.TakeWarnings(), Contains(HasSubstr("Session expired")));
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("error code: 51")));
}

TEST(AccountTest, ASessionThatExpiresWhileTheGameRunsIsRenewed) {
    BootedGame game;
    const std::string lost = Account()->PlayerId().value();
    std::filesystem::remove(StandIns::BackendStandIn::File());
    // This call is the first to find out that the session is gone. It fails itself, and the
    // renewal that it sets off runs in the background, hence the half second before the account is
    // looked at again.
    EXPECT_EQ(game.Finish(Account()->LinkPlatform({})).ErrorCode(), RequestFailedException::InvalidToken);
    game.RunSeconds(0.5);
    game.TakeErrors();
    EXPECT_NE(Account()->PlayerId(), lost);
    EXPECT_TRUE(Account()->IsLinkedToPlatform());
}

TEST(AccountTest, WhenEveryWayFailsClosingTheErrorWindowTriesAgain) {
    BootedGame game(BootedGame::Until::FirstFrame);
    // The back-end begins to fail only once this service exists, so whatever start-up does before
    // that still gets through.
    AGame::WhenService<OrmunGameServicesManager>()->Then([](auto) { StandIns::Set("backend=fail"); });
    EXPECT_EQ(game.TextOf("ErrorWindow/Details"), "The server can't be reached.");
    game.RunSeconds(1);
    game.TakeErrors();
    StandIns::Set("backend=ok");
    game.Tap("ErrorWindow/Ok");
    game.FinishLoading();
    EXPECT_TRUE(Account()->IsLinkedToPlatform());
}

TEST(AccountTest, ARebootInTheMiddleOfSigningInStartsOverCleanly) {
    for (const char* service : {"backend", "platform"}) {
        StandIns::Set(service + std::string("=slow:1"));
        BootedGame game(BootedGame::Until::FirstFrame);
        // The reboot comes while the slowed service still owes its answer.
        game.RunSeconds(0.8);
        game.Reboot();
        EXPECT_TRUE(Account()->IsSignedIn());
        // With a token, the second round would resume its session and never ask the slow platform.
        Account()->ClearSessionToken();
        StandIns::Reset();
    }
}

TEST(AccountTest, ANotificationIsShownAtOneStartOnly) {
    // The start in the middle has no new message. It must finish without a tap, which shows that
    // the first message isn't brought up again.
    for (const char* unread : {"Hello", "", "Hello again"}) {
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        if (*unread) Do(std::string("backend-notice:") + unread);
        game.Start();
        if (*unread) {
            EXPECT_EQ(game.TextOf("AccountNoticeWindow/Message"), unread);
            game.RunSeconds(1);
            // Start-up waits for the message to be closed, although the player is already signed
            // in.
            EXPECT_FALSE(Account());
            game.Tap("AccountNoticeWindow/Ok");
        }
        game.FinishLoading();
    }
}

TEST(AccountTest, ANotificationWithoutAReadableDateHoldsNothingUp) {
    // A platform that refuses each sign-in and attaches a message whose date can't be parsed.
    struct RefusingPlatform : EOSAuthAdapter {
        Task<ZelResponse<>> SignIn(SignInRequest) override {
            const PlayerNotification notice{.message = "Come back later", .createdAt = "yesterday"};
            const AuthenticationException refusal(AuthenticationException::InvalidUserState, "No", {notice});
            co_return ZelResponse<>::GetInvalidResponse(std::make_exception_ptr(refusal));
        }
    };
    BootedGame game;
    // The refusal leaves its message with the service, where ShowNotifications finds it.
    game.Finish(Account()->SignInPlatform(New<RefusingPlatform>(), {}));
    // Kept as a task and finished further down, because it ends only after the tap that closes the
    // window.
    const Task<> reading = Account()->ShowNotifications();
    EXPECT_EQ(game.TextOf("AccountNoticeWindow/Message"), "Come back later");
    game.RunSeconds(1);
    game.Tap("AccountNoticeWindow/Ok");
    game.Finish(reading);
    EXPECT_EQ(game.TakeErrors().size(), 2u);
}

TEST(AccountTest, LinkingToAUserWhoHasAnotherAccountOpensTheWindowAlongside) {
    BootedGame game;
    Account()->AnonymousSignOut();
    Account()->ClearSessionToken();
    // Now the device is signed in to a new account, while the platform's user still belongs to the
    // first. Linking the two must therefore fail.
    game.Finish(Account()->AnonymousSignIn({.createAccount = true}));

    EXPECT_EQ(game.Finish(Account()->LinkPlatform({})).ErrorCode(), AuthenticationException::AccountAlreadyLinked);
    EXPECT_EQ(game.TakeErrors().size(), 3u);
    game.WaitFor("AccountConflictWindow");
}

TEST(AccountTest, InvitationsToLinkAreSpacedAndCounted) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    AllowTwoInvitations();
    game.Start();
    game.FinishLoading();
    int closed = 0;
    const auto invite = [&] { return Account()->TryToShowAccountLinkPopup([&] { ++closed; }); };
    EXPECT_FALSE(invite()) << "The account is linked.";
    // A linked account is never invited, so the link made at the start has to go first.
    game.Finish(Account()->CurrentPlatformAdapter()->UnlinkAccount());

    // Here shown is the number of invitations already closed. The callback must leave it unchanged
    // while the window is open and raise it by one after the tap.
    for (const int shown : {0, 1}) {
        EXPECT_TRUE(invite());
        game.RunSeconds(1);
        EXPECT_EQ(closed, shown);
        game.TapAndWait("Later");
        EXPECT_EQ(closed, shown + 1);
        // After the first round the running timer refuses; after the second the limit of two is
        // reached as well.
        EXPECT_FALSE(invite());
        AGame::Service<ITimerManager>()->ExpireRunningTimer("PlatformLinkPopupCD", Expiry::Immediately);
    }
    // The timer has been ended, so the count alone refuses this one.
    EXPECT_FALSE(invite());
}

TEST(AccountTest, NothingOfADeletedAccountComesBackAtTheQuit) {
    std::string deleted;
    {
        BootedGame game;
        deleted = Account()->PlayerId().value();
        // Gives every storage a save and a backup, so that there is something to delete or to
        // keep.
        for (const Ref<IDataStorageDirty>& storage : SavingManager::Instance()->DataStorages()) {
            storage.As<ADataStorage>()->Save();
            storage.As<ADataStorage>()->BackupData();
        }
        const std::vector<std::string> before = SaveFiles();
        StandIns::Set("backend=fail:1");
        // The lost call must leave everything as it was: the player signed in and all files in
        // place.
        EXPECT_FALSE(game.Finish(Account()->DeleteAccountWithData()));
        EXPECT_TRUE(Account()->IsSignedIn());
        EXPECT_THAT(SaveFiles(), testing::UnorderedElementsAreArray(before));

        EXPECT_TRUE(game.Finish(Account()->DeleteAccountWithData()));
        EXPECT_FALSE(Account()->SessionTokenExists());
        game.RunSeconds(2);
        // Changed data would normally be written when the game ends, which happens at the close of
        // this block. After the deletion it must not be.
        for (const Ref<IDataStorageDirty>& storage : SavingManager::Instance()->DataStorages())
            storage->SetAsDirty();
    }
    EXPECT_THAT(SaveFiles(), IsEmpty());

    BootedGame game;
    EXPECT_NE(Account()->PlayerId(), deleted);
    // The ban on writing ended with the game that deleted the account; a new one saves again.
    EXPECT_THAT(SaveFiles(), Contains("settings.dat"));
}

TEST(AccountTest, TheUserIDMayComeFromAVariable) {
    TestGame game;
    Assets::Load<AVariable<std::string>>("account/player-id")->SetValue("abc");
    const auto provider =
        game.Build(R"({"components": [{"$type": "VariableUserIdProvider", "UserIdVariable": "account/player-id"}]})");
    EXPECT_EQ(AGame::Service<IQorvUserIDProvider>()->GetQorvUserID(), "abc");
    // A provider without a variable gives an empty ID and reports one error.
    EXPECT_EQ(New<VariableUserIdProvider>()->GetQorvUserID(), "");
    EXPECT_THAT(game.TakeErrors(), ElementsAre("User id variable missing"));
}

} // namespace
} // namespace Entities
