/*
 * Keeps one live pocket per currency ID on top of the saved items in its data. The inherited
 * operations reach a pocket through FindPocket, which takes it from the map or, where allowed,
 * loads or creates it. InitCurrencyPocket sets a pocket up in a fixed order: register, start,
 * announce, correct the balance, and only then connect it. From there on its changes are passed to
 * the wallet's own signals, until Dispose cuts the connections.
 */
#include "framework/currency/wallets/Wallet.h"

#include "framework/currency/definitions/CurrencyDefinitionWithStartAmount.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

namespace {

bool CanBeLookedUp(const CurrencyRef& currency) {
    if (currency && !currency->UniqueID().empty()) return true;
    Debug::LogErrorFormat("[Wallet] Trying to get currency pocket with 'null' {0}",
                          currency ? "or empty ID" : "currencyDefinition");
    return false;
}

} // namespace

// The suffix is built from the member because the parameter has been moved from by then, so
// walletID_ must stay declared before timerSuffix_. "LevelWallet" gives "_LevelWallet".
Wallet::Wallet(std::string walletID, Ref<IWalletData> data, const Ref<IDirtyFlag>& saveObject)
    : walletID_(std::move(walletID)), data_(std::move(data)), saveObject_(saveObject), timerSuffix_("_" + walletID_) {}

Ref<ACurrencyPocket<>> Wallet::FindPocket(const CurrencyRef& currency) {
    if (!CanBeLookedUp(currency)) return nullptr;
    // A currency of a later version may be of another kind than its placeholder here. That version couldn't open the
    // placeholder's pocket, and wouldn't start.
    const bool mayCreate = autoCreatePockets_ && currency->IsValid();
    return mayCreate ? LoadOrCreateCurrencyPocket(currency) : ExistingPocket(currency);
}

bool Wallet::ContainsPocketForCurrency(const CurrencyRef& currency) const {
    // Looks only at pockets already in the map and never makes one, unlike CanHoldCurrency, which
    // goes through FindPocket.
    return CanBeLookedUp(currency) && ExistingPocket(currency);
}

Ref<ACurrencyPocket<>> Wallet::ExistingPocket(const CurrencyRef& currency) const {
    const auto* pocket = currency ? pockets_.Find(currency->UniqueID()) : nullptr;
    return pocket ? *pocket : nullptr;
}

Ref<ACurrencyPocket<>> Wallet::LoadOrCreateCurrencyPocket(const CurrencyRef& currency) {
    const auto pocket = ExistingPocket(currency);
    return pocket ? pocket : InitCurrencyPocket(currency, nullptr);
}

bool Wallet::LoadOrCreateCurrencyPocket(const StartAmount& startAmount) {
    const CurrencyRef currency = startAmount->BaseCurrencyDefinition();
    // True also for a pocket that was loaded from saved data. The start amount is paid only to a
    // newly created one.
    return !ExistingPocket(currency) && InitCurrencyPocket(currency, startAmount);
}

Ref<ACurrencyPocket<>> Wallet::InitCurrencyPocket(const CurrencyRef& currency, const StartAmount& startAmount) {
    if (!currency || currency->UniqueID().empty()) {
        Debug::LogError("[Wallet].InitCurrencyPocket() Currency definition has null or empty UniqueID");
        return nullptr;
    }
    Ref<ACurrencyPocket<>> pocket = LoadPocket(*currency);
    const bool isNew = !pocket;
    if (isNew) {
        pocket = currency->CreateNewCurrencyPocket(SaveObject());
        // Puts the new pocket's stored state into the data, where LoadPocket looks for it.
        data_->AddCurrencyPocketSO(pocket->PocketSO());
    }
    // Must come before the steps below. ResetIfNegative calls SetCurrency, which looks the pocket
    // up again; if it weren't in the map, that lookup would load it anew and reset it again
    // without end. Handlers that ask for this currency also get this pocket.
    pockets_.Add(currency->UniqueID(), pocket);
    pocket->Start(timerSuffix_);

    // Handlers see the balance before a start amount is paid or a negative value is reset.
    onPocketInitialized_.Invoke(*pocket, isNew ? PocketOrigin::NewlyCreated : PocketOrigin::Loaded);
    if (isNew && startAmount) startAmount->OnPocketCreated(pocket);
    if (!isNew && resetsNegativeValues_) ResetIfNegative(*pocket);

    // The display value catches up quietly with the start amount or the reset. As the wallet
    // connects only afterwards, its listeners don't hear this setup as changes.
    pocket->SyncDisplayValue(ACurrencyPocket<>::Notify::No);
    pocket->Visit([&](auto& typed) { Connect(typed); });
    onPocketCreated_.Dispatch(*this, *pocket);
    return pocket;
}

Ref<ACurrencyPocket<>> Wallet::LoadPocket(ABaseCurrencyDefinition& currency) const {
    const auto item = data_->FindCurrencyPocketSO(currency.UniqueID());
    if (!item) return nullptr;
    // A mismatch throws instead of returning null, because InitCurrencyPocket takes null to mean
    // that nothing is saved and would create a new pocket.
    if (!currency.CanInitializeFrom(item))
        throw InvalidDataException(Format("Currency type mismatch for '{0}'. Definition is {1}, SO is {2}",
                                          currency.UniqueID(), currency.TypeName(), KindOf(*item)));
    return currency.InitCurrencyPocket(item, SaveObject());
}

template <class T> void Wallet::Connect(ACurrencyPocket<T>& pocket) {
    pocket.SignalOnCurrencyChange().AddListener(Bind<&Wallet::RelayChange>(this).Weak());
    pocket.SignalOnCurrencyDisplayValueChange().AddListener(Bind<&Wallet::RelayDisplayValueChange>(this).Weak());
    pocket.RegisterCurrencyAnimatedChangeHandler(this);
}

// Must mirror Connect: whatever is added there has to be removed here.
template <class T> void Wallet::Disconnect(ACurrencyPocket<T>& pocket) {
    pocket.SignalOnCurrencyChange().RemoveListener(Bind<&Wallet::RelayChange>(this));
    pocket.SignalOnCurrencyDisplayValueChange().RemoveListener(Bind<&Wallet::RelayDisplayValueChange>(this));
    pocket.UnregisterCurrencyAnimatedChangeHandler(this);
}

void Wallet::RelayChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change) {
    onChange_.Dispatch(pocket, change);
}

void Wallet::RelayDisplayValueChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change) {
    onDisplayValueChange_.Dispatch(pocket, change);
}

Wallet::Update Wallet::FakeAddCurrency(const Amount& amount) {
    if (!amount) return nullptr;
    return amount->Visit(
        [&](const auto& typed) { return FakeAddCurrency(typed.CurrencyDefinition(), typed.Value()).Box(); });
}

void Wallet::ResetNegativeValuesToZero(bool isOn) {
    // Only a switch from off to on goes on to check the pockets. Those loaded later are checked in
    // InitCurrencyPocket.
    if (std::exchange(resetsNegativeValues_, isOn) || !isOn) return;
    // CurrencyPockets returns a separate list, so a listener that causes a new pocket to be made
    // doesn't disturb the loop.
    for (const auto& pocket : CurrencyPockets())
        ResetIfNegative(*pocket);
}

void Wallet::ResetIfNegative(ACurrencyPocket<>& pocket) {
    // Reading the amount as a double lets one test serve both number types. SetCurrency moves the
    // stored and the display value together.
    if (pocket.CurrencyAmount()->GetValue<double>() < 0) SetCurrency(pocket.Definition()->GetEmptyCurrencyAmount());
}

void Wallet::CopyCurrenciesToWallet(Wallet& target, ExistingPockets existing) const {
    // Balances are replaced, not summed: with Override, 5 here and 20 in the target leave 5 there.
    // With Keep, the target's 20 stays.
    for (const auto& pocket : CurrencyPockets())
        if (existing == ExistingPockets::Override || !target.ContainsPocketForCurrency(pocket->Definition()))
            target.SetCurrency(pocket->CurrencyAmount());
}

void Wallet::SetInitializedCurrenciesToZero() {
    for (const auto& pocket : CurrencyPockets())
        pocket->SetToZero();
}

void Wallet::ReduceCurrencyByPercentage(float percentage) {
    // In single precision, all of a large balance would be more than there is, or overflow.
    for (const auto& pocket : CurrencyPockets()) {
        const Amount balance = pocket->CurrencyAmount();
        // From 1 upwards the exact balance is spent, without a multiplication. Below that, a share
        // of 0.25 takes 50 from 200 and leaves 150, and a negative share counts as 0.
        SpendCurrency(percentage >= 1 ? balance : balance->Multiply(Math::Clamp01(percentage)));
    }
}

std::string Wallet::PrintCurrencies() const {
    std::string text;
    for (const auto& [id, pocket] : pockets_)
        text += (text.empty() ? "" : ", ") + pocket->ToString();
    return text.empty() ? "Empty" : text;
}

void Wallet::Dispose() {
    // Done while the map still lists the pockets. Others may hold on to a pocket, which would
    // otherwise keep this wallet's handlers.
    for (const auto& pocket : CurrencyPockets())
        pocket->Visit([&](auto& typed) { Disconnect(typed); });
    onChange_.RemoveAllListeners();
    onDisplayValueChange_.RemoveAllListeners();
    onPocketInitialized_.Clear();
    ForgetHandlers();
    pockets_.clear();
    data_ = nullptr;
    saveObject_ = nullptr;
}

} // namespace Qorv
