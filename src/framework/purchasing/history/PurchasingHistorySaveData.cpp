/*
 * Keeps the purchase count of each product ID and names the fields under which the counts are
 * saved. Adding a claim also marks the data as changed, so callers needn't do so.
 */
#include "framework/purchasing/history/PurchasingHistorySaveData.h"

namespace Qorv {

REGISTER_TYPE(PurchasingHistorySaveData);
REGISTER_TYPE(PurchasingHistorySaveVariable);

void PurchasingHistoryProductEntry::Describe(TypeBuilder<PurchasingHistoryProductEntry>& type) {
    type.Saved("ClaimCnt", &PurchasingHistoryProductEntry::ClaimCount_);
}

void PurchasingHistorySaveData::Describe(TypeBuilder<PurchasingHistorySaveData>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("iapCounter", &PurchasingHistorySaveData::productEntriesDict_);
}

bool PurchasingHistorySaveData::HasProductBeenClaimed(const std::string& productID) const {
    const PurchasingHistoryProductEntry* entry = productEntriesDict_.Find(productID);
    return entry && entry->WasClaimed();
}

void PurchasingHistorySaveData::AddClaim(const std::string& productID) {
    const auto [entry, isNew] = productEntriesDict_.try_emplace(productID);
    // A new entry already counts 1, so just an existing one is raised: three claims give 1, 2 and
    // 3.
    if (!isNew) entry->second.AddClaim();
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
