/*
 * Adds each change that the source wallet signals to the target, and never copies a balance, so
 * wallets that start with different amounts stay different.
 */
#include "framework/currency/wallets/WalletChangesMirroring.h"

#include "framework/currency/wallets/Wallet.h"

namespace Qorv {

WalletChangesMirroring::WalletChangesMirroring(Ref<Wallet> source, Ref<Wallet> target)
    : source_(std::move(source)), target_(std::move(target)) {
    if (!source_ || !target_) throw ArgumentNullException();
    Enabled(true);
}

void WalletChangesMirroring::Enabled(bool enabled) {
    // Only a real switch gets past this, so the listener isn't added twice.
    if (std::exchange(isEnabled_, enabled) == enabled) return;
    const auto listener = Bind<&WalletChangesMirroring::Mirror>(this).Weak();
    if (enabled)
        source_->SignalOnCurrencyChange().AddListener(listener);
    else
        source_->SignalOnCurrencyChange().RemoveListener(listener);
}

void WalletChangesMirroring::Mirror(ACurrencyPocket<>& pocket, const ICurrencyChange& change) {
    target_->AddCurrency(change.GetAsCurrencyAmount(pocket.Definition()));
}

void WalletChangesMirroring::Dispose() {
    // Must run before the references are cleared, because it unsubscribes through source_. On a
    // second call isEnabled_ is already false and source_ isn't touched.
    Enabled(false);
    source_ = target_ = nullptr;
}

} // namespace Qorv
