/*
 * Splits control expressions and picks out the argument meant for one handler.
 */
#include "framework/data/logic/AControlExpressionsHandler.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AControlExpressionsHandler);

void AControlExpressionsHandler::Describe(TypeBuilder<AControlExpressionsHandler>& type) {
    type.Base<DataAsset>();
}

std::vector<std::string> AControlExpressionsHandler::DivideExpression(std::string_view expression) const {
    if (expression.empty()) return {};
    return Strings::Split(expression, ExpressionSeparator);
}

std::optional<std::string> AControlExpressionsHandler::ArgumentOf(std::string_view expression) const {
    const std::vector<std::string> parts = DivideExpression(expression);
    // The size is tested first because an empty expression has no parts. For the prefix
    // "OpenWindow", "OpenWindow*settings" gives "settings", "OpenWindow" gives none, and parts
    // after the second are ignored.
    if (parts.size() < 2 || parts[0] != ExpressionPrefix()) return std::nullopt;
    return parts[1];
}

} // namespace Qorv
