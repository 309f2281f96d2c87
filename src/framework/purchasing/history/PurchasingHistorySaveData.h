/*
 * Keeps one counter for each claimed product in a saved object, and declares the variable type
 * that holds this object.
 */
#pragma once
// How often each product has been bought, and the variable that saves it: {"iapCounter": {"gems_1": {"ClaimCnt": 2}}}

#include "engine/base/OrderedMap.h"
#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

class PurchasingHistoryProductEntry {
public:
    static void Describe(TypeBuilder<PurchasingHistoryProductEntry>& type);

    bool WasClaimed() const { return ClaimCount_ > 0; }
    void AddClaim() { ++ClaimCount_; }

private:
    // An entry is made by its first claim, so it starts at 1. AddClaim of the save data relies on
    // this.
    int ClaimCount_ = 1;
};

class PurchasingHistorySaveData : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<PurchasingHistorySaveData>& type);

    bool HasProductBeenClaimed(const std::string& productID) const;
    bool HasAnyProductBeenClaimed() const { return !productEntriesDict_.empty(); }
    void AddClaim(const std::string& productID);

private:
    OrderedMap<std::string, PurchasingHistoryProductEntry> productEntriesDict_;
};

// Gives the template instance a name of its own, under which it can be registered.
class PurchasingHistorySaveVariable : public APersistentVariableDirty<PurchasingHistorySaveData> {};

} // namespace Qorv
