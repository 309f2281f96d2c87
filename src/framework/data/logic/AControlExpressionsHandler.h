#pragma once
// A control expression is a short text that names an action in the user interface, such as "OpenWindow*settings", so
// that a configured button can do something without code. Each prefix has a handler asset, which makes the action.

#include "engine/Engine.h"

namespace Qorv {

class AControlExpressionAction : public Object {
public:
    // Whether it was carried out.
    virtual bool InvokeAction() = 0;
    // Whether the window that offered the expression should close.
    virtual bool ShouldCloseWindowOnInvoke() const = 0;
};

class AControlExpressionsHandler : public DataAsset {
public:
    static void Describe(TypeBuilder<AControlExpressionsHandler>& type);

    static constexpr std::string_view ExpressionSeparator = "*";

    virtual std::string ExpressionPrefix() const = 0;
    virtual bool CanHandleExpressions(std::string_view expression) const = 0;
    // None for an expression that it can't handle.
    virtual Ref<AControlExpressionAction> GetAction(std::string_view expression) const = 0;
    // Keeps empty parts; only the empty expression has none.
    virtual std::vector<std::string> DivideExpression(std::string_view expression) const;

protected:
    // The second part, if the first is this handler's prefix.
    std::optional<std::string> ArgumentOf(std::string_view expression) const;
};

// A handler whose action is made from the one argument behind the prefix.
template <class TAction> class AArgumentExpressionsHandler : public AControlExpressionsHandler {
public:
    bool CanHandleExpressions(std::string_view expression) const override { return ArgumentOf(expression).has_value(); }
    Ref<AControlExpressionAction> GetAction(std::string_view expression) const override {
        return CanHandleExpressions(expression) ? New<TAction>(*ArgumentOf(expression)) : nullptr;
    }
};

} // namespace Qorv
