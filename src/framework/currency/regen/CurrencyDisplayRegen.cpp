/*
 * Writes a regenerating currency's balance and cap into the texts and gives the timer view the ID
 * of its timer. Each target is optional.
 */
#include "framework/currency/regen/CurrencyDisplayRegen.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/currency/regen/CurrencyDefinitionRegenInt.h"
#include "framework/ui/timers/TimerViews.h"

namespace Qorv {

REGISTER_TYPE(CurrencyDisplayRegen);

void CurrencyDisplayRegen::Describe(TypeBuilder<CurrencyDisplayRegen>& type) {
    type.Base<CurrencyDisplay>();
    type.Field("TimerView", &CurrencyDisplayRegen::TimerView_);
}

void CurrencyDisplayRegen::SetValueText(const std::string& number) {
    const auto currency = CurrencyDefinition().As<CurrencyDefinitionRegenInt>();
    // For a plain currency the base class shows the number it was given. Below, that number is
    // ignored and the amount is formatted anew, so that prefix and suffix go around balance and
    // cap alike.
    if (!currency) return CurrencyDisplay::SetValueText(number);

    const std::string current =
        FormattedPrefix() + CurrentAmount()->GetFormattedValue(UseThousandsSeparator_) + FormattedSuffix();
    const std::string cap = FormattedPrefix() + ToText(currency->RegenMax()) + FormattedSuffix();
    if (ValueText_) ValueText_->Content(current + "/" + cap);
    // The ID has no suffix, so this is the timer of the player's wallet.
    if (TimerView_) TimerView_->TimerID(currency->RegenTimerID());
    if (LocalizedValueText_) {
        LocalizedValueText_->SetParameterValue("VALUE", current);
        LocalizedValueText_->SetParameterValue("TOTAL_VALUE", cap);
    }
}

} // namespace Qorv
