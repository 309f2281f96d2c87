#pragma once
// A saved list that says when the purchases of each offer were last reset.

#include "framework/data/values/UDateTime.h"
#include "framework/persistence/variables/PersistentListVariables.h"

namespace Entities {

struct PurchaseResetInfo {
    static void Describe(TypeBuilder<PurchaseResetInfo>& type);

    std::string OfferID;
    // In UTC.
    UDateTime ResetTS;
};

class OfferPurchaseResetVariable : public APersistentListVariable<PurchaseResetInfo> {
public:
    void RegisterOfferReset(const std::string& offerID);
    void ForgetOfferReset(const std::string& offerID);
    // On a miss it gives the earliest date.
    bool TryGetOfferResetTS(const std::string& offerID, UDateTime& timestamp);
    // On a miss the record is empty and the index 0.
    bool TryGetOfferEntry(const std::string& offerID, PurchaseResetInfo& record, int& index);
};

} // namespace Entities
