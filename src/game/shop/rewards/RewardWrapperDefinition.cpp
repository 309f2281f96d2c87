/*
 * Binds a wrapper's look and generator to fields, and lets a preset draw from that generator. The
 * preset asks for all its draws in one call, joins them in a multi reward and then applies its own
 * modification. The caller's reference is null unless all of this is reached.
 */
#include "game/shop/rewards/RewardWrapperDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Entities {

REGISTER_TYPE(RewardWrapperDefinition);
REGISTER_TYPE(RewardWrapperDefinitionsTranslator);
REGISTER_TYPE_AS("RewWrapRewPres", RewardWrapperRewardPreset);

void RewardWrapperDefinition::Describe(TypeBuilder<RewardWrapperDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("VisualBundle", &RewardWrapperDefinition::VisualBundle_);
    type.Field("RewardGenerator", &RewardWrapperDefinition::RewardGenerator_);
}

void RewardWrapperRewardPreset::Describe(TypeBuilder<RewardWrapperRewardPreset>& type) {
    type.Base<AModifiedRewardPreset>();
    type.Field("Definition", &RewardWrapperRewardPreset::Definition_).Saved("Def");
    type.Field("Amount", &RewardWrapperRewardPreset::Amount_).Saved("Amt");
}

bool RewardWrapperRewardPreset::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                                  Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    // A preset without a definition and a definition without a generator end the same way, in the
    // failure below.
    const Ref<ARewardGenerator> generator = Definition_ ? Definition_->RewardGenerator() : nullptr;
    RewardList rewards;
    // The draws collect in a local list, so none of them reaches the caller if the call fails.
    if (!generator || !generator->TryGenerateRewards(Amount_, simplify, context, rewards)) return false;
    reward = New<MultiRewardInstance>(std::move(rewards));
    // It works on the joined reward, so it runs once and not for each draw.
    ModifyReward(reward, context);
    return true;
}

} // namespace Entities
