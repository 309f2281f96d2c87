/*
 * Tests a listed symbol by looking it up in the list that GlobalRuntimeDefines holds at the moment
 * of the call.
 */
#include "framework/loader/defines/RuntimeDefineCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/loader/defines/GlobalRuntimeDefines.h"

namespace Qorv {

REGISTER_TYPE_AS("RuntimeDefineCondition", RuntimeDefineCondition);

void RuntimeDefineCondition::Describe(TypeBuilder<RuntimeDefineCondition>& type) {
    type.Base<ACompoundCondition<std::string>>();
    type.Field("Defines", &RuntimeDefineCondition::Defines_).Saved("Defs");
}

bool RuntimeDefineCondition::EvaluationMethod(const std::string& define) const {
    // An empty entry decides nothing.
    if (define.empty()) return MatchType_ == ListConditionMatchType::All;
    // The whole string must match, including case: "Debug" isn't found by an entry "DEBUG".
    return std::ranges::count(GlobalRuntimeDefines::CurrentDefines(), define) > 0;
}

} // namespace Qorv
