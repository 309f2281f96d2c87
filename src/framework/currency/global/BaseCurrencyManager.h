#pragma once
// The currency service. It reads the currency file, moves balances that were saved under old IDs, builds the global
// wallet, and only then registers.

#include "framework/core/services/AService.h"
#include "framework/currency/global/CurrencySO.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"

namespace Qorv {

class BaseCurrencyManager : public ALoadableServiceManager<ICurrencyManager>, public virtual ICurrencyManager {
public:
    static void Describe(TypeBuilder<BaseCurrencyManager>& type);

    // Still false for those who are called from inside the registration.
    bool Initialized() const { return isInitialized_; }
    const Ref<Wallet>& GlobalWallet() const override { return globalWallet_; }
    const std::vector<CurrencyRef>& CurrencyDefinitions() const override { return CurrencyDefinitions_; }
    void CurrencyDefinitions(std::vector<CurrencyRef> currencies) { CurrencyDefinitions_ = std::move(currencies); }
    Ref<AJsonNetDataStorageDirty> GetCurrencyDataStorage() const override { return storage_; }

    bool ContainsCustomWallet(std::string_view walletID) const override { return FindCustomWallet(walletID); }
    Ref<Wallet> GetOrCreateCustomWallet(const std::string& walletID) override;
    bool TryGetCustomWallet(std::string_view walletID, Ref<Wallet>& wallet) override;
    bool DeleteWalletEntry(std::string_view walletID, DeletedWallet fate = DeletedWallet::Dispose) override;

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    bool OnLoadedCalledManually() const override { return true; }
    // With UseAsyncLoad, it returns before there is a wallet.
    virtual void Initialize();

private:
    void OnDataLoaded();
    void MigrateCurrencyIDs();
    void MigrateCurrencyIDs(const Ref<BaseWalletData>& wallet);
    CurrencySO::CustomWallet* FindCustomWallet(std::string_view walletID) const;
    Ref<Wallet> Open(CurrencySO::CustomWallet& entry) const;

    std::string DataStorageSaveName_ = "_CRC";
    std::string GlobalWalletID_ = "Global";
    std::vector<CurrencyRef> CurrencyDefinitions_;
    bool UseAsyncLoad_ = false;
    bool SetNegativeValuesToZero_ = false;

    Ref<JsonNetDataStorageDirty<CurrencySO>> storage_;
    Ref<CurrencySO> data_;
    Ref<Wallet> globalWallet_;
    bool isInitialized_ = false;
};

} // namespace Qorv
