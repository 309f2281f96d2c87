/*
 * Builds the held instance for each kind of ability and names the constraint that its modifiers
 * get by default. An active ability generates a behaviour from its template, while a passive one
 * goes without.
 */
#include "game/battle/abilities/model/AbilityDefinitions.h"

#include "engine/reflection/Describe.h"
#include "game/battle/abilities/model/AbilityConstraints.h"
#include "game/battle/abilities/model/AbilityInstance.h"

namespace Entities {

REGISTER_TYPE(ActiveAbilityDefinition);
REGISTER_TYPE(PassiveAbilityDefinition);

void ActiveAbilityDefinition::Describe(TypeBuilder<ActiveAbilityDefinition>& type) {
    type.Base<AAbilityDefinition>();
    type.Field("ShowUIAmmo", &ActiveAbilityDefinition::ShowUIAmmo_);
    type.Field("ShowUICooldown", &ActiveAbilityDefinition::ShowUICooldown_);
    type.Field("Template", &ActiveAbilityDefinition::Template_);
}

Ref<AModifierApplyConstraint> ActiveAbilityDefinition::DefaultModifierConstraint() {
    // The constraint names this definition, so it lets through the instance and others with the
    // same definition. Each call makes a new object, but these compare as equal.
    return New<AbilityModifierApplyConstraint>(this);
}

Ref<AbilityInstance> ActiveAbilityDefinition::GenerateInstance() {
    return New<AbilityInstance>(this, GenerateBehaviour(Template_));
}

void PassiveAbilityDefinition::Describe(TypeBuilder<PassiveAbilityDefinition>& type) {
    type.Base<AAbilityDefinition>();
    type.Field("DefaultModifierConstraint", &PassiveAbilityDefinition::DefaultModifierConstraint_);
}

Ref<AbilityInstance> PassiveAbilityDefinition::GenerateInstance() {
    // With no behaviour, a change of level notifies only the instance's own listeners.
    return New<AbilityInstance>(this, nullptr);
}

} // namespace Entities
