/*
 * Uploads the waiting changes on a click and reports the outcome in a hint at the button. The
 * click starts a coroutine that nobody waits for; it awaits the sync, refreshes the toggle, and
 * picks text and icon by the result. In this class the toggle is refreshed only on showing and
 * after such a sync, so a change made in between doesn't show until UpdateState() is called.
 */
#include "game/online/cloudsave/ForceSaveButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/common/messages/MessagesManager.h"
#include "game/online/cloudsave/CloudSaveSyncManager.h"

namespace Entities {

REGISTER_TYPE(ForceSaveButton);

void ForceSaveButton::Describe(TypeBuilder<ForceSaveButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Button", &ForceSaveButton::Button_).Required();
    type.Field("AllSavedToggle", &ForceSaveButton::AllSavedToggle_).Required();
    type.Field("SavedSucesfullyText", &ForceSaveButton::SavedSucesfullyText_);
    type.Field("NotSavedText", &ForceSaveButton::NotSavedText_);
}

void ForceSaveButton::OnCreate() {
    AViewBehaviour::OnCreate();
    Button_->OnClick().Add(Bind<&ForceSaveButton::OnButtonClicked>(this));
}

void ForceSaveButton::OnShow() {
    AViewBehaviour::OnShow();
    UpdateState();
}

void ForceSaveButton::UpdateState() {
    if (const auto cloudSave = AGame::Service<CloudSaveSyncManager>()) AllSavedToggle_->State(cloudSave->IsAllSaved());
}

void ForceSaveButton::OnButtonClicked() {
    if (const auto cloudSave = AGame::Service<CloudSaveSyncManager>()) SaveAndReport(cloudSave).Forget();
}

Task<> ForceSaveButton::SaveAndReport(Ref<CloudSaveSyncManager> cloudSave) {
    const bool isSaved = co_await cloudSave->SyncDataWithServer(/*forceAll=*/false);
    // The view may be destroyed while the sync is awaited, so its widgets are touched only after
    // this check.
    if (IsDestroyed()) co_return;
    UpdateState();
    if (const auto messages = AGame::Service<MessagesManager>())
        messages->SpawnHintPopupMessage(isSaved ? SavedSucesfullyText_ : NotSavedText_, Color::White(),
                                        &Button_->GetTransform(),
                                        isSaved ? messages->CheckmarkIcon() : messages->WarningIcon());
}

} // namespace Entities
