/*
 * Connects the window's two buttons while it is open: the handlers are added before it opens and
 * removed as it closes. Cancel closes the window, and the other button calls a virtual method.
 */
#include "framework/online/auth/view/MigrationWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(MigrationWindowController);

void MigrationWindowController::Describe(TypeBuilder<MigrationWindowController>& type) {
    type.Base<BaseWindowController>();
    type.Field("CancelButton", &MigrationWindowController::CancelButton_);
    type.Field("LoadSavedDataButton", &MigrationWindowController::LoadSavedDataButton_);
}

void MigrationWindowController::PrepareToOpenWindow(const Any&) {
    using Self = MigrationWindowController;
    // AddUnique keeps one click from running the handler twice if the window is prepared again
    // without having closed. Either button may be absent.
    if (CancelButton_) CancelButton_->OnClick().AddUnique(Bind<&Self::OnCancelClicked>(this));
    if (LoadSavedDataButton_)
        LoadSavedDataButton_->OnClick().AddUnique(Bind<&Self::OnLoadSavedDataButtonClicked>(this));
}

void MigrationWindowController::OnWindowClosing() {
    using Self = MigrationWindowController;
    // The binding must name the same method and object as the one that was added, or Remove
    // wouldn't find it.
    if (CancelButton_) CancelButton_->OnClick().Remove(Bind<&Self::OnCancelClicked>(this));
    if (LoadSavedDataButton_) LoadSavedDataButton_->OnClick().Remove(Bind<&Self::OnLoadSavedDataButtonClicked>(this));
}

} // namespace Qorv
