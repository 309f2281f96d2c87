#pragma once
// The control expression "RedeemCode*WELCOME", by which a news item's button redeems the code that the item tells.

#include "framework/data/logic/AControlExpressionsHandler.h"

namespace Qorv {
class WindowDefinition;
}

namespace Entities {

class RedeemCodeControlExpressionAction : public AControlExpressionAction {
public:
    RedeemCodeControlExpressionAction(Ref<WindowDefinition> window, std::string code)
        : window_(std::move(window)), code_(std::move(code)) {}

    bool InvokeAction() override;
    bool ShouldCloseWindowOnInvoke() const override { return true; }

private:
    Ref<WindowDefinition> window_;
    std::string code_;
};

class RedeemCodeControlExpressionsHandler : public AControlExpressionsHandler {
public:
    static void Describe(TypeBuilder<RedeemCodeControlExpressionsHandler>& type);

    std::string ExpressionPrefix() const override { return "RedeemCode"; }
    bool CanHandleExpressions(std::string_view expression) const override { return ArgumentOf(expression).has_value(); }
    Ref<AControlExpressionAction> GetAction(std::string_view expression) const override;

private:
    Ref<WindowDefinition> Window_; // Takes a PromoCodeWindowContext.
};

} // namespace Entities
