/*
 * Keeps the highlight of the bar in step with the screen manager and turns taps into screen
 * changes. Once the manager is there, the bar listens to its signals and highlights the default
 * screen. Signals and taps both end in SetScreen, which updates all the buttons. A tap never
 * highlights its own button directly: the bar shows the screen that the manager reports.
 */
#include "game/common/navigation/NavigationController.h"

#include "engine/reflection/Describe.h"
#include "framework/view/screens/ScreenManager.h"
#include "game/common/navigation/NavigationButton.h"
#include "game/common/navigation/NavigationScreenDefinition.h"

namespace Entities {

REGISTER_TYPE(NavigationController);

void NavigationController::Describe(TypeBuilder<NavigationController>& type) {
    type.Base<Component>();
    type.Field("Root", &NavigationController::Root_);
    type.Field("DefaultScreen", &NavigationController::DefaultScreen_);
    type.Field("Buttons", &NavigationController::Buttons_);
}

void NavigationController::OnCreate() {
    // The manager may arrive later than this. Until then screenManager_ is null and taps are
    // ignored.
    AGame::OnServiceWeak<ScreenManager>(Bind<&NavigationController::OnScreenManagerReady>(this));
    for (const Ref<NavigationButton>& button : Buttons_)
        button->ButtonClicked().AddListener(Bind<&NavigationController::OnButtonClicked>(this));
}

void NavigationController::OnScreenManagerReady(Ref<ScreenManager> screenManager) {
    screenManager_ = std::move(screenManager);
    screenManager_->OnNewScreenShownSignal().AddListener(Bind<&NavigationController::OnNewScreenShown>(this));
    screenManager_->OnScreenChangedSignal().AddListener(Bind<&NavigationController::OnScreenChanged>(this));
    // Immediate, so that every button takes on its look without an animation, the unselected ones
    // included.
    SetScreen(DefaultScreen_, true);
}

void NavigationController::OnNewScreenShown(Ref<IScreenDetail> screen) {
    SetScreen(screen->ScreenDefinition(), false);
}

void NavigationController::OnButtonClicked(NavigationButton& button) {
    if (!screenManager_ || !button.ScreenDefinition()->UnlockState()) return;
    // A change that failed may have left no screen, and then the selected tab is the way back.
    if (button.Selected() && screenManager_->ActiveScreen()) return;
    screenManager_->ChangeScreen(button.ScreenDefinition());
    // Reads back which screen is active after the request. If that is still the old one, the
    // highlight stays there until a signal reports the new one.
    SetCurrentScreen(false);
}

void NavigationController::SetVisibility(bool isVisible) {
    if (Root_) Root_->SetActive(isVisible);
}

void NavigationController::SetCurrentScreen(bool immediate) {
    if (screenManager_ && screenManager_->ActiveScreen())
        SetScreen(screenManager_->ActiveScreen()->ScreenDefinition(), immediate);
}

void NavigationController::SetScreen(const Ref<IScreenDefinition>& screen, bool immediate) {
    const auto leadsThere = [&](const Ref<NavigationButton>& button) { return button->ScreenDefinition() == screen; };
    // Checked before any button is touched, as the loop below would otherwise switch off every
    // highlight for a screen without a button. If the second of three buttons leads there, they
    // get false, true, false.
    if (std::ranges::none_of(Buttons_, leadsThere)) return;
    for (const Ref<NavigationButton>& button : Buttons_)
        button->SetHighlighted(leadsThere(button), immediate);
}

} // namespace Entities
