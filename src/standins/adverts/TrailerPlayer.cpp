/*
 * Runs one trailer window at a time and turns its callbacks into an Ending. Play starts Run, which
 * claims the player by filling listeners_, waits in ShowWindow until the window is out of use, and
 * then completes the task. The window callbacks only move ending_ along in between.
 */
#include "standins/adverts/TrailerPlayer.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace StandIns {

REGISTER_TYPE(TrailerPlayer);

void TrailerPlayer::Describe(TypeBuilder<TrailerPlayer>& type) {
    type.Base<ABaseService>();
    type.Field("Window", &TrailerPlayer::Window_);
}

Task<TrailerPlayer::Ending> TrailerPlayer::Play(TrailerKind kind, Listeners listeners) {
    const TaskSource<Ending> result;
    StartRoutine(Run(kind, std::move(listeners), result));
    return result.GetTask();
}

Routine TrailerPlayer::Run(TrailerKind kind, Listeners listeners, TaskSource<Ending> result) {
    // The order matters: while another trailer is playing, the request is refused before
    // failsNext_ is read, so a requested failure stays pending for a later one.
    if (listeners_ || std::exchange(failsNext_, false) || !AGame::Service<WindowManager>()) {
        co_await Wait::NextFrame();
        result.TrySetResult(Ending::NeverDisplayed);
        co_return;
    }
    listeners_ = std::move(listeners);
    ending_ = Ending::NeverDisplayed;
    co_await ShowWindow(kind);
    // The player is released before the result is set, so whoever awaits it can play again at
    // once.
    listeners_.reset();
    IsDisplayed(false);
    result.TrySetResult(ending_);
}

Routine TrailerPlayer::ShowWindow(TrailerKind kind) {
    const Ref<WindowDetail> window = AGame::Service<WindowManager>()->OpenWindowOnRoot(
        Window_, kind, Bind<&TrailerPlayer::OnWindowClosed>(this), Bind<&TrailerPlayer::OnWindowOpened>(this));
    // A window that fails to load calls nobody back.
    co_await Wait::Until([window] { return !window || !window->IsInUse(); });
}

void TrailerPlayer::OnWindowOpened(const Ref<WindowDetail>&) {
    // Opening alone counts as leaving early. Only a close with the result true raises this to
    // Watched, so a window closed without a result stays LeftEarly.
    ending_ = Ending::LeftEarly;
    IsDisplayed(true);
    if (listeners_->onDisplayed) listeners_->onDisplayed();
}

void TrailerPlayer::OnWindowClosed(const Ref<WindowReturnData>& returnData) {
    if (returnData && returnData->Result().TryGet<bool>().value_or(false)) ending_ = Ending::Watched;
}

void TrailerPlayer::IsDisplayed(bool isDisplayed) {
    // Dispatches on a real change only, so a window that never opened sends no signal when Run
    // resets the flag.
    if (std::exchange(isDisplayed_, isDisplayed) != isDisplayed) onDisplayedChanged_.Dispatch();
}

void TrailerPlayer::Click() const {
    if (isDisplayed_ && listeners_->onClicked) listeners_->onClicked();
}

} // namespace StandIns
