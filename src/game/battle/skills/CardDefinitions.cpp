/*
 * Ties the two kinds of card to their item instances: each definition makes an instance that
 * carries itself, a rarity and a level. Rewards, tests and the debug command all get their cards
 * this way.
 */
#include "game/battle/skills/CardDefinitions.h"

#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"

namespace Entities {

REGISTER_TYPE(PassiveCardDefinition);
REGISTER_TYPE(EquippedCardDefinition);

Ref<PassiveCardItemInstance> PassiveCardDefinition::GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity,
                                                                         int level) {
    return New<PassiveCardItemInstance>(this, rarity, level);
}

// Adds the effect to the fields of the base, so each skill asset can name its own. The passive
// card adds no field and needs no description here.
void EquippedCardDefinition::Describe(TypeBuilder<EquippedCardDefinition>& type) {
    type.Base<AEquippedCardDefinition>();
    type.Field("SkillEffect", &EquippedCardDefinition::SkillEffect_);
}

Ref<EquippedCardItemInstance> EquippedCardDefinition::GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity,
                                                                           int level) {
    return New<EquippedCardItemInstance>(this, rarity, level);
}

} // namespace Entities
