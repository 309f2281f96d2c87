/*
 * Turns changes of single variables into one StateUpdated signal. A subclass lists its variables
 * in PopulateModifiableVariables, and OnVariableChanged is then hooked to each of them. The list
 * is built anew on every call, so it must name the same variables when unregistering as when
 * registering, or a listener stays behind.
 */
#include "game/battle/abilities/behaviours/AModifiableBehaviourInstance.h"

#include "engine/reflection/Describe.h"
#include "framework/modifiers/AModifiableVariable.h"

namespace Entities {

REGISTER_TYPE(AModifiableBehaviourTemplate);
REGISTER_TYPE(AttachedBehaviour);

void AModifiableBehaviourTemplate::Describe(TypeBuilder<AModifiableBehaviourTemplate>& type) {
    type.Implements<IModifiableBehaviourTemplate>();
}

// Container is left out on purpose of the described fields: it is runtime state and starts as
// null.
void AttachedBehaviour::Describe(TypeBuilder<AttachedBehaviour>& type) {
    type.Field("Definition", &AttachedBehaviour::Definition);
}

// The behaviour owns its variables, so their listeners must not own the behaviour.
void AModifiableBehaviourInstance::RegisterListeners() {
    // A subclass may list a null variable; it is skipped here and when unregistering.
    for (const auto& variable : GetAllModifiableVariables())
        if (variable)
            variable->ValueChanged().AddListener(Bind<&AModifiableBehaviourInstance::OnVariableChanged>(this).Weak());
}

void AModifiableBehaviourInstance::UnregisterListeners() {
    for (const auto& variable : GetAllModifiableVariables())
        if (variable)
            variable->ValueChanged().RemoveListener(Bind<&AModifiableBehaviourInstance::OnVariableChanged>(this));
}

ModifiableVariableList AModifiableBehaviourInstance::GetAllModifiableVariables() {
    ModifiableVariableList variables;
    PopulateModifiableVariables(variables);
    return variables;
}

// The pointers own nothing and are good only while the structs they point to stay in place.
std::vector<AttachedBehaviour*> AModifiableBehaviourInstance::GetAttachedBehaviours() {
    std::vector<AttachedBehaviour*> behaviours;
    PopulateAttachedBehaviours(behaviours);
    return behaviours;
}

void AModifiableBehaviourInstance::Dispose() {
    stateUpdated_.RemoveAllListeners();
    UnregisterListeners();
}

} // namespace Entities
