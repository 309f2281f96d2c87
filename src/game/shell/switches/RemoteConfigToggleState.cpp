/*
 * Passes a remote truth value on to a toggle: OnCreate requests it, and Apply receives the answer
 * as a callback.
 */
#include "game/shell/switches/RemoteConfigToggleState.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(RemoteConfigToggleState);

void RemoteConfigToggleState::Describe(TypeBuilder<RemoteConfigToggleState>& type) {
    type.Base<Component>();
    type.Field("RemoteConfigBoolValue", &RemoteConfigToggleState::RemoteConfigBoolValue_);
    type.Field("ToggleState", &RemoteConfigToggleState::ToggleState_);
}

void RemoteConfigToggleState::OnCreate() {
    RemoteConfigBoolValue_.UpdateValue(Bind<&RemoteConfigToggleState::Apply>(this), RemoteWarnings::Logged);
}

void RemoteConfigToggleState::Apply(RemoteDataValue value, RemoteUpdateResolveResult result) {
    // A remote false is still a value: it gets past this check and switches the view off, whereas
    // a missing one leaves the view alone.
    if (result != RemoteUpdateResolveResult::Success || !ToggleState_ || !value.HasValue()) return;
    ToggleState_->SetState(value.BooleanValue(), /*immediate=*/false);
}

} // namespace Entities
