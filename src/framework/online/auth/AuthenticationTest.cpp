/*
 * Tests accounts, names, profiles, links and the platform login against a test back-end. The
 * Authentication fixture builds a small game, initializes the client and loads the manager; its
 * tests then bring tasks to their end with game.Finish, or read Result at once where a task has to
 * be over already. Debug commands set how the back-end and the platform behave, so they come
 * before the step that they are meant to affect. Logged errors are part of what is tested, and the
 * exact lists expected of TakeErrors count on each call returning only what was logged since the
 * last one.
 */
#include "engine/app/DebugCommands.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/auth/adapters/AbsentPlatformAdapters.h"
#include "framework/online/auth/adapters/CustomIDAdapters.h"
#include "framework/online/auth/adapters/GooglePlayGamesAuthAdapter.h"
#include "framework/online/auth/platform/PlayGamesManager.h"
#include "framework/online/auth/platform/PlayGamesSignInButton.h"
#include "framework/ui/state/MultiStateBehaviours.h"
#include "standins/StandIns.h"
#include "testing/TestBackend.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

// Answers both calls with a fixed response, so that a test can choose the failure that the manager
// has to explain. The manager's log prefix carries this class's name, which the expected texts
// repeat.
class RefusingAdapter : public EOSAuthAdapter {
public:
    explicit RefusingAdapter(ZelResponse<> response) : response_(std::move(response)) {}

    Task<ZelResponse<>> SignIn(SignInRequest) override { co_return response_; }
    Task<ZelResponse<>> LinkAccount(LinkRequest) override { co_return response_; }

private:
    ZelResponse<> response_;
};

// The members are initialized in the order of their declaration and before the constructor's body:
// the game, then the back-end in it, then the manager. Only then can the body initialize the
// client and load the manager.
class Authentication : public testing::Test {
protected:
    Authentication() {
        game.Finish(client->Initialize({}));
        game.Finish(manager->Load({}));
    }

    // The assertion leaves only this helper when it fails, so the test that called it still runs
    // on.
    void SignIn() { ASSERT_TRUE(game.Finish(manager->AnonymousSignIn({.createAccount = true})).Sucessfull()); }

    TestGame game;
    const Ref<BackendClient> client = AddBackend(game);
    // Only the platform adapter is set. The manager's windows stay empty, which the notification
    // test relies on.
    const Ref<AuthenticationManager> manager = game.Build(R"({"components": [{"$type": "AuthenticationManager",
        "GooglePlayGamesAdapter": {"$type": "GooglePlayGamesAuthAdapter"}}]})")
                                                   ->GetComponent<AuthenticationManager>();
};

// The suffix keeps its mark, so name and suffix joined give the full name again: "A#B#7" becomes
// "A#B" and "#7". Without a mark, the whole text is the name.
TEST(PlayerNames, AreSplitAtTheLastMark) {
    const std::string cases[][3] = {{"", "", ""}, {"Knight", "Knight", ""}, {"#12", "", "#12"}, {"A#B#7", "A#B", "#7"}};
    for (const auto& [fullName, name, suffix] : cases) {
        EXPECT_EQ(AuthenticationManager::SplitNameAndSuffix(fullName).name, name);
        EXPECT_EQ(AuthenticationManager::SplitNameAndSuffix(fullName).suffix, suffix);
    }
}

TEST_F(Authentication, TheFallBackNameHoldsUntilTheBackEndAcceptsAnother) {
    std::vector<std::string> heard;
    manager->NameChangedSignal().AddListener([&](const std::string& name) { heard.push_back(name); });
    EXPECT_EQ(manager->PlayerFullName(), "Player_Undefined");
    SignIn();

    // The space makes the name invalid. The refusal comes back as an error code and is logged, and
    // the player keeps the fall-back name, made of "Player_" and the first six characters of the
    // ID.
    EXPECT_EQ(game.Finish(manager->ChangePlayerName("a b")).ErrorCode(), AuthenticationException::InvalidParameters);
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("change username to 'a b'")));
    EXPECT_EQ(manager->PlayerName(), "Player_" + manager->PlayerId()->substr(0, 6));

    const std::string fullName = game.Finish(manager->ChangePlayerName("Knight")).Value();
    EXPECT_THAT(fullName, StartsWith("Knight#"));
    EXPECT_EQ(manager->PlayerName() + manager->PlayerNameSuffix(), fullName);
    // One entry only: the refused name sent no signal.
    EXPECT_THAT(heard, ElementsAre(fullName));
}

TEST_F(Authentication, SigningOutKeepsTheWayBackAndEachProfileHasItsOwn) {
    SignIn();
    // Signing in while already signed in has to succeed too.
    SignIn();
    const auto first = manager->PlayerId();
    manager->SwitchProfile("second");
    EXPECT_EQ(game.TakeErrors().size(), 1u) << "Not while somebody is signed in.";

    manager->AnonymousSignOut();
    manager->SwitchProfile("second");
    // The stored token belongs to the profile, so "second" has none yet and gets a new account.
    // Back in "default", the first token is found again and leads to the first ID.
    SignIn();
    EXPECT_NE(manager->PlayerId(), first);
    manager->AnonymousSignOut();
    manager->SwitchProfile("default");
    SignIn();
    EXPECT_EQ(manager->PlayerId(), first);
}

TEST_F(Authentication, ALinkIsAnnouncedAndLeadsThePlatformsUserBackToTheAccount) {
    SignIn();
    const auto linked = manager->PlayerId();
    std::string heard;
    manager->OnPlatformAccountLinked().AddListener([&] { heard += "linked "; });
    manager->OnPlatformAccountLinkResponse().AddListener([&](const ZelResponse<>&) { heard += "answered "; });
    EXPECT_EQ(manager->GetExternalIds(game.Finish(manager->GetPlayerInfo())), "None");

    // An attempt without an adapter still sends the response signal, which gives the first
    // "answered". The successful link then sends "linked" before its own "answered".
    EXPECT_FALSE(game.Finish(manager->LinkPlatform(nullptr, {})).Sucessfull());
    EXPECT_TRUE(game.Finish(manager->LinkPlatform({})).Sucessfull());
    EXPECT_EQ(heard, "answered linked answered ");
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("No platform adapter"), EndsWith("successful: True")));
    // Fetching again is needed, since the record from before the link still lists no external ID.
    game.Finish(manager->GetPlayerInfo());
    EXPECT_EQ(manager->GetExternalIds(*manager->PlayerInfo()), "platform ");

    manager->AnonymousSignOut();
    // With the token gone, an anonymous sign-in can't return to the account. The sign-in below
    // therefore reaches the old ID through the platform's user alone.
    manager->ClearSessionToken();
    EXPECT_FALSE(manager->IsLinkedToPlatform());
    game.Finish(manager->SignInPlatform(manager->CurrentPlatformAdapter(), {}));
    EXPECT_EQ(manager->PlayerId(), linked);
    EXPECT_TRUE(manager->IsLinkedToPlatform());
    game.Finish(manager->CurrentPlatformAdapter()->UnlinkAccount());
    EXPECT_FALSE(manager->IsLinkedToPlatform());
}

// A sign-in has to log exactly one error and a link exactly three, the last of which explains the
// failure. The exception's type counts as well as its code: 100 means an invalid parameter in an
// AuthenticationException, but gets the general text in a RequestFailedException.
TEST_F(Authentication, EachKindOfFailureIsExplainedInTheLog) {
    const auto refusal = [](int code) { return std::make_exception_ptr(AuthenticationException(code, "No")); };
    const auto failure = [](int code) { return std::make_exception_ptr(RequestFailedException(code, "No")); };
    struct Case {
        std::exception_ptr error;
        std::string ofSignIn;
        // Takes the sign-in's text unless a case gives its own, as 102 and 103 do. It has to stay
        // below ofSignIn, because members are initialized in the order of declaration.
        std::string ofLink = ofSignIn;
    };
    const Case cases[] = {
        {refusal(100), "Parameter is empty or invalid."},
        {refusal(101), "Player is not authorized to perform this operation."},
        {refusal(102), "error code 102, Message: No", "Opening Resolution Window"},
        {refusal(103), "error code 103, Message: No", "limit of links for this provider type."},
        {refusal(51), "Access token is invalid/expired"},
        {failure(1), "due to network error"},
        {failure(100), "error code 100, Message: No"},
        {std::make_exception_ptr(IOException("No")), "due to unexpected error Message: No"},
    };
    for (const Case& each : cases) {
        const auto adapter = New<RefusingAdapter>(ZelResponse<>::GetInvalidResponse(each.error));
        game.Finish(manager->SignInPlatform(adapter, {}));
        EXPECT_THAT(game.TakeErrors(), ElementsAre(EndsWith(each.ofSignIn)));
        game.Finish(manager->LinkPlatform(adapter, {}));
        EXPECT_THAT(game.TakeErrors(),
                    ElementsAre("[AuthenticationManager] (RefusingAdapter) LinkResponse: successful: False",
                                EndsWith("Link failure reason: No Message: No"), EndsWith(each.ofLink)));
    }
}

TEST_F(Authentication, ANotificationWithoutAWindowHoldsNothingUpAndStaysUnread) {
    // The notice has to exist before the sign-in, which is when notifications are gathered.
    DebugCommands::Parse("backend-notice:Hello")();
    SignIn();
    game.Finish(manager->ShowNotifications());
    EXPECT_EQ(AuthenticationManager::LastReadNotificationDate(), 0);
}

TEST_F(Authentication, ASecondAuthenticationFailsAtOnceAndLeavesTheFirstAlone) {
    const auto adapter = manager->CurrentPlatformAdapter();
    const auto first = adapter->SignIn({.createAccount = true});
    // The first task has run far enough to set the adapter's signing-in flag, so this one is
    // refused without waiting. The second refusal shows that the first refusal didn't clear that
    // flag.
    EXPECT_EQ(adapter->SignIn({}).Result().FailureReason(), "Player Auth Failed");
    EXPECT_EQ(adapter->SignIn({}).Result().FailureReason(), "Player Auth Failed");
    EXPECT_TRUE(game.Finish(first).Sucessfull());
}

TEST_F(Authentication, ThePlatformsFailuresSayWhichStepFailedAndAllowAnotherTry) {
    // The first case stops at the platform's user, the second at the access code. The response is
    // the same for both, so only the log tells them apart.
    const std::pair<const char*, const char*> cases[] = {{"no-platform-user", "AuthResultCallback: Canceled"},
                                                         {"service:platform=fail:1", "Token request failed"}};
    const auto adapter = manager->CurrentPlatformAdapter();
    for (const auto& [command, logged] : cases) {
        DebugCommands::Parse(command)();
        EXPECT_EQ(game.Finish(adapter->SignIn({.createAccount = true})).FailureReason(), "Player Auth Failed");
        EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr(logged)));
        StandIns::Reset();
    }
    // Succeeds only if the failed attempts above have released the signing-in flag.
    EXPECT_TRUE(game.Finish(adapter->SignIn({.createAccount = true})).Sucessfull());
}

TEST_F(Authentication, AbsentPlatformsRefuse) {
    SignIn();
    const Ref<IAuthAdapter> twoStepAdapters[] = {New<AppleGameCenterAuthAdapter>(), New<EOSOpenIDAuthAdapter>()};
    for (const Ref<IAuthAdapter>& adapter : twoStepAdapters) {
        EXPECT_EQ(game.Finish(adapter->LinkAccount({})).FailureReason(), "Player Auth Failed");
        // Exactly one error: the refusal comes from Authenticate, and the second step, which would
        // log another, isn't reached.
        EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Not suppoerted")));
        EXPECT_FALSE(adapter->HasIdentity());
    }

    const auto byID = New<CrazyGamesAuthAdapter>();
    byID->UserID("7");
    // A new adapter of the same class finds the ID, because it is kept in the preferences and not
    // in the object. EOSAuthAdapter has another key and so finds none.
    EXPECT_EQ(New<CrazyGamesAuthAdapter>()->Identity(), "7");
    EXPECT_EQ(New<EOSAuthAdapter>()->Identity(), std::nullopt);
    EXPECT_THROW(byID->SignIn({}).Result(), NotSupportedException);
}

// A cancelled login doesn't complete or fail LoginTask. Whoever awaits it goes on once a later
// manual login succeeds.
TEST(PlatformLogin, ACancelledLoginLeavesItsTaskWaitingForALaterSuccess) {
    using enum PlayGamesManager::LoginStatus;
    TestGame game;
    AddBackend(game);
    DebugCommands::Parse("no-platform-user")();
    const auto platform = game.Add<PlayGamesManager>();
    std::vector<PlayGamesManager::LoginStatus> heard;
    platform->OnStatusChange().Add([&](PlayGamesManager::LoginStatus status) { heard.push_back(status); });
    game.RunFrames(3);
    EXPECT_TRUE(platform->IsLoggedOut());
    EXPECT_FALSE(platform->LoginTask().IsDone());
    // Without a logged-in user, asking for a code throws instead of waiting for a login.
    EXPECT_THROW(platform->GetServerSideAccessCode().Result(), InvalidOperationException);

    DebugCommands::Parse("platform-user:ada")();
    EXPECT_EQ(platform->GetUserID(), "");
    platform->ManuallyAuthenticate();
    // The second call must not start another login: the statuses below contain LoggingIn only
    // once.
    platform->ManuallyAuthenticate();
    game.Finish(platform->LoginTask());
    EXPECT_THAT(heard, ElementsAre(Canceled, LoggingIn, LoggedIn));
    EXPECT_EQ(game.Finish(platform->GetServerSideAccessCode()), "ada");
}

TEST(PlatformLogin, AskingBeforeInitializingSignsInSilentlyWithAWarning) {
    TestGame game;
    AddBackend(game);
    const auto platform = game.Build(R"({"components": [{"$type": "PlayGamesManager", "InitializeOnStart": false}]})")
                              ->GetComponent<PlayGamesManager>();
    game.RunFrames(3);
    // Without InitializeOnStart nothing happens by itself, so the frames leave the status
    // untouched. The manual call then still completes the login, at the price of one warning.
    EXPECT_EQ(platform->Status(), PlayGamesManager::LoginStatus::Undefined);
    platform->ManuallyAuthenticate();
    game.Finish(platform->LoginTask());
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("Initialize was newer called")));
}

// The button itself has to move the presets from "LoggedOut" to "Disabled"; both are listed, so
// the result isn't just the starting state.
TEST(PlatformLogin, ItsButtonShowsAsDisabled) {
    TestGame game;
    const auto button = game.Build(R"({"components": [
        {"$type": "MultiStatePresetBehaviour", "CurrentState": "LoggedOut", "StatePresets": {"LoggedOut": {}, "Disabled": {}}},
        {"$type": "PlayGamesSignInButton", "StatePresetBehaviour": "#"}]})");
    EXPECT_EQ(button->GetComponent<MultiStatePresetBehaviour>()->CurrentState(), "Disabled");
}

} // namespace
} // namespace Qorv
