/*
 * Writes the variable into the text when the view is shown, and copies it on a click. A change
 * while the view is open isn't followed, so whoever makes it has to call Refresh. Copying reads
 * the variable again and doesn't depend on the text shown.
 */
#include "game/online/account/ACopyableValueView.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "game/common/messages/MessagesManager.h"

namespace Entities {

REGISTER_TYPE(ACopyableValueView);

void ACopyableValueView::Describe(TypeBuilder<ACopyableValueView>& type) {
    type.Base<AViewBehaviour>();
    type.Field("CopyButton", &ACopyableValueView::CopyButton_);
    type.Field("CopiedText", &ACopyableValueView::CopiedText_);
}

void ACopyableValueView::OnShow() {
    AViewBehaviour::OnShow();
    // AddUnique keeps a single subscription even if the view is shown twice without being hidden,
    // so one click copies once.
    if (CopyButton_) CopyButton_->OnClick().AddUnique(Bind<&ACopyableValueView::Copy>(this));
    Refresh();
}

void ACopyableValueView::OnHide() {
    AViewBehaviour::OnHide();
    if (CopyButton_) CopyButton_->OnClick().Remove(Bind<&ACopyableValueView::Copy>(this));
}

void ACopyableValueView::Refresh() {
    if (ValueText_) ValueText_->Content(Variable_->GetValue());
}

void ACopyableValueView::Copy() {
    Device::Clipboard(Variable_->GetValue());
    // Without the messages service only the hint is left out, as the value has been copied by
    // then.
    if (const auto messages = AGame::Service<MessagesManager>())
        messages->SpawnHintPopupMessage(CopiedText_, Color::White(), &GetTransform());
}

} // namespace Entities
