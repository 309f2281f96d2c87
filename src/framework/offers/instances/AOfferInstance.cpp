/*
 * Answers for an instance by looking up its definition at each call, with an empty ID, a null
 * price or false when there is none.
 */
#include "framework/offers/instances/AOfferInstance.h"

namespace Qorv {

REGISTER_TYPE(AOfferInstance<>);

void AOfferInstance<>::Describe(TypeBuilder<AOfferInstance>& type) {
    type.Implements<IBaseOffer, IBaseOfferInstance>();
    type.Saved("Def", &AOfferInstance::rewardInstance_).AlwaysTyped();
}

const std::string& AOfferInstance<>::OfferID() const {
    // The ID is returned by reference, so the empty one has to outlive the call.
    static const std::string none;
    const Ref<IBaseOffer> definition = BaseOfferDefinition();
    return definition ? definition->OfferID() : none;
}

Ref<PricingData> AOfferInstance<>::PricingData() const {
    const Ref<IBaseOffer> definition = BaseOfferDefinition();
    return definition ? definition->PricingData() : nullptr;
}

bool AOfferInstance<>::IsAvailable() const {
    const Ref<IBaseOffer> definition = BaseOfferDefinition();
    return definition && definition->IsAvailable() && rewardInstance_ && !rewardInstance_->IsClaimed();
}

} // namespace Qorv
