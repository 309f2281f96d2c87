#pragma once
// The game's currency service, which knows which currency is the coin and which the gem. Find it with
// AGame::TryGetServiceAndCast<ICurrencyManager>(manager).

#include "framework/currency/global/BaseCurrencyManager.h"

namespace Entities {

class CurrencyManager : public BaseCurrencyManager {
public:
    static void Describe(TypeBuilder<CurrencyManager>& type);

    const CurrencyRef& CoinCurrency() const { return CoinCurrency_; }
    const CurrencyRef& HardCurrency() const { return HardCurrency_; }

    bool HasEnoughCoinCurrency(int amount) { return HasEnoughCurrency(CoinCurrency_, amount); }
    void ClearCoinCurrency() { SetCurrency(CoinCurrency_, 0); }

protected:
    void Initialize() override;

private:
    Routine EnsureSaveFileExists();

    CurrencyRef CoinCurrency_;
    CurrencyRef HardCurrency_;
};

} // namespace Entities
