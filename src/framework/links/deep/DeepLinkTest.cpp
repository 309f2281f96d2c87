/*
 * Tests deep links in two settings. DeepLinks builds a manager with chosen adapters in a bare test
 * game and checks how links are received, parsed and matched to actions. DeepLinksInTheGame boots
 * the real game and checks how actions wait, close windows, open screens and fail. In both, a link
 * goes in through the "link:" debug command, and the steps write what they have seen into the
 * shared notes, which the tests take out and compare.
 */
#include "engine/app/DebugCommands.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/links/deep/ADeepLinkAdapter.h"
#include "framework/links/deep/AppStatePrepareSetup.h"
#include "framework/links/deep/BaseDeepLinkManager.h"
#include "framework/links/deep/DeepLinkAction.h"
#include "framework/links/deep/DynamicDeepLinkAction.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "standins/links/AppLinkStandIn.h"
#include "testing/BootedGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Shared by all tests because the steps are created from data and can't be handed a target. Both
// fixtures clear it before they begin.
std::vector<std::string> notes;

// Notes the link's "say", or else what the player sees.
class NotingStep : public ADeepLinkSubAction {
    Task<> Execute(DeepLinkData data) override {
        notes.push_back(data.contains("say") ? data.at("say") : Sight());
        return {};
    }

    static std::string Sight() {
        std::string sight = AGame::Service<ScreenManager>()->CurrentScreenID().value_or("loading");
        // Gives the screen and then each open window with its state, as in "main
        // settings:Closing".
        for (const Ref<WindowDetail>& window : AGame::Service<WindowManager>()->OpenedWindows())
            sight += Format(" {0}:{1}", window->GetWindowDefinition()->ID(), window->State());
        return sight;
    }
};
REGISTER_SUBTYPE(NotingStep, ADeepLinkSubAction);

// Has kept a link from before the start, and after it one without data.
class KeepingAdapter : public AServiceDeepLinkAdapter<IAppLinkReceiver> {
    void Initialize(IAppLinkReceiver&) override {
        // Sent from within Initialize, so it arrives just if the manager is already listening by
        // then.
        DeepLinkReceived().Dispatch(DeepLinkData{{"act", "note"}, {"say", "kept"}});
        DeepLinkReceived().Dispatch(std::nullopt);
    }
    void Terminate(IAppLinkReceiver&) override { notes.push_back("terminated"); }
    std::string GetDisplayName() const override { return "Keeping"; }
};
REGISTER_SUBTYPE(KeepingAdapter, ADeepLinkAdapter);

void SendLink(const std::string& query) {
    DebugCommands::Parse("link:" + query)();
}

std::vector<std::string> TakeNotes() {
    return std::exchange(notes, {});
}

class DeepLinks : public testing::Test {
protected:
    DeepLinks() {
        notes.clear();
        // The null segment stands for an empty slot, which the action has to skip. The list of
        // adapters in Start begins with one for the same reason.
        Assets::Define("test/actions", R"({"$type": "DeepLinkActionsProvider", "Definitions": [
            {"$type": "DeepLinkAction", "UniqueID": "note", "Segments": [null, {"$type": "NotingStep"}]}]})");
        LoadGlobalData(game, {"test/actions"});
    }

    Ref<BaseDeepLinkManager> Start(const std::string& adapters = R"({"$type": "UniversalDeepLinkAdapter"})") {
        const auto links =
            game.Build(R"({"components": [{"$type": "BaseDeepLinkManager", "Adapters": [null, )" + adapters + "]}]}")
                ->GetComponent<BaseDeepLinkManager>();
        game.Finish(links->Load({}));
        return links;
    }
    void Open(const std::string& query) {
        SendLink(query);
        game.RunFrames(2);
    }
    static Ref<DynamicDeepLinkAction> Noting(const std::string& note, bool removeAfterExecution) {
        // The task returned is already finished, so such an action is over by the time Execute
        // returns.
        return New<DynamicDeepLinkAction>(removeAfterExecution, [note](DeepLinkData) {
            notes.push_back(note);
            return Task<>();
        });
    }

    TestGame game;
    // Declared after the game because it is added to it. Both exist before the constructor's body
    // runs.
    Ref<StandIns::AppLinkStandIn> receiver = game.Add<StandIns::AppLinkStandIn>();
};

TEST_F(DeepLinks, ALinkWaitsForAListenerAndArrivesUnescaped) {
    // This manager doesn't take the link that follows, so the link has to be kept for a later one.
    Start(R"({"$type": "UniversalDeepLinkAdapter", "EditorOnly": true})")->GetObject().SetActive(false);
    Open("https://two-gates.test/open?act=note&say=gold%20pack");
    EXPECT_THAT(TakeNotes(), IsEmpty());

    // The first manager gives up its place as the service before a second one starts. The link
    // sent earlier then arrives, with %20 turned into a space.
    AGame::UnregisterService<BaseDeepLinkManager>();
    Start();
    game.RunFrames(2);
    EXPECT_THAT(TakeNotes(), ElementsAre("gold pack"));
}

TEST_F(DeepLinks, AMalformedLinkGivesOneLine) {
    Start()->RegisterDynamicAction("none", nullptr);
    // A key without a value counts as missing, while "act=" has an ID that is empty and simply
    // matches nothing. In the fourth link {0} must stay as text and the line break from %0A is
    // logged as "?". The last ID is registered, but with a null action.
    const std::pair<const char*, const char*> cases[] = {
        {"say=hello", "Could not parse action id from received data"},
        {"&&=%&act", "Could not parse action id from received data"},
        {"act=", "No action activated for id ''"},
        {"act=../{0}%0AError", "No action activated for id '../{0}?Error'"},
        {"act=none", "Action is null"}};
    for (const auto& [query, error] : cases) {
        Open(query);
        EXPECT_THAT(game.TakeErrors(), ElementsAre(std::string("[DeepLink] ") + error));
    }
}

TEST_F(DeepLinks, DynamicActionsTakeOnlyFreeIDsAndLastAsLongAsTheySay) {
    const auto links = Start();
    EXPECT_TRUE(links->RegisterDynamicAction("once", Noting("once", /*removeAfterExecution=*/true)));
    EXPECT_TRUE(links->RegisterDynamicAction("often", Noting("often", /*removeAfterExecution=*/false)));
    // "often" is taken by a dynamic action and "note" by an authored one. Both refusals give a
    // warning, and the notes below show that no intruder has run.
    for (const char* taken : {"often", "note"})
        EXPECT_FALSE(links->RegisterDynamicAction(taken, Noting("intruder", /*removeAfterExecution=*/false)));
    EXPECT_EQ(game.TakeWarnings().size(), 2u);

    // The second "act=once" finds nothing, since the first run has removed the action. "often"
    // runs twice and fails just after it is unregistered, which makes two errors in all.
    for (const char* query : {"act=once", "act=often", "act=once", "act=often"})
        Open(query);
    links->UnregisterDynamicAction("often");
    Open("act=often");
    EXPECT_THAT(TakeNotes(), ElementsAre("once", "often", "often"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'once'"), HasSubstr("'often'")));
}

TEST_F(DeepLinks, AnAdapterOfAServiceSpeaksFromItsStartAndOnlyWithThatService) {
    const auto links = Start(R"({"$type": "KeepingAdapter"})");
    EXPECT_TRUE(links->GetDependencies().Contains(typeid(IAppLinkReceiver)));
    // The error comes from the empty link, and the kept link before it has run. One bad link
    // doesn't stop the adapter's start.
    EXPECT_THAT(game.TakeErrors(), ElementsAre("[DeepLink] Received data is null"));
    Destroy(links);
    Destroy(receiver);
    game.RunFrames();
    // The service is gone now, so this adapter is neither initialised nor able to send. The notes
    // cover both managers, and "kept" is in them once.
    Start(R"({"$type": "KeepingAdapter"})");
    EXPECT_THAT(TakeNotes(), ElementsAre("kept", "terminated"));
}

// The real game, with actions of the test's own.
class DeepLinksInTheGame : public testing::Test {
protected:
    static constexpr const char* Loaded = R"({"$type": "AppLoadedPreparer"})";
    static constexpr const char* Note = R"({"$type": "NotingStep"})";

    DeepLinksInTheGame() { notes.clear(); }

    void Define(const std::string& id, const std::vector<std::string>& preparers,
                const std::vector<std::string>& steps) {
        // The setup is stored under the path that the action refers to. Its text is joined by
        // hand, whereas the action's goes through Format and so needs its outer braces doubled.
        Assets::Define("test/setups/" + id,
                       R"({"$type": "AppStatePrepareSetup", "Preparers": [)" + Strings::Join(",", preparers) + "]}");
        Assets::Define("links/actions/" + id, Format(R"({{"$type": "DeepLinkAction", "UniqueID": "{0}",
            "PrepareSetup": "test/setups/{0}", "Segments": [{1}]}})",
                                                     id, Strings::Join(",", steps)));
    }
    static std::string Window(const std::string& definition) {
        // The definition is pasted in as raw JSON, so a path has to bring its own quotes and null
        // can be passed as well.
        return R"({"$type": "WindowDeepLinkSubAction", "Window": )" + definition + "}";
    }
    void Boot() {
        game.Start();
        game.FinishLoading();
        game.RunSeconds(1);
    }
    std::vector<std::string> Open(const std::string& id) {
        SendLink("act=" + id);
        game.RunSeconds(1);
        return TakeNotes();
    }

    // The game stops short of its boot scene, so that a test can define its actions and send a
    // link before loading begins.
    BootedGame game{BootedGame::Until::BeforeTheBootScene};
};

TEST_F(DeepLinksInTheGame, ALinkThatStartsTheGameTakesItsStepsInTurnOnceItHasLoaded) {
    // RequireLoading lets this link through because it is sent before the boot. The null before it
    // is an empty slot that the setup skips.
    Define("tour", {"null", R"({"$type": "AppLoadedPreparer", "RequireLoading": true})"},
           {Note, R"({"$type": "ScreenDeepLinkSubAction", "Screen": "screens/upgrades"})", Note,
            Window(R"("windows/settings")"), Note});
    SendLink("act=tour");
    Boot();
    game.RunUntil([] { return notes.size() == 3; });
    // Each note shows the step before it completed: the screen has changed by the second, and by
    // the third the window is Opened, not still opening.
    EXPECT_THAT(TakeNotes(), ElementsAre("main", "upgrades", "upgrades settings:Opened"));
    // The game has loaded by now, so the same link is called off and no step runs.
    EXPECT_THAT(Open("tour"), IsEmpty());
}

TEST_F(DeepLinksInTheGame, WindowsAreClosedAtOnceOrWithOrWithoutAWait) {
    Define("now", {Loaded, R"({"$type": "CloseAllWindowsPreparer", "Immediately": true})"}, {Note});
    Define("wait", {Loaded, R"({"$type": "CloseAllWindowsPreparer", "WaitForCloseAnimation": true})"}, {Note});
    Define("hurry", {Loaded, R"({"$type": "CloseAllWindowsPreparer"})"}, {Note});
    Boot();
    // With no window open there is nothing to wait for, and the action must still run.
    EXPECT_THAT(Open("wait"), ElementsAre("main"));
    // Each round opens the settings first. "now" and "wait" find them gone, one by skipping the
    // animation and the other by sitting it out. "hurry" starts the closing and goes on, so its
    // note still has the window in the state Closing.
    for (const auto& [id, sight] : {std::pair{"now", "main"}, {"wait", "main"}, {"hurry", "main settings:Closing"}}) {
        game.TapAndWait("Settings");
        game.WaitFor("SettingsWindow");
        EXPECT_THAT(Open(id), ElementsAre(sight)) << id;
    }

    Assets::Load<AppStatePrepareSetup>("test/setups/wait")->Test(Assets::Load<WindowDefinition>("windows/settings"));
    game.WaitFor("SettingsWindow");
    // The success of a setup tried by hand is logged as an error too, so it has to be taken out
    // here.
    EXPECT_THAT(game.TakeErrors(), ElementsAre("App state preparer test: Prepare"));
}

TEST_F(DeepLinksInTheGame, AWindowThatNeverComesEndsTheActionWithOneLine) {
    // An object with no window in it, so the definition below exists but can't give one.
    Assets::Define("test/empty", R"({"name": "NoWindow"})");
    Assets::Define("test/broken", R"({"$type": "WindowDefinition", "ID": "broken", "TembrelReference": "test/empty"})");
    Define("unset", {Loaded}, {Window("null"), Note});
    Define("broken", {Loaded}, {Window(R"("test/broken")"), Note});
    Boot();
    for (const char* id : {"unset", "broken"}) {
        // The action is run directly, since the manager keeps no hold of the task and its failure
        // could not be checked.
        const Task<> action = DeepLinkActionsProvider::Instance()->GetDefinition(id)->Execute({});
        action.Forget();
        game.RunSeconds(1);
        EXPECT_TRUE(action.IsFailed()) << id;
        EXPECT_EQ(game.TakeErrors().size(), 1u) << id;
    }
    // The step after the window has not run in either case, so a failed step ends the action.
    EXPECT_THAT(TakeNotes(), IsEmpty());
}

} // namespace
} // namespace Qorv
