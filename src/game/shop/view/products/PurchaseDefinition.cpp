/*
 * Registers the purchase definitions with reflection and maps JSON keys to their private members,
 * so that assets can fill them. Each Describe names its base, which lets a PurchaseDefinition
 * asset also set inherited keys such as ProductID and RewardGenerator.
 */
#include "game/shop/view/products/PurchaseDefinition.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(APurchaseDefinition);
REGISTER_TYPE(PurchaseDefinition);
REGISTER_TYPE(PurchaseDefinitionsTranslator);

void APurchaseDefinition::Describe(TypeBuilder<APurchaseDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("ProductID", &APurchaseDefinition::ProductID_);
    type.Field("RewardGenerator", &APurchaseDefinition::RewardGenerator_);
}

void PurchaseDefinition::Describe(TypeBuilder<PurchaseDefinition>& type) {
    type.Base<APurchaseDefinition>();
    type.Field("NameLocalized", &PurchaseDefinition::NameLocalized_);
    type.Field("DescriptionLocalized", &PurchaseDefinition::DescriptionLocalized_);
    type.Field("Icon", &PurchaseDefinition::Icon_);
}

} // namespace Entities
