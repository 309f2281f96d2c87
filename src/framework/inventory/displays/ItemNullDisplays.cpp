/*
 * Tells a view whether it has an item, by applying one of two named states or by setting a toggle.
 */
#include "framework/inventory/displays/ItemNullDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ItemNullStateDisplay);
REGISTER_TYPE(ItemNullToggleDisplay);

void ItemNullStateDisplay::Describe(TypeBuilder<ItemNullStateDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("StateDisplay", &ItemNullStateDisplay::StateDisplay_);
    type.Field("NullStateName", &ItemNullStateDisplay::NullStateName_);
    type.Field("EnabledStateName", &ItemNullStateDisplay::EnabledStateName_);
}

void ItemNullStateDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    // The names can be set in JSON, and each must be a state that the target knows. With the
    // defaults, none applies "Undefined" and any item "Enabled".
    if (StateDisplay_) StateDisplay_->ApplyState(item ? EnabledStateName_ : NullStateName_);
}

void ItemNullToggleDisplay::Describe(TypeBuilder<ItemNullToggleDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("Toggle", &ItemNullToggleDisplay::Toggle_);
}

void ItemNullToggleDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    // Inverted, so it can switch on an empty look directly.
    if (Toggle_) Toggle_->State(!item);
}

} // namespace Qorv
