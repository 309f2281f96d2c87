#pragma once
// Keeps offer instances by offer ID, so that a store purchase that is delivered later, even after a restart, can grant
// exactly the reward that was shown.

#include "framework/offers/model/IBaseOffer.h"

namespace Qorv {

class IOfferInstanceCache {
public:
    virtual ~IOfferInstanceCache() = default;

    virtual bool TryGetInstance(const std::string& offerID, Ref<IBaseOfferInstance>& instance) = 0;
    // False also for an instance of another class.
    template <class TInstance> bool TryGetInstance(const std::string& offerID, Ref<TInstance>& instance) {
        Ref<IBaseOfferInstance> stored;
        TryGetInstance(offerID, stored);
        return bool(instance = stored.As<TInstance>());
    }

    virtual void SetInstance(const std::string& offerID, const Ref<IBaseOfferInstance>& instance) = 0;
    virtual void ClearInstance(const std::string& offerID) = 0;
};

} // namespace Qorv
