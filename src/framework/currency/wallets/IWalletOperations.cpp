/*
 * Carries out balance checks and changes for amounts whose number type is known only at run time.
 * Visit recovers the type and leads to the typed templates of the header, which pass through
 * Change to the pocket. The outcome is an entry that can move the display value later, or at once
 * through Show. Derived classes decide how a pocket is found and which dirty flag is the default.
 */
#include "framework/currency/wallets/IWalletOperations.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

namespace {

// Spending or setting without an amount is an error, while adding without one does nothing.
const ICurrencyAmount& Required(const Ref<ICurrencyAmount>& amount) {
    if (!amount) throw ArgumentOutOfRangeException("currencyAmount");
    return *amount;
}

} // namespace

bool IWalletOperations::HasEnoughCurrency(const Amount& amount) {
    if (!amount || amount->IsFree()) return true;
    const auto pocket = FindPocket(amount->CurrencyDefinition());
    // An equal balance is enough: 5 covers a price of 5, but 4 doesn't. A missing pocket covers
    // nothing.
    return pocket && pocket->CurrencyAmount()->CompareTo(amount) >= 0;
}

bool IWalletOperations::HasEnoughCurrencyDisplayValue(const Amount& amount) {
    if (!amount || amount->IsFree()) return true;
    const auto pocket = FindPocket(amount->CurrencyDefinition());
    // The display value can lag behind. After a silent spending of 30 from 100, a price of 80
    // still passes here but fails in HasEnoughCurrency.
    return pocket && pocket->DisplayCurrencyAmount()->CompareTo(amount) >= 0;
}

IWalletOperations::Update IWalletOperations::AddCurrencySilent(const Amount& amount, Flag flag) {
    // Callers must expect this null. In a list it keeps the updates in step with the amounts.
    if (!amount) return nullptr;
    return amount->Visit(
        [&](const auto& typed) { return AddCurrencySilent(typed.CurrencyDefinition(), typed.Value(), flag).Box(); });
}

void IWalletOperations::AddCurrency(const Amount& amount, Flag flag) {
    if (amount) Show(*AddCurrencySilent(amount, flag));
}

IWalletOperations::Update IWalletOperations::SpendCurrencySilent(const Amount& amount, Flag flag) {
    return Required(amount).Visit(
        [&](const auto& typed) { return SpendCurrencySilent(typed.CurrencyDefinition(), typed.Value(), flag).Box(); });
}

void IWalletOperations::SpendCurrency(const Amount& amount, Flag flag) {
    // Required runs first, so a null amount throws. A free one returns before any pocket is looked
    // up.
    if (!Required(amount).IsFree()) Show(*SpendCurrencySilent(amount, flag));
}

IWalletOperations::Update IWalletOperations::SetCurrencySilent(const Amount& amount, Flag flag) {
    return Required(amount).Visit(
        [&](const auto& typed) { return SetCurrencySilent(typed.CurrencyDefinition(), typed.Value(), flag).Box(); });
}

template <class T>
CurrencyPocketChangeEntry<T> IWalletOperations::Change(Entry<T> (ACurrencyPocket<T>::*operation)(T),
                                                       const CurrencyRef& currency, T value, Flag flag) {
    const auto pocket = RequirePocket<T>(currency);
    if (!pocket) return Entry<T>::GetInvalid();
    const Entry<T> entry = ((*pocket).*operation)(value);
    // A pocket may have no save object. The flag is raised after the operation, even if the value
    // stayed the same.
    if (const auto storage = pocket->Saving()) storage->SetDirty(flag.value_or(DefaultDirtyFlag()));
    return entry;
}

// The body of Change is visible only in this file, so each number type that the header's templates
// use must be instantiated here.
template auto IWalletOperations::Change(Entry<int> (CurrencyPocketInt::*)(int), const CurrencyRef&, int, Flag)
    -> Entry<int>;
template auto IWalletOperations::Change(Entry<double> (CurrencyPocketDouble::*)(double), const CurrencyRef&, double,
                                        Flag) -> Entry<double>;

bool IWalletOperations::Show(const IUpdateCurrencyDisplayValue& update) {
    update.ApplyToDisplayValue();
    return update.IsValid();
}

void IWalletOperations::LogNotAvailable(const CurrencyRef& currency) {
    // Without a currency there is no ID to print. Wallet's lookup has already logged that case.
    if (currency) Debug::LogErrorFormat("[Wallet] Currency with ID '{0}' not available", currency->UniqueID());
}

} // namespace Qorv
