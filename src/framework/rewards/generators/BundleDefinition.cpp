/*
 * Asks each record once, in order, and joins what they make into one reward, skipping null and
 * failing records.
 */
#include "framework/rewards/generators/BundleDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardUtils.h"

namespace Qorv {

REGISTER_TYPE_AS("BundleDefinition", BundleDefinition);
REGISTER_TYPE_AS("BundleRewPres", BundleRewardPreset);

bool BundleDefinition::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                         Ref<IRewardInstance>& reward) {
    RewardList rewards;
    for (const auto& record : Records_)
        if (Ref<IRewardInstance> made; record && record->TryGenerateReward(Simplify::No, context, made))
            rewards.push_back(made);
    // Simplified only here, over the joined list, so that equal currencies from different records
    // can merge too.
    reward = SimplifiedIf(simplify, RewardUtils::SingleOrMulti(std::move(rewards)));
    return true;
}

} // namespace Qorv
