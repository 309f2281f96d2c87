#pragma once
// A package around a generator, with an ID and a look of its own. Lists of what may be given show the package in place
// of its contents.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/rewards/generators/RewardPresets.h"

namespace Qorv {
class VisualPresetBundle;
}

namespace Entities {

class RewardWrapperDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<RewardWrapperDefinition>& type);

    // Both are none in the placeholder of a wrapper that has left the game.
    const Ref<VisualPresetBundle>& VisualBundle() const { return VisualBundle_; }
    const Ref<ARewardGenerator>& RewardGenerator() const { return RewardGenerator_; }

private:
    Ref<VisualPresetBundle> VisualBundle_;
    Ref<ARewardGenerator> RewardGenerator_;
};

class RewardWrapperDefinitionsTranslator
    : public ADefinitionsTranslator<RewardWrapperDefinition, RewardWrapperDefinitionsTranslator> {};

// Gives a multi reward of so many draws from the wrapper's generator, or nothing if one of them fails.
class RewardWrapperRewardPreset : public AModifiedRewardPreset {
public:
    static void Describe(TypeBuilder<RewardWrapperRewardPreset>& type);

    const Ref<RewardWrapperDefinition>& Definition() const { return Definition_; }
    int Amount() const { return Amount_; }
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    Ref<RewardWrapperDefinition> Definition_;
    int Amount_ = 1;
};

} // namespace Entities
