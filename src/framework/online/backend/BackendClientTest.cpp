/*
 * Drives a BackendClient through whole frames of a test game and checks what is left in its state,
 * its stored token and its signals. The fixture adds a client whose signals write into events; a
 * test starts a task, lets game.Finish or the frame methods carry it to its end, and then
 * compares. StandIns::Set changes how the back-end behaves in mid-test, and Restart replaces game
 * and client to show what outlives them. The last two tests need no fixture: one asks the booted
 * game's own back-end, the other checks the response type alone.
 */
#include "framework/online/backend/BackendClient.h"

#include "engine/app/DebugCommands.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/values/UDateTime.h"
#include "framework/online/backend/IPlatformSignIn.h"
#include "framework/online/backend/ZelResponse.h"
#include "framework/rewards/model/RewardInstances.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"
#include "testing/TestBackend.h"

#include <gmock/gmock.h>

#include <thread>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class BackendClientTest : public testing::Test {
protected:
    void SetUp() override { Start(); }

    // The listeners are added before Initialize, so that no signal is missed. Restart comes
    // through here too and leaves events as it is, so the list runs on across restarts.
    void Start() {
        client = AddBackend(game);
        client->SignedIn().AddListener([this] { events.push_back("in"); });
        client->SignedOut().AddListener([this] { events.push_back("out"); });
        client->Expired().AddListener([this] { events.push_back("expired"); });
        client->SignInFailed().AddListener(
            [this](RequestFailedException failure) { events.push_back(Format("failed {0}", failure.ErrorCode())); });
        game.Finish(client->Initialize({}));
    }

    // As after a kill: only what has reached the disk is left.
    void Restart() {
        game.Reboot();
        // Must come before Start, or the new client could still see preferences that never reached
        // the disk.
        Preferences::Unload();
        Start();
    }

    Task<> SignIn() { return client->SignInAnonymously({.createAccount = true}); }

    // Kind is the exception class whose code is wanted. Cloud save calls need CloudSaveException
    // here, the class the client gives to all their failures.
    template <class Kind = RequestFailedException, class T> int CodeOf(const Task<T>& call) {
        return FailureCodeOf<Kind>([&] { game.Finish(call); });
    }

    std::vector<std::string> events;
    TestGame game;
    Ref<BackendClient> client;
};

TEST_F(BackendClientTest, TheStoredTokenBringsThePlayerBackAndIsNowhereInTheClear) {
    // With no stored token and createAccount false there is no player to return to, and none is
    // made.
    EXPECT_EQ(CodeOf(client->SignInAnonymously({})), AuthenticationException::AccountNotFound);
    game.Finish(SignIn());
    const auto player = client->PlayerId();
    const std::string name = game.Finish(client->UpdatePlayerName("Knight"));

    Restart();
    EXPECT_FALSE(client->IsSignedIn());
    game.Finish(SignIn());
    EXPECT_EQ(client->PlayerId(), player);
    EXPECT_EQ(client->PlayerName(), name);
    // Searches every file as raw bytes, whatever its format. The player must be signed in here: an
    // empty token would count as found in any file.
    for (const auto& file : std::filesystem::recursive_directory_iterator(Folders::Data()))
        if (file.is_regular_file()) EXPECT_THAT(Files::ReadBytes(file), Not(HasSubstr(client->AccessToken()))) << file;
}

TEST_F(BackendClientTest, OnlyTheBackEndsRefusalOfTheTokenDropsIt) {
    game.Finish(SignIn());
    client->SignOut();
    // Signed out, the client answers with code 51 itself or passes it on, but the stored token
    // survives, as the check after the next failure shows.
    EXPECT_EQ(CodeOf(client->GetPlayerInfo()), RequestFailedException::InvalidToken);
    // One call uses this failure up, so the sign-in after it succeeds without a reset.
    StandIns::Set("backend=fail:1");
    EXPECT_EQ(CodeOf(SignIn()), RequestFailedException::Unreachable);
    EXPECT_TRUE(client->SessionTokenExists());

    game.Finish(SignIn());
    game.Finish(client->DeleteAccount());
    // The account is gone, so its token is refused. That ends the session and drops the stored
    // token, where code 1 above left it alone.
    EXPECT_EQ(CodeOf<CloudSaveException>(client->LoadAll()), RequestFailedException::InvalidToken);
    EXPECT_FALSE(client->IsSignedIn());
    EXPECT_FALSE(client->SessionTokenExists());
    // The second session ends with "expired" alone and no "out". The refused GetPlayerInfo left no
    // event, as nobody was signed in.
    EXPECT_THAT(events, ElementsAre("in", "out", "failed 1", "in", "expired"));
}

TEST_F(BackendClientTest, ASecondSignInIsRefusedWhileOneRunsOrStands) {
    // Not finished yet on purpose: the next line needs a sign-in that is still running.
    const Task<> first = SignIn();
    EXPECT_EQ(CodeOf(SignIn()), AuthenticationException::InvalidUserState);
    game.Finish(first);
    EXPECT_EQ(CodeOf(client->SignInWith("platform", "ann", {true})), AuthenticationException::InvalidUserState);
    // SwitchProfile gives no task, so its refusal is thrown at once.
    EXPECT_THROW(client->SwitchProfile("other"), AuthenticationException);
}

TEST_F(BackendClientTest, EachProfileHasItsOwnPlayer) {
    game.Finish(SignIn());
    const auto first = client->PlayerId();
    client->SignOut();
    // Nobody is signed in at this point, so it is the name that is refused and not the client's
    // state.
    EXPECT_THROW(client->SwitchProfile("../other"), AuthenticationException);
    client->SwitchProfile("other");
    game.Finish(SignIn());
    EXPECT_NE(client->PlayerId(), first);

    // Clears the token of "other" only. The one of "default" stays, which is why the sign-in below
    // finds the first player again.
    client->SignOut(BackendClient::Credentials::Clear);
    EXPECT_FALSE(client->SessionTokenExists());
    client->SwitchProfile("default");
    game.Finish(SignIn());
    EXPECT_EQ(client->PlayerId(), first);
}

TEST_F(BackendClientTest, TheRecordFollowsLinks) {
    game.Finish(SignIn());
    game.Finish(client->Link("platform", "ann", {}));
    // Link has already brought the client's record up to date; no GetPlayerInfo is needed in
    // between.
    EXPECT_EQ(client->PlayerInfo()->UserIdAt("platform"), "ann");
    game.Finish(client->Unlink("platform"));
    EXPECT_EQ(client->PlayerInfo()->UserIdAt("platform"), std::nullopt);
}

TEST_F(BackendClientTest, AnswersComeInTheNextFrameAndInOrderAndALostCallChangesNothing) {
    game.Finish(SignIn());
    events.clear();
    const Task<> kept = client->Save({{"a", 1}});
    // Set between the two saves, so it strikes the second and spares the first.
    StandIns::Set("backend=fail:1");
    const Task<> lost = client->Save({{"a", 2}});
    const Task<CloudItems> loaded = client->LoadAll();
    // The callbacks are added in the reverse order of the calls, so the order checked below can
    // only come from the calls.
    loaded.OnDone([this] { events.push_back("loaded"); });
    lost.OnDone([this] { events.push_back("lost"); });
    kept.OnDone([this] { events.push_back("kept"); });
    EXPECT_THAT(events, ElementsAre());

    game.RunFrames();
    EXPECT_THAT(events, ElementsAre("kept", "lost", "loaded"));
    EXPECT_EQ(CodeOf<CloudSaveException>(lost), RequestFailedException::Unreachable);
    // Still 1: the lost save wrote nothing, though the load was called after it.
    EXPECT_EQ(loaded.Result().at("a").value, 1);
}

TEST_F(BackendClientTest, ASlowOrSilentBackEndHoldsItsAnswers) {
    StandIns::Set("backend=silent");
    const Task<> signIn = SignIn();
    game.RunSeconds(1);
    StandIns::Set("backend=slow:2");
    // The delay counts from the call, not from the change of setting: after 1 + 0.9 = 1.9 seconds
    // the answer is still held, after 2.1 it is there.
    game.RunSeconds(0.9);
    EXPECT_FALSE(signIn.IsDone());
    game.RunSeconds(0.2);
    EXPECT_TRUE(client->IsSignedIn());
}

TEST_F(BackendClientTest, AnAnswerThatComesTooLateIsDropped) {
    StandIns::Set("backend=silent");
    EXPECT_EQ(CodeOf(SignIn()), RequestFailedException::Unreachable);
    StandIns::Set("backend=ok");
    // Gives the held answer time to arrive. The client has already reported the sign-in as failed,
    // so it must neither sign in nor store a token now.
    game.RunSeconds(1);
    EXPECT_FALSE(client->IsSignedIn());
    EXPECT_FALSE(client->SessionTokenExists());
}

TEST_F(BackendClientTest, TheWorkerFinishesItsQueueWhenTheGameEnds) {
    // Not Restart, since NeverWaitForWorker has to be called before Initialize.
    game.Reboot();
    client = AddBackend(game);
    client->NeverWaitForWorker();
    // Frames don't wait for this worker, and would be through before it.
    for (const Task<>& call : {client->Initialize({}), SignIn()}) {
        while (!call.IsDone()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(16));
            game.RunFrames();
        }
    }
    // Each save has its own key, so every job lost from the queue would lower the count below 20.
    for (int key = 0; key < 20; ++key)
        client->Save({{std::to_string(key), key}}).Forget();

    Restart();
    game.Finish(SignIn());
    EXPECT_EQ(game.Finish(client->ListAllKeys()).size(), 20u);
}

TEST_F(BackendClientTest, APostedNoticeReachesThePlayerWhoSignsIn) {
    DebugCommands::Parse("backend-notice:Hello")();
    DebugCommands::Parse("backend-notice:Again")();
    game.Finish(SignIn());
    const std::vector<PlayerNotification> notices = game.Finish(client->GetNotifications());
    ASSERT_EQ(notices.size(), 2u);
    EXPECT_EQ(notices[0].message, "Hello");
    // The times are decimal texts and are compared as numbers, since as texts "10" would come
    // before "9".
    EXPECT_LT(std::stoll(notices[0].createdAt), std::stoll(notices[1].createdAt));
    EXPECT_EQ(client->LastNotificationDate(), notices[1].createdAt);
}

TEST_F(BackendClientTest, TwoDataFoldersWithOneFileAndOneUserAreOnePlayer) {
    // Kept before signInOn moves the data folder, so that the three device folders lie side by
    // side and not within one another.
    const std::filesystem::path home = Folders::Data();
    DebugCommands::Parse("backend-file:" + (home / "shared.sqlite").string())();
    const auto signInOn = [&](const char* device) {
        // The folder is set before the restart, so that the new client starts on this device's
        // files. No token is stored there yet, so only the platform's code can lead to the same
        // player.
        Folders::Data(home / device);
        Restart();
        const std::string code = game.Finish(AGame::Service<IPlatformSignIn>()->RequestServerSideAccess(true));
        game.Finish(client->SignInWith(IPlatformSignIn::Provider, code, {.createAccount = true}));
    };
    signInOn("phone");
    game.Finish(client->Save({{"age", 3}}));
    signInOn("tablet");
    EXPECT_EQ(game.Finish(client->Load({"age"})).at("age").value, 3);

    DebugCommands::Parse("platform-user:guest")();
    signInOn("laptop");
    // The file is the same but the user is another, so the save of age 3 isn't visible.
    EXPECT_TRUE(game.Finish(client->LoadAll()).empty());
    DebugCommands::Parse("no-platform-user")();
    EXPECT_EQ(game.Finish(AGame::Service<IPlatformSignIn>()->Authenticate()), SignInStatus::Canceled);
}

TEST(BackendOfTheGameTest, HasSixBoardsWithRivalsForEveryTierAndKnowsTheWelcomeCode) {
    BootedGame game;
    const auto client = AGame::Service<BackendClient>();
    game.Finish(client->Initialize({}));
    // The booted game may have signed in by itself, and a second sign-in would be refused with
    // InvalidUserState.
    if (!client->IsSignedIn()) game.Finish(client->SignInAnonymously({.createAccount = true}));

    for (const std::string board :
         {"weekly-coins", "weekly-enemies", "weekly-quests", "total-ages", "total-dungeons", "total-power"}) {
        // Ranks count from 0, so a rank above 100 means that at least 101 entries lead a score of
        // 0.
        EXPECT_GT(game.Finish(client->AddPlayerScore(board, 0)).rank, 100) << board;
        const bool resets = game.Finish(client->GetVersions(board)).nextReset > DateTime::MinValue;
        EXPECT_EQ(resets, board.starts_with("weekly")) << board;
    }
    const std::string answer = game.Finish(
        client->CallModuleEndpoint("PromoCodes", "ValidatePromoCode", JsonValue::Object({{"promoCode", "WELCOME"}})));
    // Parsed twice: the function's result is a JSON string whose content is itself a JSON text.
    const JsonValue definition = JsonValue::Parse(JsonValue::Parse(answer).AsString());
    const JsonValue& reward = definition["actions"].Items().at(0)["RewInstance"];
    EXPECT_TRUE(JsonNetDataStorageUtils::Deserialize<Ref<ARewardInstance>>(reward));
    EXPECT_GT(JsonNetDataStorageUtils::Deserialize<UDateTime>(definition["expirationDate"]).Value().Year(), 2100);
}

TEST(ZelResponseTest, AFailureKeepsItsExceptionAndOnlyTheBackEndsHasACode) {
    const auto refused = ZelResponse<int>::GetInvalidResponse(std::make_exception_ptr(CloudSaveException(404, "Gone")));
    EXPECT_FALSE(refused.Sucessfull());
    EXPECT_EQ(refused.ErrorCode(), 404);
    EXPECT_EQ(refused.FailureReason(), "Gone");
    EXPECT_EQ(refused.Value(), 0);
    EXPECT_TRUE(ErrorAs<CloudSaveException>(refused.Exception()));
    EXPECT_FALSE(ErrorAs<AuthenticationException>(refused.Exception()));
    // An IOException isn't a RequestFailedException, so the code keeps its default of 0.
    EXPECT_EQ(ZelResponse<>::GetInvalidResponse(std::make_exception_ptr(IOException("Disk"))).ErrorCode(), 0);
}

} // namespace
} // namespace Qorv
