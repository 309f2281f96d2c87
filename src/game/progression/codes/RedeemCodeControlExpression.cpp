/*
 * Turns a control expression with a code into an action that opens the redeem window and passes
 * the code along as its context. The window does the redeeming once it is open, so nothing is paid
 * here.
 */
#include "game/progression/codes/RedeemCodeControlExpression.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"
#include "game/progression/codes/RedeemPromoCodeWindowController.h"

namespace Entities {

REGISTER_TYPE(RedeemCodeControlExpressionsHandler);

bool RedeemCodeControlExpressionAction::InvokeAction() {
    return bool(TryOpenWindow(window_, PromoCodeWindowContext{.PromoCode = code_}));
}

void RedeemCodeControlExpressionsHandler::Describe(TypeBuilder<RedeemCodeControlExpressionsHandler>& type) {
    type.Base<AControlExpressionsHandler>();
    type.Field("Window", &RedeemCodeControlExpressionsHandler::Window_);
}

Ref<AControlExpressionAction> RedeemCodeControlExpressionsHandler::GetAction(std::string_view expression) const {
    const std::optional<std::string> code = ArgumentOf(expression);
    // Without an argument there is no action, in line with CanHandleExpressions, which refuses
    // such an expression.
    return code ? New<RedeemCodeControlExpressionAction>(Window_, *code) : nullptr;
}

} // namespace Entities
