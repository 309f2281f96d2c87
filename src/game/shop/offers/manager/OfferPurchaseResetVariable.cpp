/*
 * Keeps at most one reset time for each offer in a saved list, which it searches from the front by
 * offer ID. Lookups hand out copies, so changes go through the list itself and then mark it dirty
 * for the end of the frame.
 */
#include "game/shop/offers/manager/OfferPurchaseResetVariable.h"

#include "engine/base/Clock.h"

namespace Entities {

REGISTER_TYPE(OfferPurchaseResetVariable);
REGISTER_TYPE(PersistentListSaveObject<PurchaseResetInfo>);

void PurchaseResetInfo::Describe(TypeBuilder<PurchaseResetInfo>& type) {
    type.Field("OfferID", &PurchaseResetInfo::OfferID).Saved("ID");
    type.Field("ResetTS", &PurchaseResetInfo::ResetTS).Saved("ts");
}

void OfferPurchaseResetVariable::RegisterOfferReset(const std::string& offerID) {
    PurchaseResetInfo record;
    // The record is only a copy. The new time has to be written through the index, or it would be
    // lost.
    if (int index = 0; TryGetOfferEntry(offerID, record, index))
        List()[index].ResetTS = Clock::UtcNow();
    else
        List().push_back({offerID, Clock::UtcNow()});
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void OfferPurchaseResetVariable::ForgetOfferReset(const std::string& offerID) {
    const auto isOfOffer = [&](const PurchaseResetInfo& record) { return record.OfferID == offerID; };
    // An offer without a reset changes nothing, and so causes no save.
    if (std::erase_if(List(), isOfOffer) > 0) SetDirty(DirtyFlag::OnEndOfFrame);
}

bool OfferPurchaseResetVariable::TryGetOfferResetTS(const std::string& offerID, UDateTime& timestamp) {
    PurchaseResetInfo record;
    int index = 0;
    const bool isFound = TryGetOfferEntry(offerID, record, index);
    timestamp = isFound ? record.ResetTS.Value() : DateTime::MinValue;
    return isFound;
}

bool OfferPurchaseResetVariable::TryGetOfferEntry(const std::string& offerID, PurchaseResetInfo& record, int& index) {
    const std::vector<PurchaseResetInfo>& resets = List();
    const auto found = std::ranges::find(resets, offerID, &PurchaseResetInfo::OfferID);
    const bool isFound = found != resets.end();
    record = isFound ? *found : PurchaseResetInfo();
    // 0 is also the index of the first record, so callers must go by the returned bool.
    index = isFound ? static_cast<int>(found - resets.begin()) : 0;
    return isFound;
}

} // namespace Entities
