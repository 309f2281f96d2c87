/*
 * Connects a button's click to the window manager and the window's closing to the name view, which
 * it refreshes without asking how the window ended.
 */
#include "game/online/account/ChangeNameButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/online/account/ChangeNameWindowController.h"
#include "game/online/account/UserNameView.h"

namespace Entities {

REGISTER_TYPE(ChangeNameButton);

void ChangeNameButton::Describe(TypeBuilder<ChangeNameButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Button", &ChangeNameButton::Button_).Required();
    type.Field("Window", &ChangeNameButton::Window_);
    type.Field("NameView", &ChangeNameButton::NameView_).Required();
}

void ChangeNameButton::OnCreate() {
    AViewBehaviour::OnCreate();
    Button_->OnClick().Add(Bind<&ChangeNameButton::OnClicked>(this));
}

void ChangeNameButton::OnClicked() {
    // With OpenedInLeaderboards false, the controller's Complete leaves the window open after a
    // success, so the player closes it and the refresh comes only then.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Window_, ChangeNameWindowContext{.OpenedInLeaderboards = false},
                                                      Bind<&ChangeNameButton::OnWindowClosed>(this));
}

// The returned data is ignored: a refresh after a cancelled change merely shows the same name
// again.
void ChangeNameButton::OnWindowClosed(const Ref<WindowReturnData>&) {
    NameView_->Refresh();
}

} // namespace Entities
