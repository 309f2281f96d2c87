#pragma once
// A named set of pockets, one for each currency. It loads them from its data or makes them, and passes on their signals
// and animated changes. The player's wallet belongs to the currency manager; one that lasts for a battle is made like
// this:
//
//     const auto wallet = New<Wallet>("LevelWallet", New<BaseWalletData>());
//     wallet->AddCurrency(coins, 5);

#include "engine/base/OrderedMap.h"
#include "framework/currency/wallets/IWalletOperations.h"
#include "framework/currency/wallets/WalletData.h"

namespace Qorv {

class ACurrencyDefinitionWithStartAmount;

class Wallet : public Object, public virtual IWalletOperations, public CurrencyAnimatedChangeRelay {
public:
    using ChangeSignal = Signal<ACurrencyPocket<>&, const ICurrencyChange&>;
    using StartAmount = Ref<ACurrencyDefinitionWithStartAmount>;
    enum class PocketOrigin { Loaded, NewlyCreated };

    // Without a save object it is never saved.
    Wallet(std::string walletID, Ref<IWalletData> data, const Ref<IDirtyFlag>& saveObject = nullptr);

    const std::string& WalletID() const { return walletID_; }
    Ref<IDirtyFlag> SaveObject() const { return saveObject_.Lock(); }
    // What its pockets add to the names of their timers. Its ID from the start; the player's wallet adds nothing.
    void TimerSuffix(std::string suffix) { timerSuffix_ = std::move(suffix); }
    // Whether asking for a missing pocket makes it. On from the start.
    bool AutoCreatePockets() const { return autoCreatePockets_; }
    void AutoCreatePockets(bool isOn) { autoCreatePockets_ = isOn; }

    // In the order of their creation.
    std::vector<Ref<ACurrencyPocket<>>> CurrencyPockets() const { return pockets_.Values(); }
    bool ContainsPocketForCurrency(const CurrencyRef& currency) const;
    // These throw an InvalidDataException if the saved item is of another kind than the currency.
    Ref<ACurrencyPocket<>> LoadOrCreateCurrencyPocket(const CurrencyRef& currency);
    // False if the wallet had the pocket already.
    bool LoadOrCreateCurrencyPocket(const StartAmount& startAmount);
    template <class Currency> void LoadOrCreateCurrencyPockets(const List<Currency>& currencies) {
        for (const Ref<Currency>& currency : currencies)
            LoadOrCreateCurrencyPocket(currency);
    }

    // An entry that shows a gain which is stored elsewhere, or not at all.
    template <CurrencyNumber T> Entry<T> FakeAddCurrency(const CurrencyRef& currency, T value) {
        const auto pocket = RequirePocket<T>(currency);
        return pocket ? pocket->GetFakeChangeEntry(value, pocket->Value() + value) : Entry<T>::GetInvalid();
    }
    Update FakeAddCurrency(const Amount& amount);
    template <class A> std::vector<Update> FakeAddCurrency(const List<A>& amounts) {
        std::vector<Update> updates;
        for (const Amount amount : amounts)
            updates.push_back(FakeAddCurrency(amount));
        return updates;
    }

    // Counts for the pockets that it has, and for those that it loads later.
    bool ResetNegativeValuesToZero() const { return resetsNegativeValues_; }
    void ResetNegativeValuesToZero(bool isOn);
    enum class ExistingPockets { Override, Keep };
    void CopyCurrenciesToWallet(Wallet& target, ExistingPockets existing = ExistingPockets::Override) const;
    // Moves no display value and raises no dirty flag.
    void SetInitializedCurrenciesToZero();
    // Spends that share, from 0 to 1, of every balance.
    void ReduceCurrencyByPercentage(float percentage);
    std::string PrintCurrencies() const;
    virtual void Dispose();

    ChangeSignal& SignalOnCurrencyChange() { return onChange_; }
    ChangeSignal& SignalOnCurrencyDisplayValueChange() { return onDisplayValueChange_; }
    // The first is raised before the wallet listens to a pocket, the second when the pocket is ready.
    Event<ACurrencyPocket<>&, PocketOrigin>& OnPocketInitializedEvent() { return onPocketInitialized_; }
    Signal<Wallet&, ACurrencyPocket<>&>& SignalOnPocketCreated() { return onPocketCreated_; }

private:
    Ref<ACurrencyPocket<>> FindPocket(const CurrencyRef& currency) override;
    DirtyFlag DefaultDirtyFlag() const override { return DirtyFlag::Manual; }

    Ref<ACurrencyPocket<>> ExistingPocket(const CurrencyRef& currency) const;
    Ref<ACurrencyPocket<>> InitCurrencyPocket(const CurrencyRef& currency, const StartAmount& startAmount);
    Ref<ACurrencyPocket<>> LoadPocket(ABaseCurrencyDefinition& currency) const;
    void ResetIfNegative(ACurrencyPocket<>& pocket);
    template <class T> void Connect(ACurrencyPocket<T>& pocket);
    template <class T> void Disconnect(ACurrencyPocket<T>& pocket);
    void RelayChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change);
    void RelayDisplayValueChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change);

    std::string walletID_;
    Ref<IWalletData> data_;
    WeakRef<IDirtyFlag> saveObject_;
    std::string timerSuffix_;
    bool autoCreatePockets_ = true;
    bool resetsNegativeValues_ = false;
    OrderedMap<std::string, Ref<ACurrencyPocket<>>> pockets_;
    ChangeSignal onChange_;
    ChangeSignal onDisplayValueChange_;
    Event<ACurrencyPocket<>&, PocketOrigin> onPocketInitialized_;
    Signal<Wallet&, ACurrencyPocket<>&> onPocketCreated_;
};

} // namespace Qorv
