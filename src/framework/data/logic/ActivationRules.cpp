/*
 * Translates a comparison rule into a test on the sign of an order, and into its operator text.
 */
#include "framework/data/logic/ActivationRules.h"

namespace Qorv {

REGISTER_ENUM(BoolActivationRule, IsTrue, IsFalse);
REGISTER_ENUM(ComparisonActivationRule, GreaterOrEqualsTo, GreaterThan, EqualsTo, LessOrEqualsTo, LessThan,
              NotEqualsTo);
REGISTER_ENUM(ListConditionMatchType, All, Any);

// The order is that of the value against the bar, and only its sign matters. For a value of 3 and
// a bar of 5 it is below 0, so LessThan, LessOrEqualsTo and NotEqualsTo accept it.
bool ComparisonActivationRuleExtension::AcceptsOrder(ComparisonActivationRule rule, int order) {
    switch (rule) {
    case ComparisonActivationRule::GreaterOrEqualsTo: return order >= 0;
    case ComparisonActivationRule::GreaterThan: return order > 0;
    case ComparisonActivationRule::EqualsTo: return order == 0;
    case ComparisonActivationRule::LessOrEqualsTo: return order <= 0;
    case ComparisonActivationRule::LessThan: return order < 0;
    case ComparisonActivationRule::NotEqualsTo: return order != 0;
    }
    // Reached only by a number outside the enum. A new rule needs a case in both switches, or it
    // ends up here.
    throw ArgumentOutOfRangeException();
}

std::string ComparisonActivationRuleExtension::ToOperatorString(ComparisonActivationRule rule) {
    switch (rule) {
    case ComparisonActivationRule::GreaterOrEqualsTo: return ">=";
    case ComparisonActivationRule::GreaterThan: return ">";
    case ComparisonActivationRule::EqualsTo: return "==";
    case ComparisonActivationRule::LessOrEqualsTo: return "<=";
    case ComparisonActivationRule::LessThan: return "<";
    case ComparisonActivationRule::NotEqualsTo: return "!=";
    }
    throw ArgumentOutOfRangeException();
}

} // namespace Qorv
