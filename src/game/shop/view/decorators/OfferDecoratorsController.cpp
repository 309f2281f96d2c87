/*
 * Hands the same full list of marks to each preset. A preset whose mark isn't in the list turns
 * itself off, so an empty list clears the whole group.
 */
#include "game/shop/view/decorators/OfferDecoratorsController.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(OfferDecoratorsController);

void OfferDecoratorsController::Describe(TypeBuilder<OfferDecoratorsController>& type) {
    type.Base<Component>();
    type.Field("DecoratorPresets", &OfferDecoratorsController::DecoratorPresets_);
}

void OfferDecoratorsController::SetDecorators(const OfferDecorators& configs) const {
    for (const OfferDecoratorPreset& preset : DecoratorPresets_)
        preset.ApplyDecorators(configs);
}

} // namespace Entities
