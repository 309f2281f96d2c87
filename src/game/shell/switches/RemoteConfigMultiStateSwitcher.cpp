/*
 * Sets a view's state from a remote text. On creation the component passes Apply to the updater as
 * its callback, and Apply does the rest when the answer comes. A failed request, a missing value
 * or an unset view changes nothing.
 */
#include "game/shell/switches/RemoteConfigMultiStateSwitcher.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Entities {

REGISTER_TYPE(RemoteConfigMultiStateSwitcher);

void RemoteConfigMultiStateSwitcher::Describe(TypeBuilder<RemoteConfigMultiStateSwitcher>& type) {
    type.Base<Component>();
    type.Field("RemoteConfigStringValue", &RemoteConfigMultiStateSwitcher::RemoteConfigStringValue_);
    type.Field("MultiState", &RemoteConfigMultiStateSwitcher::MultiState_);
}

void RemoteConfigMultiStateSwitcher::OnCreate() {
    RemoteConfigStringValue_.UpdateValue(Bind<&RemoteConfigMultiStateSwitcher::Apply>(this), RemoteWarnings::Logged);
}

// An answer of "Variant", quotation marks included, selects the state Variant.
void RemoteConfigMultiStateSwitcher::Apply(RemoteDataValue value, RemoteUpdateResolveResult result) {
    if (result != RemoteUpdateResolveResult::Success || !MultiState_ || !value.HasValue()) return;
    // A text that was taken out of a JSON value still has its quotation marks.
    MultiState_->CurrentState(Strings::Replace(value.StringValue(), "\"", ""));
}

} // namespace Entities
