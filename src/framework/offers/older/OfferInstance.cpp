/*
 * Wraps the reward of an offer together with the offer's ID, and for one kind also its price.
 * Claim state, copies and analytics are forwarded to the inner reward, so the wrapper keeps no
 * claimed flag of its own. An instance without a reward is valid.
 */
#include "framework/offers/older/OfferInstance.h"

#include "engine/reflection/Describe.h"

namespace Qorv::OlderOffers {

// This name is written to saves as the "$type", so changing it would keep existing saves from
// loading.
REGISTER_TYPE_AS("OfferInstance", OfferInstance);
REGISTER_TYPE(VirtualCurrencyOfferInstance);

void OfferInstance::Describe(TypeBuilder<OfferInstance>& type) {
    type.Implements<IOfferInstance, IRewardInstanceHolder, IRewardInstance, IRewardComparable>();
    type.Saved("ID", &OfferInstance::offerID_);
    type.Saved("rewInst", &OfferInstance::rewardInstance_);
}

// Without a reward the call has no effect, and IsClaimed() stays false.
void OfferInstance::IsClaimed(bool isClaimed) {
    if (rewardInstance_) rewardInstance_->IsClaimed(isClaimed);
}

Ref<IRewardInstance> OfferInstance::GetCopy(CopyDepth) const {
    return New<OfferInstance>(offerID_, CopyOfReward());
}

Ref<IRewardInstance> OfferInstance::CopyOfReward() const {
    return rewardInstance_ ? rewardInstance_->GetCopy(CopyDepth::Shallow) : nullptr;
}

void OfferInstance::PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const {
    if (rewardInstance_) rewardInstance_->PopulateAnalyticsRewardData(entries);
}

// Compares identity, not content: even a fresh copy is not equal to its original.
bool OfferInstance::RewardEquals(const Ref<IRewardComparable>& other) const {
    return other && &*other == this;
}

void VirtualCurrencyOfferInstance::Describe(TypeBuilder<VirtualCurrencyOfferInstance>& type) {
    type.Base<OfferInstance>();
    type.Implements<IVirtualCurrencyOfferInstance>();
    type.Saved("Price", &VirtualCurrencyOfferInstance::Price);
}

Ref<ICurrencyAmount> VirtualCurrencyOfferInstance::GetPrice() {
    if (!Price) Price = New<CurrencyAmount<int>>();
    return Price;
}

// Overridden so that a copy keeps its type and price; the base version would make a plain
// OfferInstance.
Ref<IRewardInstance> VirtualCurrencyOfferInstance::GetCopy(CopyDepth) const {
    return New<VirtualCurrencyOfferInstance>(OfferID(), Price, CopyOfReward());
}

} // namespace Qorv::OlderOffers
