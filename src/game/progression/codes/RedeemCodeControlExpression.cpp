#include "game/progression/codes/RedeemCodeControlExpression.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"
#include "game/progression/codes/RedeemPromoCodeWindowController.h"

namespace Entities {

REGISTER_TYPE(RedeemCodeControlExpressionsHandler);

bool RedeemCodeControlExpressionAction::InvokeAction() {
    const auto windows = AGame::Service<WindowManager>();
    if (!windows || !window_) return false;
    windows->OpenWindowOnRoot(window_, PromoCodeWindowContext{.PromoCode = code_});
    return true;
}

void RedeemCodeControlExpressionsHandler::Describe(TypeBuilder<RedeemCodeControlExpressionsHandler>& type) {
    type.Base<AControlExpressionsHandler>();
    type.Field("Window", &RedeemCodeControlExpressionsHandler::Window_);
}

Ref<AControlExpressionAction> RedeemCodeControlExpressionsHandler::GetAction(std::string_view expression) const {
    const std::optional<std::string> code = ArgumentOf(expression);
    return code ? New<RedeemCodeControlExpressionAction>(Window_, *code) : nullptr;
}

} // namespace Entities
