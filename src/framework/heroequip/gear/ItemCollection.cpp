/*
 * Registers the collection and its translator for reflection, and describes the one list that a
 * collection holds.
 */
#include "framework/heroequip/gear/ItemCollection.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("ItmCollctn", ItemCollection);
REGISTER_TYPE(ItemCollectionDefinitionTranslator);

void ItemCollection::Describe(TypeBuilder<ItemCollection>& type) {
    type.Base<SavedDefinition>();
    type.Field("Items", &ItemCollection::Items_);
}

} // namespace Qorv
