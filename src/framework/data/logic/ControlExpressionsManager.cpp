/*
 * Finds the handler that accepts an expression, asks it for an action and, in the test method,
 * runs that action. Both lookups report success through their result and always overwrite the
 * output reference, with null when they fail.
 */
#include "framework/data/logic/ControlExpressionsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ControlExpressionsManager);

void ControlExpressionsManager::Describe(TypeBuilder<ControlExpressionsManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("ExpressionHandlers", &ControlExpressionsManager::ExpressionHandlers_);
    type.Method<&ControlExpressionsManager::TestExpressionValidity>("TestExpressionValidity");
}

bool ControlExpressionsManager::CanHandleExpression(std::string_view expression,
                                                    Ref<AControlExpressionsHandler>& handler) const {
    // The order of the list decides when several handlers would accept the same expression. Empty
    // entries are skipped.
    const auto found = std::ranges::find_if(ExpressionHandlers_, [&](const Ref<AControlExpressionsHandler>& candidate) {
        return candidate && candidate->CanHandleExpressions(expression);
    });
    handler = found == ExpressionHandlers_.end() ? nullptr : *found;
    return static_cast<bool>(handler);
}

bool ControlExpressionsManager::TryGetExpressionAction(std::string_view expression,
                                                       Ref<AControlExpressionAction>& action) const {
    Ref<AControlExpressionsHandler> handler;
    // A handler may accept the expression and still give no action, so the result depends on the
    // action and not on the handler.
    action = CanHandleExpression(expression, handler) ? handler->GetAction(expression) : nullptr;
    return static_cast<bool>(action);
}

void ControlExpressionsManager::TestExpressionValidity(const std::string& expression) const {
    Ref<AControlExpressionAction> action;
    // The short circuit keeps a null action from being invoked.
    const bool isValid = TryGetExpressionAction(expression, action) && action->InvokeAction();
    Debug::LogError(isValid ? "Valid expression!" : "Invalid or unsupported expression!");
}

} // namespace Qorv
