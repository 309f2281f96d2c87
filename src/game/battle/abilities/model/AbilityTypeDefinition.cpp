/*
 * Makes the ability type and its provider known to reflection under the field names that their
 * data uses. Passive() reaches the provider's one passive type, so that code which holds only the
 * definition class need not go through the provider.
 */
#include "game/battle/abilities/model/AbilityTypeDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AbilityTypeDefinition);
REGISTER_TYPE(AbilityTypeDefinitionsProvider);

void AbilityTypeDefinition::Describe(TypeBuilder<AbilityTypeDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("Colors", &AbilityTypeDefinition::Colors_);
    type.Field("Sprites", &AbilityTypeDefinition::Sprites_);
}

Ref<AbilityTypeDefinition> AbilityTypeDefinition::Passive() {
    return AbilityTypeDefinitionsProvider::PassiveAbility();
}

void AbilityTypeDefinitionsProvider::Describe(TypeBuilder<AbilityTypeDefinitionsProvider>& type) {
    type.Base<ADefinitionsProvider<AbilityTypeDefinition>>();
    type.Field("PassiveAbility", &AbilityTypeDefinitionsProvider::PassiveAbility_);
}

} // namespace Entities
