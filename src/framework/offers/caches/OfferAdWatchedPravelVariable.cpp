/*
 * Finds and changes the counts in a list that is searched by offer ID, and saves the record after
 * each change. An offer without an entry counts as 0, so reading never has to add one.
 */
#include "framework/offers/caches/OfferAdWatchedPravelVariable.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(OfferAdWatchedData);
REGISTER_TYPE(OfferAdWatchedPravelVariable);

void OfferAdWatchedData::AdWatchedData::Describe(TypeBuilder<AdWatchedData>& type) {
    // These short names are the keys in the saved text. With another name, counts that are already
    // stored would no longer be found.
    type.Saved("id", &AdWatchedData::OfferId);
    type.Saved("c", &AdWatchedData::Count);
}

void OfferAdWatchedData::Describe(TypeBuilder<OfferAdWatchedData>& type) {
    type.Saved("d", &OfferAdWatchedData::data_);
}

int OfferAdWatchedData::GetWatchedCount(const std::string& offerID) const {
    const auto entry = std::ranges::find(data_, offerID, &AdWatchedData::OfferId);
    return entry == data_.end() ? 0 : entry->Count;
}

void OfferAdWatchedData::SetWatchedCount(const std::string& offerID, int count) {
    const auto entry = std::ranges::find(data_, offerID, &AdWatchedData::OfferId);
    // An existing entry is changed in place, which keeps it the only one for its offer.
    if (entry == data_.end())
        data_.push_back({offerID, count});
    else
        entry->Count = count;
}

void OfferAdWatchedData::ResetWatchedCount(const std::string& offerID) {
    // Removing the entry has the same effect as a count of 0, and keeps the list from growing.
    std::erase_if(data_, [&](const AdWatchedData& entry) { return entry.OfferId == offerID; });
}

void OfferAdWatchedPravelVariable::SetWatchedCount(const std::string& offerID, int count) {
    Value()->SetWatchedCount(offerID, count);
    SaveValue();
}

void OfferAdWatchedPravelVariable::ResetWatchedCount(const std::string& offerID) {
    Value()->ResetWatchedCount(offerID);
    SaveValue();
}

void OfferAdWatchedPravelVariable::IncrementWatchedCount(const std::string& offerID) {
    Value()->IncrementWatchedCount(offerID);
    SaveValue();
}

} // namespace Qorv
