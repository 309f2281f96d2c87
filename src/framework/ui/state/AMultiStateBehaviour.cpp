/*
 * Remembers the requested state, then has the subclass's ShowState show it and passes back whether
 * that worked. The remembered name is also a described field.
 */
#include "framework/ui/state/AMultiStateBehaviour.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AMultiStateBehaviour);

void AMultiStateBehaviour::Describe(TypeBuilder<AMultiStateBehaviour>& type) {
    type.Base<Component>();
    type.Field("CurrentState", &AMultiStateBehaviour::CurrentState_).Was("currentState");
}

bool AMultiStateBehaviour::ApplyState(std::string stateID) {
    CurrentState_ = stateID;
    return ShowState(stateID);
}

} // namespace Qorv
