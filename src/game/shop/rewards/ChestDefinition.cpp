/*
 * Binds a chest's name, generator and look to named fields, and draws its contents on request. A
 * draw looks up the context service, then hands its context to the generator. Nothing is kept
 * between draws, so a caller that needs the same contents twice must hold on to the result.
 */
#include "game/shop/rewards/ChestDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Entities {

REGISTER_TYPE(ChestDefinition);
REGISTER_TYPE(ChestDefinitionsTranslator);

void ChestDefinition::Describe(TypeBuilder<ChestDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("NameLocalized", &ChestDefinition::NameLocalized_);
    type.Field("RewardGenerator", &ChestDefinition::RewardGenerator_);
    type.Field("VisualPreset", &ChestDefinition::VisualPreset_);
}

Ref<IRewardInstance> ChestDefinition::GenerateReward() const {
    // The placeholder of a chest that has left the game has no generator.
    if (!RewardGenerator_) return New<EmptyRewardInstance>();
    // The service may be absent, and the generator then gets a null context.
    const auto provider = AGame::Service<IRewardGeneratorContextProvider>();
    return RewardGenerator_->GenerateReward(Simplify::No, provider ? provider->GetContext() : nullptr);
}

} // namespace Entities
