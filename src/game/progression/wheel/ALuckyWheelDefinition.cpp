/*
 * Describes the wheel definition of any value type; it adds no fields.
 */
#include "game/progression/wheel/ALuckyWheelDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

void ALuckyWheelDefinition<>::Describe(TypeBuilder<ALuckyWheelDefinition>& type) {
    type.Base<SavedDefinition>();
}

} // namespace Entities
