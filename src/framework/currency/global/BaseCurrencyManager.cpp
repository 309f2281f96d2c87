/*
 * Loads the saved currency data and opens wallets on it: one global wallet, and custom ones found
 * by their ID. Initialize picks the way of loading, and each way ends in OnDataLoaded, which moves
 * old IDs, builds the global wallet and then sets isInitialized_. The calls for custom wallets go
 * through FindCustomWallet, which throws before that point, and Open builds their Wallet objects
 * on first use.
 */
#include "framework/currency/global/BaseCurrencyManager.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinitionsTranslator.h"
#include "framework/persistence/storage/SaveKeys.h"

namespace Qorv {

REGISTER_TYPE(BaseCurrencyManager);
void BaseCurrencyManager::Describe(TypeBuilder<BaseCurrencyManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<ICurrencyManager>();
    type.Field("DataStorageSaveName", &BaseCurrencyManager::DataStorageSaveName_);
    type.Field("GlobalWalletID", &BaseCurrencyManager::GlobalWalletID_);
    type.Field("CurrencyDefinitions", &BaseCurrencyManager::CurrencyDefinitions_);
    type.Field("UseAsyncLoad", &BaseCurrencyManager::UseAsyncLoad_);
    type.Field("SetNegativeValuesToZero", &BaseCurrencyManager::SetNegativeValuesToZero_);
}

// This doesn't wait for an asynchronous load: the task may end while the data is still on its way,
// and OnDataLoaded marks the real end.
Task<> BaseCurrencyManager::LoadRoutine(Action<float>) {
    Initialize();
    co_return;
}

void BaseCurrencyManager::Initialize() {
    storage_ = JsonNetDataStorageDirty<CurrencySO>::Create({.uniqueSaveID = DataStorageSaveName_,
                                                            .password = SaveKeys::Instance()->CurrencyPassword(),
                                                            .autoLoad = false,
                                                            .serverSync = true});
    data_ = storage_->Data();
    if (storage_->IsLoaded()) {
        OnDataLoaded(); // The cloud save has read the file, to compare it with its own copy.
    } else if (UseAsyncLoad_) {
        storage_->LoadAsync(Bind(this, [](BaseCurrencyManager& self, Ref<ISavableObject>) { self.OnDataLoaded(); }));
    } else {
        // The data object was taken before the load, so the load has to fill that same object; a
        // new one would leave data_ behind.
        storage_->Load(LoadInto::ExistingObject);
        OnDataLoaded();
    }
}

void BaseCurrencyManager::OnDataLoaded() {
    // This comes before the pockets are made from the same data, or a balance under an old ID
    // would be missed by the pocket of the new one.
    MigrateCurrencyIDs();
    const auto wallet = New<Wallet>(GlobalWalletID_, data_->GlobalWalletData, data_);
    wallet->TimerSuffix("");
    wallet->LoadOrCreateCurrencyPockets(CurrencyDefinitions_);
    wallet->ResetNegativeValuesToZero(SetNegativeValuesToZero_);
    globalWallet_ = wallet;
    OnLoaded();
    isInitialized_ = true;
}

void BaseCurrencyManager::MigrateCurrencyIDs() {
    MigrateCurrencyIDs(data_->GlobalWalletData);
    if (!data_->CustomWallets) return;
    for (const CurrencySO::CustomWallet& entry : *data_->CustomWallets)
        MigrateCurrencyIDs(entry.WalletData);
}

void BaseCurrencyManager::MigrateCurrencyIDs(const Ref<BaseWalletData>& wallet) {
    const auto translator = CurrencyDefinitionsTranslator::Instance();
    if (!translator || !wallet) return;
    // The storage is marked for saving just when MoveBalance reports a change, so a start with
    // nothing to migrate causes no write here.
    for (const auto& [oldID, currency] : translator->MigrationPresets())
        if (currency && wallet->MoveBalance(oldID, currency->UniqueID())) storage_->SetDirty(DirtyFlag::OnEndOfFrame);
}

Ref<Wallet> BaseCurrencyManager::GetOrCreateCustomWallet(const std::string& walletID) {
    if (auto* entry = FindCustomWallet(walletID)) return Open(*entry);
    if (!data_->CustomWallets) data_->CustomWallets.emplace();
    data_->CustomWallets->push_back({.WalletID = walletID});
    // The entry is opened after it is in the list, so that its data and Wallet are stored in the
    // list's own copy.
    return Open(data_->CustomWallets->back());
}

bool BaseCurrencyManager::TryGetCustomWallet(std::string_view walletID, Ref<Wallet>& wallet) {
    auto* entry = FindCustomWallet(walletID);
    // A failed search also clears the caller's reference.
    wallet = entry ? Open(*entry) : nullptr;
    return entry;
}

bool BaseCurrencyManager::DeleteWalletEntry(std::string_view walletID, DeletedWallet fate) {
    const auto* entry = FindCustomWallet(walletID);
    if (!entry) return false;
    if (entry->Wallet && fate == DeletedWallet::Dispose) entry->Wallet->Dispose();
    auto& entries = *data_->CustomWallets;
    // The entry points into the vector's own storage, so the distance from its first element is
    // the index to erase. The pointer is invalid afterwards.
    entries.erase(entries.begin() + (entry - entries.data()));
    return true;
}

CurrencySO::CustomWallet* BaseCurrencyManager::FindCustomWallet(std::string_view walletID) const {
    if (!isInitialized_) throw InvalidOperationException("Called when CurrencyManager is not yet initialized");
    if (!data_->CustomWallets) return nullptr;
    for (CurrencySO::CustomWallet& entry : *data_->CustomWallets)
        if (entry.WalletID == walletID) return &entry;
    return nullptr;
}

Ref<Wallet> BaseCurrencyManager::Open(CurrencySO::CustomWallet& entry) const {
    // The data must exist first, since the Wallet is built on it. Both stay in the entry, so later
    // calls get the same Wallet.
    if (!entry.WalletData) entry.WalletData = New<BaseWalletData>();
    if (!entry.Wallet) entry.Wallet = New<Wallet>(entry.WalletID, entry.WalletData, data_);
    return entry.Wallet;
}

} // namespace Qorv
