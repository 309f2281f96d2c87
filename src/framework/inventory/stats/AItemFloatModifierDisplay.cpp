/*
 * Describes the abstract modifier row to the type system as a ParentViewBehaviour.
 */
#include "framework/inventory/stats/AItemFloatModifierDisplay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void AItemFloatModifierDisplay::Describe(TypeBuilder<AItemFloatModifierDisplay>& type) {
    type.Base<ParentViewBehaviour>();
}

} // namespace Qorv
