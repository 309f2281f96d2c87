#pragma once
// The game's two kinds of card. Their assets lie in assets/inventory/items/artefacts/ and skills/.

#include "framework/inventory/cards/equipped/AEquippedCardDefinition.h"
#include "framework/inventory/cards/passive/APassiveCardDefinition.h"
#include "game/battle/skills/effects/ASkillEffect.h"

namespace Entities {

// An artefact, whose modifiers strengthen the whole army for good.
class PassiveCardDefinition : public APassiveCardDefinition {
public:
    Ref<PassiveCardItemInstance> GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity, int level) override;
};

// A skill. Its one modifier changes no stat of the army: it says how long the skill lasts, or how strong it is.
class EquippedCardDefinition : public AEquippedCardDefinition {
public:
    static void Describe(TypeBuilder<EquippedCardDefinition>& type);

    Ref<ISkillEffect> SkillEffect() const { return SkillEffect_; }
    Ref<EquippedCardItemInstance> GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity, int level) override;

private:
    Ref<ASkillEffect> SkillEffect_;
};

} // namespace Entities
