/*
 * Ends loading by changing to a configured screen, optionally with a window on it or with a count
 * of showings. Each finalizer checks its screen first, then waits for the manager service it
 * needs, and reports true only after the screen change has been awaited.
 */
#include "framework/loader/finalizers/ScreenLoadFinalizers.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(ScreenLoadFinalizer);
REGISTER_TYPE(WindowOnScreenLoadFinalizer);
REGISTER_TYPE(IntroLoadFinalizer);

void ScreenLoadFinalizer::Describe(TypeBuilder<ScreenLoadFinalizer>& type) {
    type.Implements<ILoadFinalizer>();
    type.Field("Screen", &ScreenLoadFinalizer::Screen_);
}

Task<bool> ScreenLoadFinalizer::TryFinalizeLoad() {
    if (!Screen_) co_return false;
    const Ref<ScreenManager> screens = co_await AGame::WaitForService<ScreenManager>();
    co_await screens->ChangeScreenAsync(Screen_);
    co_return true;
}

void WindowOnScreenLoadFinalizer::Describe(TypeBuilder<WindowOnScreenLoadFinalizer>& type) {
    type.Base<ScreenLoadFinalizer>();
    type.Field("Window", &WindowOnScreenLoadFinalizer::Window_);
}

Task<bool> WindowOnScreenLoadFinalizer::TryFinalizeLoad() {
    // The qualified call runs the base step rather than this override again. It comes first, so
    // the window opens only once the screen change has finished.
    if (!co_await ScreenLoadFinalizer::TryFinalizeLoad() || !Window_) co_return false;
    const Ref<WindowManager> windows = co_await AGame::WaitForService<WindowManager>();
    windows->OpenWindowOnRoot(Window_);
    co_return true;
}

void IntroLoadFinalizer::Describe(TypeBuilder<IntroLoadFinalizer>& type) {
    type.Implements<ILoadFinalizer>();
    type.Field("IntroScreen", &IntroLoadFinalizer::IntroScreen_);
    type.Field("IntroPlayerIntVariable", &IntroLoadFinalizer::IntroPlayerIntVariable_);
}

Task<bool> IntroLoadFinalizer::TryFinalizeLoad() {
    if (!IntroScreen_) co_return false;
    const Ref<ScreenManager> screens = co_await AGame::WaitForService<ScreenManager>();
    // Counted before the change, so the intro screen can already read the new number: 0 becomes 1
    // on the first showing. Without a variable the intro is still shown, just not counted.
    if (IntroPlayerIntVariable_) IntroPlayerIntVariable_->SetValue(IntroPlayerIntVariable_->GetValue() + 1);
    co_await screens->ChangeScreenAsync(IntroScreen_);
    co_return true;
}

} // namespace Qorv
