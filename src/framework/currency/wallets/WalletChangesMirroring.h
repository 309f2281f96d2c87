#pragma once
// While it exists and is enabled, every change of one wallet is made in another too.

#include "framework/currency/CurrencyTypes.h"

namespace Qorv {

class WalletChangesMirroring : public Object {
public:
    WalletChangesMirroring(Ref<Wallet> source, Ref<Wallet> target);

    bool Enabled() const { return isEnabled_; }
    void Enabled(bool enabled);
    void Dispose();

private:
    void Mirror(ACurrencyPocket<>& pocket, const ICurrencyChange& change);

    Ref<Wallet> source_;
    Ref<Wallet> target_;
    bool isEnabled_ = false;
};

} // namespace Qorv
