/*
 * Passes the rarity of a mark on to a rarity display, which replaces the one it was given for an
 * earlier offer. The display is optional, and without it the call does nothing.
 */
#include "game/shop/view/decorators/RarityDecoratorApplier.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Entities {

REGISTER_TYPE(RarityDecoratorApplier);

void RarityDecoratorApplier::Describe(TypeBuilder<RarityDecoratorApplier>& type) {
    type.Base<AOfferDecoratorWithContextApplier<>>();
    type.Field("RarityDisplay", &RarityDecoratorApplier::RarityDisplay_);
}

void RarityDecoratorApplier::ApplyContext(RarityDecoratorContext& context) {
    if (RarityDisplay_) RarityDisplay_->SetDefinition(context.RarityDefinition);
}

} // namespace Entities
