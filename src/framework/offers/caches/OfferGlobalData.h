#pragma once
// Names the three stores in which offers keep what must outlast a restart. Each accessor gives none if its store isn't
// set, or is a variable of another kind.

#include "framework/data/definitions/GlobalData.h"
#include "framework/data/variables/AVariable.h"
#include "framework/offers/caches/IOfferAdWatchedCache.h"
#include "framework/offers/caches/IOfferInstanceCache.h"
#include "framework/offers/caches/IPeriodicOfferCache.h"

namespace Qorv {

class PeriodicOfferCacheVariable;

class OfferGlobalData : public AGlobalDataObject<OfferGlobalData> {
public:
    static void Describe(TypeBuilder<OfferGlobalData>& type);

    Ref<IOfferAdWatchedCache> OfferAdWatchedCache() const { return AdWatchedCountVariable_.As<IOfferAdWatchedCache>(); }
    Ref<IOfferInstanceCache> OfferInstanceCache() const {
        return OfferInstanceCacheVariable_.As<IOfferInstanceCache>();
    }
    Ref<IPeriodicOfferCache> PeriodicOfferCache() const { return PeriodicOfferCache_.As<IPeriodicOfferCache>(); }

private:
    Ref<AVariable<>> AdWatchedCountVariable_;
    Ref<AVariable<>> OfferInstanceCacheVariable_;
    Ref<PeriodicOfferCacheVariable> PeriodicOfferCache_;
};

} // namespace Qorv
