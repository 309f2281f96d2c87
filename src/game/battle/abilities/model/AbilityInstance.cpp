/*
 * Carries a change of level from the instance to the listeners of its modifiers and to its
 * behaviour.
 */
#include "game/battle/abilities/model/AbilityInstance.h"

namespace Entities {

void AbilityInstance::Initialize() {
    // The level is 1 from the start, so only a higher one needs a change: 3 goes straight to level
    // 3.
    if (const int level = startingLevel_.CurrentValue(); level > 1) ChangeLevel(level);
}

void AbilityInstance::ChangeLevel(int level) {
    // Set before the notices, because GetCurrentModifiers reads it.
    level_ = level;
    NotifyStateUpdated();
    if (BehaviourInstance()) BehaviourInstance()->StateUpdated().Dispatch();
}

ModifiableVariableList AbilityInstance::GetAllModifiableVariables() {
    ModifiableVariableList variables;
    PopulateModifiableVariables(variables);
    return variables;
}

void AbilityInstance::NotifyStateUpdated() {
    AModifiableBehaviourContainer::NotifyStateUpdated();
    modifiersUpdatedSignal_.Dispatch(*this);
}

void AbilityInstance::Dispose() {
    AModifiableBehaviourContainer::Dispose();
    modifiersUpdatedSignal_.RemoveAllListeners();
}

} // namespace Entities
