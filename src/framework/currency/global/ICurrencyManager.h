#pragma once
// The service that holds the player's balances. Its wallet operations work on the global wallet, and have it saved at
// the end of the frame unless they are given another flag. Named custom wallets are kept in the same file.

#include "framework/currency/wallets/Wallet.h"

namespace Qorv {

class AJsonNetDataStorageDirty;

class ICurrencyManager : public virtual IWalletOperations {
public:
    virtual const Ref<Wallet>& GlobalWallet() const = 0;
    // Those that the global wallet holds from the start.
    virtual const std::vector<CurrencyRef>& CurrencyDefinitions() const = 0;
    virtual Ref<AJsonNetDataStorageDirty> GetCurrencyDataStorage() const = 0;

    List<ACurrencyPocket<>> GetCurrencyPockets() const { return GlobalWallet()->CurrencyPockets(); }
    Wallet::ChangeSignal& SignalOnCurrencyChange() const { return GlobalWallet()->SignalOnCurrencyChange(); }
    Wallet::ChangeSignal& SignalOnCurrencyDisplayValueChange() const {
        return GlobalWallet()->SignalOnCurrencyDisplayValueChange();
    }

    // Sums the amounts of each currency first.
    bool HasEnoughCurrencyTotal(const List<ICurrencyAmount>& amounts);
    // Spends an amount, or a list of them, if HasEnoughCurrency says so.
    bool TrySpendCurrency(const auto& price, Flag flag = {}) {
        if (!HasEnoughCurrency(price)) return false;
        SpendCurrency(price, flag);
        return true;
    }

    // These throw an InvalidOperationException until the manager is initialized. Making or deleting a wallet raises no
    // dirty flag.
    enum class DeletedWallet { Dispose, KeepInMemory };
    virtual bool ContainsCustomWallet(std::string_view walletID) const = 0;
    virtual Ref<Wallet> GetOrCreateCustomWallet(const std::string& walletID) = 0;
    virtual bool TryGetCustomWallet(std::string_view walletID, Ref<Wallet>& wallet) = 0;
    virtual bool DeleteWalletEntry(std::string_view walletID, DeletedWallet fate = DeletedWallet::Dispose) = 0;

private:
    Ref<ACurrencyPocket<>> FindPocket(const CurrencyRef& currency) final {
        return GlobalWallet()->GetCurrencyPocket(currency);
    }
    DirtyFlag DefaultDirtyFlag() const final { return DirtyFlag::OnEndOfFrame; }
};

// The player's pocket of that currency; none without a currency, or without the service.
Ref<ACurrencyPocket<>> FindGlobalPocket(const CurrencyRef& currency);

} // namespace Qorv
