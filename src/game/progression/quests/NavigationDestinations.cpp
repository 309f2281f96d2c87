/*
 * Carries out the steps of a quest's navigation as routines that can run one after another. Both
 * kinds first close the open windows if their data asks for it, and then change the screen or open
 * a window. A missing manager makes its step do nothing.
 */
#include "game/progression/quests/NavigationDestinations.h"

#include "engine/reflection/Describe.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"

namespace Entities {

REGISTER_TYPE(ANavigationDestination);
REGISTER_TYPE(ScreenNavigationDestination);
REGISTER_TYPE(WindowNavigationDestination);

void ANavigationDestination::Describe(TypeBuilder<ANavigationDestination>& type) {
    type.Field("CloseActiveWindows", &ANavigationDestination::CloseActiveWindows_).Saved("CloseActiveWindows");
}

void ANavigationDestination::CloseWindowsIfAsked() const {
    const auto windows = AGame::Service<WindowManager>();
    if (CloseActiveWindows_ && windows) windows->CloseAllWindowsImmediately();
}

void ScreenNavigationDestination::Describe(TypeBuilder<ScreenNavigationDestination>& type) {
    type.Base<ANavigationDestination>();
    type.Field("ScreenDefinition", &ScreenNavigationDestination::ScreenDefinition_)
        .Required()
        .Saved("_ScreenDefinition");
}

Routine ScreenNavigationDestination::Navigate() const {
    // The windows close even if the right screen is already there, as they may be covering it.
    CloseWindowsIfAsked();
    const auto screens = AGame::Service<ScreenManager>();
    // The change is only started here, and the routine ends without waiting for the new screen.
    if (screens && screens->CurrentScreenID() != ScreenDefinition_->ID()) screens->ChangeScreen(ScreenDefinition_);
    co_return;
}

void WindowNavigationDestination::Describe(TypeBuilder<WindowNavigationDestination>& type) {
    type.Base<ANavigationDestination>();
    type.Field("WindowDefinition", &WindowNavigationDestination::WindowDefinition_).Saved("_windowDefinition");
}

Routine WindowNavigationDestination::Navigate() const {
    // This has to come before the opening, or it would close the new window as well.
    CloseWindowsIfAsked();
    if (const auto windows = AGame::Service<WindowManager>()) windows->OpenWindowOnRoot(WindowDefinition_);
    co_await Wait::NextFrame();
}

} // namespace Entities
