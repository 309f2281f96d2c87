#include "testing/BootedGame.h"

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/assets/SceneLoader.h"
#include "engine/base/Strings.h"
#include "engine/text/Text.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/core/services/IGameLoader.h"
#include "framework/liveops/news/NewsConfig.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "testing/Gestures.h"

namespace Qorv {
namespace {

bool Fits(const SceneObject& object, std::vector<std::string> wanted) {
    const std::vector<std::string> names = Strings::Split(Strings::Replace(object.Path(), "(Clone)", ""), "/");
    if (names.back() != wanted.back()) return false;
    for (auto name = names.rbegin(); name != names.rend() && !wanted.empty(); ++name)
        if (*name == wanted.back()) wanted.pop_back();
    return wanted.empty();
}

// They would lie over whatever a test does next. One that is about them marks them again.
void KeepNewsFromPoppingUp() {
    for (const Ref<NewsEntry>& entry : Assets::Load<NewsConfig>("news/config")->News())
        entry->IsPopup = false;
}

// The boards go on calling the back-end for some frames after loading. A test that moved the clock, signed out or made
// a call fail meanwhile would hit one of their calls by chance.
void WaitForLeaderboards(TestGame& game) {
    const auto boards = Entities::OnlineLeaderboardsManager::Find();
    if (!boards) return;
    game.RunUntil([&] { return boards->LeaderboardDefinitions().back()->IsInitialized(); });
    game.RunFrames(); // The last board's first upload is answered.
}

} // namespace

BootedGame::BootedGame(Until until) : TestGame(WithoutGameManager()) {
    if (until != Until::BeforeTheBootScene) Start();
    if (until == Until::Loaded) FinishLoading();
}

BootedGame::~BootedGame() {
    Application::NotifyQuit();
    // Here, because the reboot steps that follow run frames, in which no task of this session may go on.
    ShutDownEngine();
    Application::Reset();
}

void BootedGame::Start() {
    SceneLoader::Load(Options().scene);
    Application::NotifyFocus(true);
    RunFrames();
    KeepNewsFromPoppingUp();
}

void BootedGame::FinishLoading() {
    const auto isUp = [] { return AGame::IsLoaded() && !AGame::IsServiceRegistered<IGameLoader>(); };
    RunUntil([&] { return isUp() || Application::HasFailed(); });
    if (!isUp()) throw InvalidOperationException("The game didn't come up. " + Strings::Join("\n", TakeErrors()));
    WaitForLeaderboards(*this);
}

void BootedGame::Reboot() {
    Finish(GameRebootUtility::RebootAsync());
    FinishLoading();
}

Ref<SceneObject> BootedGame::Find(std::string_view path) const {
    const std::vector<std::string> names = Strings::Split(path, "/");
    Ref<SceneObject> found;
    for (const Ref<Transform>& transform : Scene::FindAllComponents<Transform>())
        if (Fits(transform->GetObject(), names)) found = &transform->GetObject();
    return found;
}

Ref<SceneObject> BootedGame::WaitFor(std::string_view path) {
    constexpr double LongestSeconds = 10;
    if (!RunUntil([&] { return bool(Find(path)); }, LongestSeconds))
        throw TimeoutException(Format("No active object fits \"{0}\".", path));
    return Find(path);
}

void BootedGame::Tap(std::string_view path) {
    Engine::Tap(*this, *WaitFor(path));
}

void BootedGame::TapAndWait(std::string_view path, double seconds) {
    Tap(path);
    RunSeconds(seconds);
}

std::string BootedGame::TextOf(std::string_view path) {
    return ComponentOf<Text>(path)->Content();
}

} // namespace Qorv
