#pragma once
// The control expression "OpenSeasonality", by which a news item leads to the season's offers.

#include "framework/data/logic/AControlExpressionsHandler.h"

namespace Qorv {
class WindowDefinition;
}

namespace Entities {

// Fails while no season has offers.
class OpenSeasonalityWindowExpressionAction : public AControlExpressionAction {
public:
    explicit OpenSeasonalityWindowExpressionAction(Ref<WindowDefinition> window) : window_(std::move(window)) {}

    bool InvokeAction() override;
    bool ShouldCloseWindowOnInvoke() const override { return true; }

private:
    Ref<WindowDefinition> window_;
};

class OpenSeasonalityWindowExpressionHandler : public AControlExpressionsHandler {
public:
    static void Describe(TypeBuilder<OpenSeasonalityWindowExpressionHandler>& type);

    std::string ExpressionPrefix() const override { return "OpenSeasonality"; }
    bool CanHandleExpressions(std::string_view expression) const override;
    Ref<AControlExpressionAction> GetAction(std::string_view expression) const override;

private:
    Ref<WindowDefinition> OfferWindowDefinition_;
};

} // namespace Entities
