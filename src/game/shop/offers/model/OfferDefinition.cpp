/*
 * Puts an offer together from its price, generator, looks and availability, and rolls its reward
 * on request. Whether it can be sold is decided once, in the constructor, which passes the result
 * to the base as a price and an availability function.
 */
#include "game/shop/offers/model/OfferDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Entities {

REGISTER_TYPE(OfferDefinition);

void OfferDefinition::Describe(TypeBuilder<OfferDefinition>& type) {
    type.Implements<IBaseOffer, IOffer, IOfferDefinition>();
    // The claim data, the looks and the advert choice are not listed here, so they don't go into a
    // save.
    type.Saved("RewGen", &OfferDefinition::rewardGenerator_);
    type.Saved("DynData", &OfferDefinition::dynamicData_);
}

bool OfferDefinition::CanSell(const Ref<Qorv::PricingData>& pricingData, const Ref<ARewardGenerator>& generator) {
    const Ref<ICurrencyAmount> price = pricingData ? pricingData->Price() : nullptr;
    // A missing price or generator is fine; only one that is present and invalid counts against
    // the offer.
    return (!price || price->CurrencyDefinition()->IsValid()) && (!generator || generator->IsValid());
}

// The base is built before the members, so both CanSell calls see the generator before it is moved
// away. Moved earlier, it would be null, and CanSell would let an invalid one pass.
OfferDefinition::OfferDefinition(std::string offerID, const Ref<Qorv::PricingData>& pricingData,
                                 Ref<ARewardGenerator> generator, Ref<IClaimMetaData> claimMetaData,
                                 Ref<OfferVisualBundle> visualBundle, OfferDynamicData dynamicData,
                                 const OfferAvailability& availability)
    : ABaseOfferDefinition(std::move(offerID), CanSell(pricingData, generator) ? pricingData : nullptr,
                           CanSell(pricingData, generator) ? availability : OfferAvailability([] { return false; })),
      rewardGenerator_(std::move(generator)), claimMetaData_(std::move(claimMetaData)),
      visualBundle_(std::move(visualBundle)), dynamicData_(std::move(dynamicData)) {}

bool OfferDefinition::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                        Ref<IRewardInstance>& reward) {
    // Cleared first, so that without a generator the caller isn't left with an older reward.
    reward = nullptr;
    return rewardGenerator_ && rewardGenerator_->TryGenerateReward(simplify, context, reward);
}

Ref<IRewardInstance> OfferDefinition::GenerateReward(Simplify simplify, const GeneratorContext& context) {
    if (!rewardGenerator_) return New<EmptyRewardInstance>();
    return rewardGenerator_->GenerateReward(simplify, context);
}

} // namespace Entities
