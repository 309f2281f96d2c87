/*
 * Stores a toggle's state, then has the subclass show it. The order matters, because UpdateState
 * isn't given the new value and has to read it through State().
 */
#include "framework/ui/state/AToggleableBehaviour.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AToggleableBehaviour);

void AToggleableBehaviour::Describe(TypeBuilder<AToggleableBehaviour>& type) {
    type.Base<Component>();
    type.Implements<IToggleable>();
    type.Field("Description", &AToggleableBehaviour::Description_);
    type.Field("state", &AToggleableBehaviour::state_);
}

void AToggleableBehaviour::SetState(bool state, bool immediate) {
    state_ = state;
    UpdateState(immediate);
}

} // namespace Qorv
