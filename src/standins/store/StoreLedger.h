#pragma once
// The demo store's own record of the purchases that are unfinished or owned, at most one for each product. It lies in
// stand-ins/store.json, apart from the game's saves, as a real store's would lie on its server.

#include "standins/StandIns.h"

namespace StandIns {

enum class PurchaseStage { Deferred, Open, Owned };

struct LedgerEntry {
    static void Describe(TypeBuilder<LedgerEntry>& type);

    std::string ProductID;
    std::string TransactionID;
    std::string Receipt;
    PurchaseStage Stage = PurchaseStage::Open;
};

class StoreLedger {
public:
    // Of a damaged file it keeps what can be read.
    void Load();

    const std::vector<LedgerEntry>& Entries() const { return entries_; }
    // Null if there is none.
    const LedgerEntry* Find(const std::string& productID) const;

    // False if it can't be written down, and then the purchase hasn't happened.
    bool TryAdd(const std::string& productID, PurchaseStage stage);
    void ApproveDeferred();
    void MarkOwned(const std::string& productID);
    // False if that can't be written down.
    bool Remove(const std::string& productID);

private:
    bool TrySave() const;

    std::vector<LedgerEntry> entries_;
};

} // namespace StandIns
