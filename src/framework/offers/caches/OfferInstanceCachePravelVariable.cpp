/*
 * Looks up, stores and removes offer instances in the record's dictionary. SetInstance and
 * ClearInstance save the whole record at once, so the change doesn't wait for another call; a
 * lookup saves nothing.
 */
#include "framework/offers/caches/OfferInstanceCachePravelVariable.h"

namespace Qorv {

REGISTER_TYPE(OfferInstanceCacheData);
REGISTER_TYPE(OfferInstanceCachePravelVariable);

void OfferInstanceCacheData::Describe(TypeBuilder<OfferInstanceCacheData>& type) {
    type.Saved("data", &OfferInstanceCacheData::Data);
}

bool OfferInstanceCachePravelVariable::TryGetInstance(const std::string& offerID, Ref<IBaseOfferInstance>& instance) {
    return Value()->Data.TryGetValue(offerID, instance);
}

void OfferInstanceCachePravelVariable::SetInstance(const std::string& offerID,
                                                   const Ref<IBaseOfferInstance>& instance) {
    Value()->Data.Set(offerID, instance);
    SaveValue();
}

void OfferInstanceCachePravelVariable::ClearInstance(const std::string& offerID) {
    Value()->Data.Remove(offerID);
    // Saves even if there was no instance with this ID.
    SaveValue();
}

} // namespace Qorv
