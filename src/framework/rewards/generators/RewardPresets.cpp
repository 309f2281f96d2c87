/*
 * Implements the empty preset, the optional modifier and the preset that borrows another
 * generator's reward. That last one passes both generation and the search for references on to its
 * generator, which links generators into a graph.
 */
#include "framework/rewards/generators/RewardPresets.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

REGISTER_TYPE(ARewardModifier);
REGISTER_TYPE(ARewardPreset);
REGISTER_TYPE_AS("EmptyRewPres", EmptyRewardPreset);
REGISTER_TYPE(AModifiedRewardPreset);
REGISTER_TYPE(ARewardGeneratorPreset<>);

bool EmptyRewardPreset::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) const {
    // Succeeds with an empty reward, so a roll table can pick this as a valid result that gives
    // nothing.
    reward = New<EmptyRewardInstance>();
    return true;
}

void AModifiedRewardPreset::Describe(TypeBuilder<AModifiedRewardPreset>& type) {
    type.Base<ARewardPreset>();
    type.Field("Modifier", &AModifiedRewardPreset::Modifier_).Saved("Mod");
}

void AModifiedRewardPreset::ModifyReward(const Ref<IRewardInstance>& reward, const GeneratorContext& context) const {
    if (Modifier_) Modifier_->ModifyReward(reward, context);
}

bool ARewardGeneratorPreset<>::ContainsReference(const ARewardGenerator& reference) const {
    const auto generator = BaseGenerator();
    // Compares before it searches, so a direct hit needs no look into that generator's records.
    return generator && (generator == &reference || generator->ContainsReference(reference));
}

bool ARewardGeneratorPreset<>::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                                 Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    const auto generator = BaseGenerator();
    if (!generator || !generator->TryGenerateReward(simplify, context, reward)) return false;
    // Only after success, when there is a reward to modify.
    ModifyReward(reward, context);
    return true;
}

} // namespace Qorv
