/*
 * Tells whether the player has at least a configured amount of currency. It keeps no result but
 * asks the currency service on each call.
 */
#include "currency/global/HasEnoughCurrencyCondition.h"

#include "core/game/AGame.h"
#include "currency/global/ICurrencyManager.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("HasEnoughCurrencyCondition", HasEnoughCurrencyCondition);
void HasEnoughCurrencyCondition::Describe(TypeBuilder<HasEnoughCurrencyCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("CurrencyAmount", &HasEnoughCurrencyCondition::CurrencyAmount_).Saved();
}

bool HasEnoughCurrencyCondition::GetValue() const {
    const auto manager = AGame::Service<ICurrencyManager>();
    // While there is no currency manager, the answer is false rather than an error.
    return manager && manager->HasEnoughCurrency(CurrencyAmount_);
}

} // namespace Qorv
