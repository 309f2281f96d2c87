#include "game/progression/links/MainMenuPreparer.h"

#include "engine/async/HappensWithin.h"
#include "engine/async/Time.h"
#include "engine/reflection/Describe.h"
#include "framework/taskqueue/TaskQueueDefinition.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/world/LevelManager.h"
#include "game/progression/links/DeepLinkInterruptTask.h"

namespace Entities {
namespace {

constexpr int FramesForTheChange = 10;
constexpr double LongestWait = 10;

bool IsInBattle() {
    const Ref<LevelManager> level = AGame::Service<LevelManager>();
    return level && level->IsPlaying();
}

} // namespace

REGISTER_TYPE(MainMenuPreparer);

void MainMenuPreparer::Describe(TypeBuilder<MainMenuPreparer>& type) {
    type.Base<AAppStatePreparer>();
    type.Field("MainMenuScreen", &MainMenuPreparer::MainMenuScreen_).Required();
    type.Field("MainTaskQueue", &MainMenuPreparer::MainTaskQueue_).Required();
}

Task<bool> MainMenuPreparer::TryPrepareState() {
    const Ref<ScreenManager> screens = co_await AGame::WaitForService<ScreenManager>();
    const Ref<WindowManager> windows = co_await AGame::WaitForService<WindowManager>();
    while (!AGame::IsLoaded() || screens->NextScreenDefinition())
        co_await Wait::NextFrame();
    if (IsInBattle()) co_return false;
    if (screens->CurrentScreenID() != MainMenuScreen_->ID()) co_return co_await ReturnToMenu(screens, windows);
    co_return co_await ClearMenu(windows);
}

Task<bool> MainMenuPreparer::ClearMenu(Ref<WindowManager> windows) {
    if (MainTaskQueue_->IsExecuting()) MainTaskQueue_->CancelExecution();
    // A run ends with its task, and a pop-up's task with its window. One that is
    // still opening can't be closed yet.
    const double deadline = Time::UnscaledNow() + LongestWait;
    while (MainTaskQueue_->IsExecuting() && Time::UnscaledNow() < deadline) {
        if (const Ref<WindowDetail> top = windows->GetTopWindow(); top && top->State() == WindowState::Opened)
            windows->CloseWindow(top);
        co_await Wait::NextFrame();
    }
    windows->CloseAllWindows();
    co_return !MainTaskQueue_->IsExecuting();
}

Task<bool> MainMenuPreparer::ReturnToMenu(Ref<ScreenManager> screens, Ref<WindowManager> windows) {
    const TaskSource<> started;
    const auto interrupt = New<DeepLinkInterruptTask>(std::numeric_limits<int>::min(), started);
    MainTaskQueue_->AddTask(interrupt, /*once=*/true);
    windows->CloseAllWindows();
    if (screens->ActiveScreen()) {
        screens->ChangeScreen(MainMenuScreen_);
        co_await Wait::Frames(FramesForTheChange);
    }

    // The menu's queue stays idle if another change has led elsewhere, or a queue of its category is running. It starts
    // while the screen is still changing, when no other change would be accepted.
    const auto isThere = [&] { return started.GetTask().IsDone() && !screens->NextScreenDefinition(); };
    const bool hasArrived = co_await HappensWithin(LongestWait, isThere);
    MainTaskQueue_->RemoveTask(interrupt);
    co_return hasArrived;
}

} // namespace Entities
