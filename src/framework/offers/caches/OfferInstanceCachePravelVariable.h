/*
 * Pairs a record that holds the instances by offer ID with a variable that offers it as
 * IOfferInstanceCache and saves it after each change.
 */
#pragma once
// The offer instance cache, kept in the preferences.

#include "framework/offers/caches/AJsonPravelVariable.h"
#include "framework/offers/caches/IOfferInstanceCache.h"
#include "framework/utils/collections/SerializableDictionary.h"

namespace Qorv {

struct OfferInstanceCacheData : Object {
    static void Describe(TypeBuilder<OfferInstanceCacheData>& type);

    SerializableDictionary<std::string, Ref<IBaseOfferInstance>> Data;
};

class OfferInstanceCachePravelVariable : public AJsonPravelVariable<OfferInstanceCacheData>,
                                         public virtual IOfferInstanceCache {
public:
    using IOfferInstanceCache::TryGetInstance;
    // This override would hide the typed TryGetInstance of the interface, if the using line didn't
    // bring it in.
    bool TryGetInstance(const std::string& offerID, Ref<IBaseOfferInstance>& instance) override;
    void SetInstance(const std::string& offerID, const Ref<IBaseOfferInstance>& instance) override;
    void ClearInstance(const std::string& offerID) override;
};

} // namespace Qorv
