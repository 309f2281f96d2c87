/*
 * Keeps the purchases in memory and writes the whole list to a JSON file after a change. A new
 * purchase is taken back if the write fails, whereas a removal stays in memory and merely reports
 * the failure, so the file may still hold what memory has dropped. Load replaces whatever is in
 * memory, so it has to come before the other calls.
 */
#include "standins/store/StoreLedger.h"

#include "engine/device/Files.h"
#include "engine/math/Random.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/utils/logging/Debug.h"

#include <algorithm>

namespace StandIns {

REGISTER_ENUM(PurchaseStage, Deferred, Open, Owned);

namespace {

std::filesystem::path LedgerFile() {
    return Folder() / "store.json";
}

// Attribution services expect an object of texts.
std::string MakeReceipt(const std::string& productID, const std::string& transactionID) {
    return JsonValue::Object({{"product", productID}, {"transaction", transactionID}, {"signature", "demo"}})
        .ToString();
}

} // namespace

void LedgerEntry::Describe(TypeBuilder<LedgerEntry>& type) {
    type.Saved("product", &LedgerEntry::ProductID);
    type.Saved("transaction", &LedgerEntry::TransactionID);
    type.Saved("receipt", &LedgerEntry::Receipt);
    type.Saved("stage", &LedgerEntry::Stage);
}

void StoreLedger::Load() {
    entries_.clear();
    Files::CleanUp(LedgerFile());
    // On a first run there is no file, which is no damage and needs no warning.
    if (!std::filesystem::exists(LedgerFile())) return;
    try {
        // The list is filled in place, so the entries read before an error stay in it.
        JsonSerializer().Populate(Files::ReadText(LedgerFile()), entries_);
    } catch (const Exception& error) {
        Debug::LogWarning(Log::I(this) + "The ledger is damaged: " + error.what());
    }
}

const LedgerEntry* StoreLedger::Find(const std::string& productID) const {
    const auto entry = std::ranges::find(entries_, productID, &LedgerEntry::ProductID);
    return entry == entries_.end() ? nullptr : &*entry;
}

// Doesn't look for an earlier entry of the product: the caller must have checked that there is
// none. The ID is new for each purchase, which tells two purchases of one product apart.
bool StoreLedger::TryAdd(const std::string& productID, PurchaseStage stage) {
    const std::string transactionID = Random::NewUuid();
    entries_.push_back({productID, transactionID, MakeReceipt(productID, transactionID), stage});
    if (TrySave()) return true;
    entries_.pop_back();
    return false;
}

void StoreLedger::ApproveDeferred() {
    // Spares the file a write when nothing is deferred.
    if (std::ranges::count(entries_, PurchaseStage::Deferred, &LedgerEntry::Stage) == 0) return;
    for (LedgerEntry& entry : entries_)
        if (entry.Stage == PurchaseStage::Deferred) entry.Stage = PurchaseStage::Open;
    TrySave();
}

void StoreLedger::MarkOwned(const std::string& productID) {
    for (LedgerEntry& entry : entries_)
        if (entry.ProductID == productID) entry.Stage = PurchaseStage::Owned;
    TrySave();
}

// Also true if there was no such entry, as long as the write succeeds.
bool StoreLedger::Remove(const std::string& productID) {
    std::erase_if(entries_, [&](const LedgerEntry& entry) { return entry.ProductID == productID; });
    return TrySave();
}

bool StoreLedger::TrySave() const {
    try {
        Files::Write(LedgerFile(), JsonSerializer().Serialize(entries_, JsonFormatting::Indented));
        return true;
    } catch (const IOException& error) {
        Debug::LogWarning(Log::I(this) + error.what());
        return false;
    }
}

} // namespace StandIns
