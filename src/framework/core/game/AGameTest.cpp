/*
 * Checks the game manager by what its services, callbacks and assets notice of frames, the quit,
 * other threads, a second manager and a reboot. Small helpers write down their calls in a list or
 * string, so one comparison covers both number and order. TestGame tests start with a manager in
 * place, while the TestWorld tests load a scene that contains one, because there the manager's
 * coming and going is the subject. Expected errors are fetched with TakeErrors and compared as
 * well.
 */
#include "framework/core/game/AGame.h"

#include "engine/app/Application.h"
#include "engine/assets/SceneLoader.h"
#include "framework/core/game/AEndOfFrameHandler.h"
#include "framework/core/game/DefaultGame.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/utils/runtime/EnhancedOstrel.h"
#include "testing/TestGame.h"

#include <thread>

using namespace Qorv;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Saver : Object, virtual IUpdateHandler, virtual IApplicationPauseHandler, virtual IApplicationQuitHandler {
    void OnUpdate() override { calls.push_back("update"); }
    void OnApplicationPause(bool paused) override { calls.push_back(paused ? "pause" : "resume"); }
    // The look-up at this moment tells whether the service table has been emptied before the quit
    // is announced.
    void OnApplicationQuit() override { calls.push_back(AGame::Service<Saver>() ? "quit" : "quit without services"); }

    // Adds itself again from inside its own call. A callback runs once for each time it is added,
    // so this one runs once a frame.
    void SaveAgainAndAgain() {
        calls.push_back("save");
        AGame::AddEOFCallback(Bind<&Saver::SaveAgainAndAgain>(this));
    }

    std::vector<std::string> calls;
};

struct Faulty : Object, virtual IUpdateHandler {
    void OnUpdate() override { throw Exception("update failed"); }
};

// Each call is its last, until somebody switches it on again.
struct Alarm : AEndOfFrameHandler {
    Alarm(std::string& rung, char mark, Ref<Alarm> next = nullptr) : rung(rung), mark(mark), next(std::move(next)) {}

    void OnEndOfFrame() override {
        rung += mark;
        EndOfFrameCallbackEnabled(false);
        // The exchange empties next, so an alarm wakes its sleeper only once and the chain comes
        // to an end.
        if (const Ref<Alarm> sleeper = std::exchange(next, nullptr)) sleeper->EndOfFrameCallbackEnabled(true);
    }

    std::string& rung;
    char mark;
    Ref<Alarm> next;
};

struct Counter : EnhancedOstrel {
    void PlayModeStarted() override { story += "started "; }
    // Assets must hear of the end only after the manager is gone, and the story shows if that
    // order is broken.
    void PlayModeEnded() override { story += AGame::HasInstance() ? "ended too early " : "ended "; }

    std::string story;
};

struct FaultyAsset : EnhancedOstrel {
    void PlayModeEnded() override {
        // Fails the first time only, so that a later end of play mode passes quietly.
        if (!std::exchange(hasFailed, true)) throw Exception("asset failed");
    }

    bool hasFailed = false;
};

// The step below resets this as it reads it, so only the reboot that asks for a failure gets one.
bool failsAtReboot = false;
int cache = 0;
// Order -1 puts the failing step just before the clearing of the cache at 0: a cleared cache
// proves that the steps went on.
EXECUTE_ON_REBOOT(-1, [] {
    if (std::exchange(failsAtReboot, false)) throw Exception("step failed");
});
CLEAR_ON_REBOOT(0, cache);

} // namespace

TEST(AGame, ServicesHearOfFramesPausesAndTheQuit) {
    TestGame game;
    const auto saver = New<Saver>();
    AGame::RegisterService<Saver>(saver);
    game.RunFrames();
    Application::NotifyQuit();
    // One frame gives the update. The quit alone brings the pause, then the quit call, with the
    // services already gone.
    EXPECT_THAT(saver->calls, ElementsAre("update", "pause", "quit without services"));
    EXPECT_FALSE(AGame::HasInstance());
}

TEST(AGame, AFaultyHandlerOrCallbackStopsNobodyElse) {
    TestGame game;
    const auto saver = New<Saver>();
    AGame::AddUpdateHandler(New<Faulty>());
    AGame::AddUpdateHandler(saver);
    AGame::AddEOFCallback([] { throw Exception("callback failed"); });
    AGame::AddEOFCallback(Bind<&Saver::SaveAgainAndAgain>(saver));
    // Added twice on purpose: a single "save" per frame shows that equal callbacks are held once.
    AGame::AddEOFCallback(Bind<&Saver::SaveAgainAndAgain>(saver));
    game.RunFrames(2);
    EXPECT_THAT(saver->calls, ElementsAre("update", "save", "update", "save"));
    // Frame one fails in the handler and in the callback, frame two in the handler alone, since a
    // handler stays while a callback is used up.
    EXPECT_THAT(game.TakeErrors(),
                ElementsAre(HasSubstr("update failed"), HasSubstr("callback failed"), HasSubstr("update failed")));

    EXPECT_TRUE(AGame::RemoveEOFCallback(Bind<&Saver::SaveAgainAndAgain>(saver)));
    EXPECT_FALSE(AGame::ContainsEOFCallback(Bind<&Saver::SaveAgainAndAgain>(saver)));
}

TEST(AGame, AnEndOfFrameHandlerThatSwitchesItselfOffCostsTheNextNoCall) {
    TestGame game;
    std::string rung;
    const auto first = New<Alarm>(rung, 'a');
    AGame::Instance()->RegisterEndOfFrameHandler(first);
    AGame::Instance()->RegisterEndOfFrameHandler(New<Alarm>(rung, 'b', first));
    game.RunFrames();
    // The first alarm switches itself off in mid-walk, and the second still gets its call. That
    // one wakes the first, whose turn in this frame has passed.
    EXPECT_EQ(rung, "ab");
    game.RunFrames(2);
    // Frame two calls the woken alarm, which adds the last "a" and switches off. Frame three has
    // nobody left to call.
    EXPECT_EQ(rung, "aba");
}

TEST(AGame, CallbacksOfOtherThreadsWaitForTheNextFrame) {
    TestGame game;
    std::string order;
    std::thread([&] {
        AGame::CallOnMainThread([&] { order += AGame::IsMainThread() ? "a" : "?"; });
        AGame::CallOnMainThread([&] { order += "b"; });
    }).join();
    // On the main thread the callback runs at once, so "now " comes first although it was
    // requested last. The two queued ones keep their order.
    AGame::CallOnMainThread([&] { order += "now "; });
    game.RunFrames();
    EXPECT_EQ(order, "now ab");
}

TEST(AGame, OfTwoManagersInOneSceneExactlyOneRemains) {
    TestWorld world;
    Assets::Define("test/boot", R"({"objects": [{"components": [{"$type": "DefaultGame"}]},
                                                   {"components": [{"$type": "DefaultGame"}]}]})");
    SceneLoader::Load("test/boot");
    world.RunFrames();
    EXPECT_THAT(world.TakeErrors(), ElementsAre("[DefaultGame] Instance was already created"));
    EXPECT_THAT(Scene::FindAllComponents<AGame>(), ElementsAre(AGame::Instance()));
    EXPECT_TRUE(AGame::Service<IGlobalEventAggregator>());
}

TEST(AGame, ARebootLoadsTheFirstSceneAgain) {
    TestWorld world;
    Assets::Define("test/boot", R"({"objects": [{"components": [{"$type": "DefaultGame"}]}]})");
    SceneLoader::Load("test/boot");
    // A Ref tests as false once its object is destroyed, which is how the old manager's end is
    // checked below.
    const Ref<AGame> first = AGame::Instance();
    world.RunFrames();
    first->Reboot();
    // Enough frames for the waits around the black scene, the steps and the loading of the first
    // scene.
    world.RunFrames(10);
    EXPECT_FALSE(first);
    EXPECT_TRUE(AGame::HasInstance());
    EXPECT_FALSE(Scene::Find("Reboot"));
}

TEST(AGame, ARebootStartsAfreshEvenIfAStepOrAnAssetFails) {
    TestGame game;
    const auto faulty = Assets::Create<FaultyAsset>();
    const auto counter = Assets::Create<Counter>();
    const auto saver = New<Saver>();
    AGame::RegisterService<Saver>(saver);
    AGame::IsLoaded(true);
    EXPECT_EQ(AGame::WhenLoadedPromise()->State(), PromiseState::Fulfilled);
    AGame::AddEOFCallback(Bind<&Saver::SaveAgainAndAgain>(saver));
    cache = 1;
    failsAtReboot = true;

    game.Reboot();

    // The step fails at order -1 and the asset at 1000, when data assets restart, hence this
    // order.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("step failed"), HasSubstr("asset failed")));
    EXPECT_EQ(cache, 0);
    EXPECT_EQ(counter->story, "started ended started ");
    // Empty, because the reboot dropped the waiting callback without calling it.
    EXPECT_THAT(saver->calls, ElementsAre());
    EXPECT_FALSE(AGame::Service<Saver>());
    EXPECT_FALSE(AGame::IsLoaded());
    EXPECT_EQ(AGame::WhenLoadedPromise()->State(), PromiseState::Pending);
}
