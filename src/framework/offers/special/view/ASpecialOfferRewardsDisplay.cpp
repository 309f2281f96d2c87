/*
 * Registers the abstract rewards display with the type system and names Component as its base.
 */
#include "framework/offers/special/view/ASpecialOfferRewardsDisplay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASpecialOfferRewardsDisplay);

void ASpecialOfferRewardsDisplay::Describe(TypeBuilder<ASpecialOfferRewardsDisplay>& type) {
    type.Base<Component>();
}

} // namespace Qorv
