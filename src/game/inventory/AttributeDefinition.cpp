/*
 * Describes the attribute template's one field of its own and registers the two concrete attribute
 * types.
 */
#include "game/inventory/AttributeDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Entities {

template <class TValue> void AttributeDefinition<TValue>::Describe(TypeBuilder<AttributeDefinition>& type) {
    type.template Base<BaseAttributeDefinition<TValue>>();
    type.Field("VisualPresetBundle", &AttributeDefinition::VisualPresetBundle_);
}

// Describe is defined in this source file, so another value type needs its own line here.
template class AttributeDefinition<float>;
template class AttributeDefinition<int>;

REGISTER_TYPE(FloatAttributeDefinition);
REGISTER_TYPE(IntAttributeDefinition);

} // namespace Entities
