#pragma once
// The service that turns a control expression into its action. The first of its handlers that accepts one counts.

#include "framework/core/services/AService.h"
#include "framework/data/logic/AControlExpressionsHandler.h"

namespace Qorv {

class ControlExpressionsManager : public AServiceManager<ControlExpressionsManager> {
public:
    static void Describe(TypeBuilder<ControlExpressionsManager>& type);

    bool CanHandleExpression(std::string_view expression, Ref<AControlExpressionsHandler>& handler) const;
    bool TryGetExpressionAction(std::string_view expression, Ref<AControlExpressionAction>& action) const;
    // For authors: really runs the action, and logs the verdict as an error, so that every build shows it.
    void TestExpressionValidity(const std::string& expression) const;

private:
    std::vector<Ref<AControlExpressionsHandler>> ExpressionHandlers_;
};

} // namespace Qorv
