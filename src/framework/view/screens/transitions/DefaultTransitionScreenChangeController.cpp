/*
 * Runs a change of screen as one coroutine, in which the hooks of the transition are awaited
 * between the steps. The old screen is covered before loading starts, and a new screen that proves
 * invalid ends the run before it is prepared.
 */
#include "framework/view/screens/transitions/DefaultTransitionScreenChangeController.h"

namespace Qorv {

Task<bool> DefaultTransitionScreenChangeController::Run(Ref<IScreenDefinition> screenDefinition,
                                                        std::vector<Any> paramList) {
    InitializeController(screenDefinition);
    NotifyActiveScreenOfClosing();
    co_await ScreenTransition->OnOldScreenClosing(OldScreen());
    ScreenTransition->EnableTransitionOverlay();

    if (IsSameScene()) {
        co_await ReloadScreen();
    } else {
        if (WaitForUnloadBeforeLoad) co_await UnloadOldScreenWait();
        co_await LoadNewScreen();
    }
    if (!CheckNewScreenValid()) co_return false;

    InitializeNewScreen(paramList);
    co_await WaitLoadDelay();
    DispatchScreenChangingSignal();
    co_await ScreenTransition->OnNewScreenLoaded(NewScreenDetail());

    // An animation that shows both screens has to play before the old one is unloaded; a cover
    // fades away after the swap.
    if (!ScreenTransition->DisposeOldScreenBeforeAnimation()) co_await ScreenTransition->Animate(true);
    UnloadOldScreen();
    ActivateNewScreen();
    if (ScreenTransition->DisposeOldScreenBeforeAnimation()) co_await ScreenTransition->Animate(true);
    co_return true;
}

void DefaultTransitionScreenChangeController::Clear() {
    AScreenChangeController::Clear();
    // Emptied before the call, so a second Clear does not clean up again.
    if (ScreenTransition) std::exchange(ScreenTransition, nullptr)->Cleanup();
}

} // namespace Qorv
