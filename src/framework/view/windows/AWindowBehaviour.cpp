/*
 * Lets views ask their window to close and lets a component on the window's root follow its state.
 * A close request travels as a game event until a window controller takes it, so the sender needs
 * no reference to its window. The attached kind subscribes on creation and unsubscribes on
 * destruction.
 */
#include "framework/view/windows/AWindowBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/BaseWindowController.h"

namespace Qorv {

REGISTER_TYPE(AWindowBehaviour);
REGISTER_TYPE(AWindowAttachedBehaviour);

void AWindowBehaviour::Describe(TypeBuilder<AWindowBehaviour>& type) {
    type.Base<AViewBehaviour>();
}

void AWindowBehaviour::CloseWindow(bool immediately, const Any& result) {
    SendGameEvent(CloseWindowEvent::EventName, CloseWindowEvent{immediately, result});
}

void AWindowAttachedBehaviour::Describe(TypeBuilder<AWindowAttachedBehaviour>& type) {
    type.Base<AWindowBehaviour>();
}

void AWindowAttachedBehaviour::OnCreate() {
    AWindowBehaviour::OnCreate();
    windowController_ = GetComponent<BaseWindowController>();
    // Without a controller beside it, the view still works but hears of no state changes.
    if (windowController_)
        windowController_->WindowStateChanged().Add(Bind<&AWindowAttachedBehaviour::OnWindowStateChanged>(this));
}

void AWindowAttachedBehaviour::OnDestroy() {
    if (windowController_)
        windowController_->WindowStateChanged().Remove(Bind<&AWindowAttachedBehaviour::OnWindowStateChanged>(this));
    AWindowBehaviour::OnDestroy();
}

} // namespace Qorv
