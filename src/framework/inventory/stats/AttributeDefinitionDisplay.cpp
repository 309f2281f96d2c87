/*
 * Registers the display for reflection and adds no fields to those its base class describes.
 */
#include "framework/inventory/stats/AttributeDefinitionDisplay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AttributeDefinitionDisplay);

void AttributeDefinitionDisplay::Describe(TypeBuilder<AttributeDefinitionDisplay>& type) {
    type.Base<ParentAtomicDisplay>();
}

} // namespace Qorv
