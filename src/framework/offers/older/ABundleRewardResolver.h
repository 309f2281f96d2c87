#pragma once
// The base of resolvers that give the reward of the older offer whose ID is the product's.

#include "framework/purchasing/resolvers/APurchaseRewardResolver.h"

namespace Qorv {

namespace OlderOffers {
class IAPOfferDefinition;
}

class ABundleRewardResolver : public APurchaseRewardResolver {
public:
    bool OnPurchaseCompleted(const Ref<StoreProduct>& product) override;

protected:
    virtual bool ApplyReward(OlderOffers::IAPOfferDefinition& offer, const Ref<StoreProduct>& product) = 0;

private:
    bool Refuse(const StoreProduct& product, std::string_view reason) const;
};

} // namespace Qorv
