/*
 * Makes the asset known to reflection, with one field: the template of the gate's look.
 */
#include "game/battle/world/BaseDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(BaseDefinition);

void BaseDefinition::Describe(TypeBuilder<BaseDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("GraphicTembrel", &BaseDefinition::GraphicTembrel_);
}

} // namespace Entities
