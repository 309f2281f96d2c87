/*
 * Makes containers from an asset: the template produces an instance, GenerateBehaviour starts its
 * listening, and the container pairs it with the definition. Each call makes a new container, and
 * the definition keeps no record of them.
 */
#include "game/battle/abilities/behaviours/ModifiableBehaviourDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AUniqueModifiableBehaviourDefinition);
REGISTER_TYPE(ModifiableBehaviourDefinition);

void AUniqueModifiableBehaviourDefinition::Describe(TypeBuilder<AUniqueModifiableBehaviourDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IModifiableBehaviourDefinition>();
}

Ref<IModifiableBehaviourInstance>
AUniqueModifiableBehaviourDefinition::GenerateBehaviour(const Ref<IModifiableBehaviourTemplate>& behaviourTemplate) {
    if (!behaviourTemplate) return nullptr;
    const Ref<IModifiableBehaviourInstance> behaviour = behaviourTemplate->GenerateInstance(this);
    // A template may itself return null, which then reaches the container just as a missing
    // template does. Registering here spares each template from having to do it.
    if (behaviour) behaviour->RegisterListeners();
    return behaviour;
}

void ModifiableBehaviourDefinition::Describe(TypeBuilder<ModifiableBehaviourDefinition>& type) {
    type.Base<AUniqueModifiableBehaviourDefinition>();
    type.Field("Template", &ModifiableBehaviourDefinition::Template_);
}

Ref<IModifiableBehaviourContainer<>> ModifiableBehaviourDefinition::GenerateBehaviourContainer() {
    return New<ModifiableBehaviourContainer>(this, GenerateBehaviour(Template_));
}

} // namespace Entities
