/*
 * Opens a window on click and relays its opening and closing to authored events. When
 * DisableButtonInOpenedWindow is set, each window event makes it work out anew whether its window
 * is in place, and the button and the optional toggle follow that answer. No state is kept between
 * events, so the order in which they arrive does not matter.
 */
#include "framework/view/windows/components/OpenWindowButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_ENUM(OpenWindowButton::OpenedWindowLocation, Anywhere, OnlyOnTop);
REGISTER_TYPE(OpenWindowButton);

void OpenWindowButton::Describe(TypeBuilder<OpenWindowButton>& type) {
    type.Base<Component>();
    type.Requires<Button>();
    type.Field("WindowDefinition", &OpenWindowButton::WindowDefinition_);
    type.Field("Context", &OpenWindowButton::Context_);
    type.Field("DisableButtonInOpenedWindow", &OpenWindowButton::DisableButtonInOpenedWindow_);
    type.Field("Location", &OpenWindowButton::Location_);
    type.Field("DisabledButtonToggle", &OpenWindowButton::DisabledButtonToggle_);
    type.Field("OpenCallbackEvents", &OpenWindowButton::OpenCallbackEvents_);
    type.Field("CloseCallbackEvents", &OpenWindowButton::CloseCallbackEvents_);
}

void OpenWindowButton::OnCreate() {
    GetComponent<Button>()->OnClick().Add(Bind<&OpenWindowButton::OnClick>(this));
    if (AGame::TryGetService(windowManager_))
        windowManager_->WindowEventSignal().AddListener(Bind<&OpenWindowButton::OnWindowEventSignal>(this));
    // The window may already be open when the button is created, and no event would tell of that.
    UpdateButtonState();
}

void OpenWindowButton::OnDestroy() {
    // The manager's signal must not keep a binding to a destroyed button. The field is null if no
    // manager was found in OnCreate, and then nothing was added.
    if (windowManager_)
        windowManager_->WindowEventSignal().RemoveListener(Bind<&OpenWindowButton::OnWindowEventSignal>(this));
}

void OpenWindowButton::UpdateButtonState() {
    // With the option off, the button's interactable state is left alone for other code to set.
    if (!DisableButtonInOpenedWindow_) return;
    const bool isUsable = !IsWindowInPlace();
    GetComponent<Button>()->Interactable(isUsable);
    if (DisabledButtonToggle_) DisabledButtonToggle_->State(isUsable);
}

// If window A is open beneath window B, a button for A is off with Anywhere but stays on with
// OnlyOnTop. Without a manager it stays usable.
bool OpenWindowButton::IsWindowInPlace() const {
    if (!windowManager_) return false;
    if (Location_ == OpenedWindowLocation::Anywhere) return windowManager_->IsWindowOpened(WindowDefinition_);
    const Ref<WindowDetail> top = windowManager_->GetTopWindow();
    return top && top->GetWindowDefinition() == WindowDefinition_;
}

void OpenWindowButton::OnClick() {
    if (!WindowDefinition_) return Debug::LogError(Log::I(this) + "WindowDefinition is null", this);
    // The close callback is passed before the open one.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(WindowDefinition_, Context_,
                                                      Bind<&OpenWindowButton::CloseCallback>(this),
                                                      Bind<&OpenWindowButton::OpenCallback>(this));
}

} // namespace Qorv
