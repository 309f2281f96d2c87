/*
 * Builds the calls for one reward or many on the single TryGenerateReward that each generator
 * supplies. GenerateReward and GenerateRewards turn a failure into an empty result, while
 * TryGenerateRewards also tells whether the count was reached.
 */
#include "framework/rewards/generators/ARewardGenerator.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ARewardGenerator);

Ref<IRewardInstance> ARewardGenerator::GenerateReward(Simplify simplify, const GeneratorContext& context) {
    if (Ref<IRewardInstance> reward; TryGenerateReward(simplify, context, reward)) return reward;
    return New<EmptyRewardInstance>();
}

RewardList ARewardGenerator::GenerateRewards(int count, Simplify simplify, const GeneratorContext& context) {
    RewardList rewards;
    return TryGenerateRewards(count, simplify, context, rewards) ? rewards : RewardList();
}

bool ARewardGenerator::TryGenerateRewards(int count, Simplify simplify, const GeneratorContext& context,
                                          RewardList& rewards) {
    rewards.clear();
    // Stops at the first failure and doesn't try again: if the third of five fails, two rewards
    // stay in the list and the result is false. A count of 0 succeeds with an empty list.
    for (Ref<IRewardInstance> reward; std::ssize(rewards) < count && TryGenerateReward(simplify, context, reward);)
        rewards.push_back(reward);
    return std::ssize(rewards) == count;
}

bool ARewardGenerator::IsContextUsable(const GeneratorContext&, std::string& targetContextName) const {
    // Cleared so that no name from an earlier call is left; by default any context will do.
    targetContextName.clear();
    return true;
}

void ARewardGenerator::LogInvalidContext(const std::type_info& needed) {
    Debug::LogErrorFormat("[Reward Generator] Invalid context provided, missing '{0}'", Engine::TypeName(needed));
}

Ref<IRewardInstance> SimplifiedIf(Simplify simplify, const Ref<IRewardInstance>& reward) {
    return simplify == Simplify::Yes ? CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrencies(reward) : reward;
}

} // namespace Qorv
