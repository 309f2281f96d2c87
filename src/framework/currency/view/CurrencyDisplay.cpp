/*
 * Turns an amount into text: SetAmount stores it, UpdateText formats it, and SetValueText adds the
 * affixes and writes to whichever targets are set. The event comes last, so a listener that writes
 * a text of its own, as the fill animation does, replaces the finished one. UpdateText reads
 * CurrentAmount_ unchecked, which is why the setters turn null away.
 */
#include "framework/currency/view/CurrencyDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/currency/pockets/CurrencyPocket.h"
#include "framework/currency/view/CurrencyFormatters.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(CurrencyDisplay);
void CurrencyDisplay::Describe(TypeBuilder<CurrencyDisplay>& type) {
    type.Base<ABaseCurrencyDisplay>();
    type.Field("ValueText", &CurrencyDisplay::ValueText_);
    type.Field("LocalizedValueText", &CurrencyDisplay::LocalizedValueText_);
    type.Field("Prefix", &CurrencyDisplay::Prefix_);
    type.Field("Suffix", &CurrencyDisplay::Suffix_);
    type.Field("UseThousandsSeparator", &CurrencyDisplay::UseThousandsSeparator_);
    type.Field("CurrencyFormatter", &CurrencyDisplay::CurrencyFormatter_);
    type.Field("CurrentAmount", &CurrencyDisplay::CurrentAmount_);
}

void CurrencyDisplay::SetAmount(Ref<ICurrencyAmount> amount) {
    if (!amount) return;
    // The old amount is taken out first, because listeners get both. Amounts aren't compared, so
    // setting an equal one raises the event as well.
    const auto previous = std::exchange(CurrentAmount_, amount);
    UpdateText();
    UpdateVisual();
    onAmountChange_.Invoke(previous, amount);
}

void CurrencyDisplay::SetAmount(const Ref<ACurrencyPocket<>>& pocket) {
    if (pocket) SetAmount(pocket->DisplayCurrencyAmount());
}

void CurrencyDisplay::LogWrongNumberType() const {
    Debug::LogError("Failed to set amount!", this);
}

CurrencyRef CurrencyDisplay::CurrencyDefinition() const {
    return CurrentAmount_ ? CurrentAmount_->CurrencyDefinition() : nullptr;
}

void CurrencyDisplay::CurrencyDefinition(const CurrencyRef& currency) {
    if (!currency) return;
    // The new object also settles which number type TrySetAmount accepts from now on.
    CurrentAmount_ = currency->GetEmptyCurrencyAmount();
    UpdateText();
    UpdateVisual();
}

void CurrencyDisplay::UpdateText() {
    SetValueText(FormatValue(*CurrentAmount_));
}

std::string CurrencyDisplay::FormatValue(const ICurrencyAmount& amount) const {
    return CurrencyFormatter_ ? CurrencyFormatter_->FormatValue(amount)
                              : amount.GetFormattedValue(UseThousandsSeparator_);
}

void CurrencyDisplay::SetValueText(const std::string& number) {
    // The affixes are part of "VALUE" too: with the prefix "+", 5 reaches the localized text as
    // "+5".
    const std::string text = FormattedPrefix() + number + FormattedSuffix();
    if (ValueText_) ValueText_->Content(text);
    if (LocalizedValueText_) LocalizedValueText_->SetParameterValue("VALUE", text);
}

} // namespace Qorv
