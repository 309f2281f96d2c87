/*
 * Tells the type system of the controller and its base, and adds no behaviour.
 */
#include "game/shop/view/OfferController.h"

namespace Entities {

REGISTER_TYPE(OfferController);

void OfferController::Describe(TypeBuilder<OfferController>& type) {
    type.Base<ABaseOfferController<ABaseOfferDefinitionProvider<IOfferDefinition>, IOfferDefinition>>();
}

} // namespace Entities
