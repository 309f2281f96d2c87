/*
 * Describes a condition on one symbol and decides from a list of them whether something is
 * disabled.
 */
#include "framework/loader/defines/RuntimeDefineUtils.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

void ScriptingDefineCondition::Describe(TypeBuilder<ScriptingDefineCondition>& type) {
    type.Field("Define", &ScriptingDefineCondition::Define_);
    type.Field("Invert", &ScriptingDefineCondition::Invert_);
}

bool RuntimeDefineUtils::ResolveState(const std::vector<ScriptingDefineCondition>& defineConditions,
                                      const std::vector<std::string>& currentDefines) {
    return std::ranges::any_of(defineConditions, [&](const ScriptingDefineCondition& condition) {
        const bool isDefined = std::ranges::count(currentDefines, condition.Define()) > 0;
        // Equal flags mean a failed condition: a missing symbol with Invert false, or a present
        // one with Invert true. Blank symbols never disable, and neither does an empty list.
        return !Strings::IsBlank(condition.Define()) && isDefined == condition.Invert();
    });
}

} // namespace Qorv
