#pragma once
// A kind of chest: its name, its look and what it can hold. Saves refer to it by its ID.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/rewards/model/IRewardInstance.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {
class ARewardGenerator;
class VisualPresetDefinedBundle;
} // namespace Qorv

namespace Entities {

class ChestDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<ChestDefinition>& type);

    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const Ref<ARewardGenerator>& RewardGenerator() const { return RewardGenerator_; }
    // It dresses the chest's displays and its claim window. It may be none.
    const Ref<VisualPresetDefinedBundle>& VisualPreset() const { return VisualPreset_; }

    // Each call is a new draw. One that fails gives an empty reward.
    Ref<IRewardInstance> GenerateReward() const;

private:
    OrmunLocalizedString NameLocalized_;
    Ref<ARewardGenerator> RewardGenerator_;
    Ref<VisualPresetDefinedBundle> VisualPreset_;
};

class ChestDefinitionsTranslator : public ADefinitionsTranslator<ChestDefinition, ChestDefinitionsTranslator> {};

} // namespace Entities
