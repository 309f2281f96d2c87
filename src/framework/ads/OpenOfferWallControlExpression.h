#pragma once
// The control expression "OpenOfferWall". Where the wall can't be opened, a toast says why.

#include "framework/data/logic/AControlExpressionsHandler.h"

namespace Qorv {

// Never counts as carried out, also when the wall opens.
class OpenOfferWallControlExpressionAction : public AControlExpressionAction {
public:
    bool InvokeAction() override;
    bool ShouldCloseWindowOnInvoke() const override { return true; }
};

class OpenOfferWallControlExpressionsHandler : public AControlExpressionsHandler {
public:
    std::string ExpressionPrefix() const override { return "OpenOfferWall"; }
    bool CanHandleExpressions(std::string_view expression) const override { return expression == ExpressionPrefix(); }
    Ref<AControlExpressionAction> GetAction(std::string_view expression) const override;
};

} // namespace Qorv
