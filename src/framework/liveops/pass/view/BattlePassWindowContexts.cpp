/*
 * Registers the context of a single pass with reflection, with the pass ID as its field.
 */
#include "framework/liveops/pass/view/BattlePassWindowContexts.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BattlePassWindowContext);

void BattlePassWindowContext::Describe(TypeBuilder<BattlePassWindowContext>& type) {
    type.Field("BattlePassID", &BattlePassWindowContext::BattlePassID_);
}

} // namespace Qorv
