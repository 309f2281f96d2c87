/*
 * Asks the currency service at each read whether the saved amount can be paid, and keeps no
 * result.
 */
#include "framework/currency/global/HasEnoughCurrencyCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"

namespace Qorv {

REGISTER_TYPE_AS("HasEnoughCurrencyCondition", HasEnoughCurrencyCondition);
void HasEnoughCurrencyCondition::Describe(TypeBuilder<HasEnoughCurrencyCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("CurrencyAmount", &HasEnoughCurrencyCondition::CurrencyAmount_).Saved();
}

bool HasEnoughCurrencyCondition::GetValue() const {
    // Looked up anew each time, since the service may register later than this condition is
    // created, once its file has been read.
    const auto manager = AGame::Service<ICurrencyManager>();
    return manager && manager->HasEnoughCurrency(CurrencyAmount_);
}

} // namespace Qorv
