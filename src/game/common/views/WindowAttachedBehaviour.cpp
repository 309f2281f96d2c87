/*
 * Applies a window's wishes for the top panel and its seen flag when its state changes to Opening
 * or Opened. Closing restores nothing here.
 */
#include "game/common/views/WindowAttachedBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/view/windows/BaseWindowController.h"
#include "game/common/views/TopPanelController.h"
#include "game/common/views/ViewExtensions.h"

namespace Entities {

REGISTER_TYPE(WindowAttachedBehaviour);

void WindowAttachedBehaviour::Describe(TypeBuilder<WindowAttachedBehaviour>& type) {
    type.Base<AWindowAttachedBehaviour>();
    type.AtMostOne();
    type.Field("HideTopPanel", &WindowAttachedBehaviour::HideTopPanel_);
    type.Field("WindowOpenedFlagVariable", &WindowAttachedBehaviour::WindowOpenedFlagVariable_);
}

void WindowAttachedBehaviour::OnWindowStateChanged(WindowState state) {
    const bool isOpen = state == WindowState::Opening || state == WindowState::Opened;
    const Ref<ViewExtensions> views = AGame::Service<ViewExtensions>();
    // Both opening states pass, so the work may run twice for one window; setting the same values
    // again is harmless. A window opened without the focus leaves the panel as it is.
    if (!isOpen || !GetWindowController()->HasFocus() || !views) return;

    // The flag is optional, and this class never sets it back to false.
    if (WindowOpenedFlagVariable_) WindowOpenedFlagVariable_->SetValue(true, DirtyFlag::OnEndOfFrame);
    views->TopPanel()->SetVisibility(!HideTopPanel_);
}

} // namespace Entities
