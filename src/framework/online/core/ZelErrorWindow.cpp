#include "framework/online/core/ZelErrorWindow.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ZelErrorWindow);

void ZelErrorWindow::Describe(TypeBuilder<ZelErrorWindow>& type) {
    type.Base<BaseWindowController>();
    type.Field("TryAgainButton", &ZelErrorWindow::TryAgainButton_).Required();
    type.Field("ErrorMessageText", &ZelErrorWindow::ErrorMessageText_).Required();
}

void ZelErrorWindow::PrepareToOpenWindow(const Any& context) {
    const auto shown = context.As<ZelErrorWindowContext>();
    if (!shown) return Debug::LogError("No error context!");
    ErrorMessageText_->Content(shown->Error ? shown->Error->ErrorMessage() : "");
    TryAgainButton_->OnClick().AddUnique(Bind<&ZelErrorWindow::OnTryAgain>(this));
}

} // namespace Qorv
