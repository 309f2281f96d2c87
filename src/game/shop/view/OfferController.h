#pragma once
// Keeps a display on the current offer of one of the game's providers.

#include "framework/offers/view/ABaseOfferController.h"
#include "game/shop/offers/model/IOffer.h"

namespace Entities {

class OfferController : public ABaseOfferController<IOfferDefinition> {
public:
    static void Describe(TypeBuilder<OfferController>& type);
};

} // namespace Entities
