/*
 * Adds the starting deposit and the cycle's start to what an int pocket saves. The deposit is
 * saved as its protected word, like the balance.
 */
#include "framework/currency/regen/CurrencyPocketRegenIntSO.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("_CRInt", CurrencyPocketRegenIntSO);

void CurrencyPocketRegenIntSO::Describe(TypeBuilder<CurrencyPocketRegenIntSO>& type) {
    using Item = CurrencyPocketRegenIntSO;
    type.Base<CurrencyPocketIntSO>();
    type.Saved("i", &Item::ProtectedInitialDeposit, &Item::ProtectedInitialDeposit);
    type.Saved("rgn", &Item::regenStartTime_);
}

} // namespace Qorv
