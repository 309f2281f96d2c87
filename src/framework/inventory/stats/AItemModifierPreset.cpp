/*
 * Registers the base of item modifier presets and describes it as an IItemModifierPreset.
 */
#include "framework/inventory/stats/AItemModifierPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AItemModifierPreset);

void AItemModifierPreset::Describe(TypeBuilder<AItemModifierPreset>& type) {
    type.Base<Object>();
    type.Implements<IItemModifierPreset>();
}

} // namespace Qorv
