/*
 * Parses the shared text anew for each request, and reports success whatever reward comes out of
 * it.
 */
#include "testing/ScriptedReward.h"

#include "engine/reflection/Describe.h"
#include "testing/TestRewards.h"

namespace Qorv {

REGISTER_TYPE(ScriptedReward);

void ScriptedReward::Describe(TypeBuilder<ScriptedReward>& type) {
    type.Base<ARewardGenerator>();
}

bool ScriptedReward::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) {
    reward = ParseReward(Text);
    return true;
}

} // namespace Qorv
