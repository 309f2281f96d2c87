#pragma once
// The game's two main currencies, for code that has no service at hand.

#include "framework/currency/CurrencyTypes.h"
#include "framework/data/definitions/GlobalData.h"

namespace Entities {

class CurrencyGlobalData : public AGlobalDataObject<CurrencyGlobalData> {
public:
    static void Describe(TypeBuilder<CurrencyGlobalData>& type);

    static CurrencyRef Coins() { return Instance()->Coins_; }
    static CurrencyRef Gems() { return Instance()->Gems_; }

private:
    CurrencyRef Coins_;
    CurrencyRef Gems_;
};

} // namespace Entities
