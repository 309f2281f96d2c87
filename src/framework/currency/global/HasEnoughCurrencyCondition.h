#pragma once
// Holds while the player can pay an amount. Without the currency service, nothing can be paid.

#include "framework/currency/CurrencyTypes.h"
#include "framework/data/logic/ACondition.h"

namespace Qorv {

class HasEnoughCurrencyCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<HasEnoughCurrencyCondition>& type);

private:
    bool GetValue() const override;

    Ref<ICurrencyAmount> CurrencyAmount_;
};

} // namespace Qorv
