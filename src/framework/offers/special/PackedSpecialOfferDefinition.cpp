/*
 * Turns the definition's data into a running offer: the terms are copied into a new pack, and the
 * reward is created then and stored with them.
 */
#include "framework/offers/special/PackedSpecialOfferDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/special/SpecialOfferRewardPack.h"

namespace Qorv {

REGISTER_SUBTYPE(PackedSpecialOfferDefinition, SpecialOfferDefinition);

Ref<ISpecialOfferRewardPack> PackedSpecialOfferDefinition::CreateSpecialOfferPack() {
    const auto pack = New<SpecialOfferRewardPack>(OfferID(), OfferName(), HourDuration(), PercentDiscount());
    pack->RewardInstance(CreateReward());
    return pack;
}

} // namespace Qorv
