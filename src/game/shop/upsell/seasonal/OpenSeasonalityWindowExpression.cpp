/*
 * Turns a control expression into the opening of the season's offer window. The handler recognises
 * the expression and makes an action with the window from its data, and the action looks for the
 * season only when it is invoked.
 */
#include "game/shop/upsell/seasonal/OpenSeasonalityWindowExpression.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"
#include "game/shop/upsell/seasonal/OffersSeasonModule.h"

namespace Entities {

REGISTER_TYPE(OpenSeasonalityWindowExpressionHandler);

bool OpenSeasonalityWindowExpressionAction::InvokeAction() {
    const auto windows = AGame::Service<WindowManager>();
    // Checked at the time of the call, as the season may have ended since the action was made.
    if (!OffersSeasonModule::FindActive() || !windows || !window_) return false;
    windows->OpenWindowOnRoot(window_);
    return true;
}

void OpenSeasonalityWindowExpressionHandler::Describe(TypeBuilder<OpenSeasonalityWindowExpressionHandler>& type) {
    type.Base<AControlExpressionsHandler>();
    type.Field("OfferWindowDefinition", &OpenSeasonalityWindowExpressionHandler::OfferWindowDefinition_);
}

bool OpenSeasonalityWindowExpressionHandler::CanHandleExpressions(std::string_view expression) const {
    const std::vector<std::string> parts = DivideExpression(expression);
    // Only the first part has to match, so "OpenSeasonality*news" is accepted too.
    return !parts.empty() && parts.front() == ExpressionPrefix();
}

Ref<AControlExpressionAction> OpenSeasonalityWindowExpressionHandler::GetAction(std::string_view) const {
    return New<OpenSeasonalityWindowExpressionAction>(OfferWindowDefinition_);
}

} // namespace Entities
