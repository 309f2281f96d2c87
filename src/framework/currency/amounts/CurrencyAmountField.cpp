#include "framework/currency/amounts/CurrencyAmountField.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinitionsTranslator.h"

namespace Qorv {

void CurrencyAmountField::Describe(TypeBuilder<CurrencyAmountField>& type) {
    type.Field("Currency", &CurrencyAmountField::Currency_).Saved("Crc");
    // Saved with its fraction, since it is scaled before it is rounded: a point of the pass costs a tenth of a gem.
    type.Field("Amount", &CurrencyAmountField::Amount_).Saved("Amt");
}

std::vector<CurrencyRef> CurrencyAmountField::GetAllCurrencyDefinitions() {
    return CurrencyDefinitionsTranslator::Instance()->Definitions();
}

CurrencyAmountField::CurrencyAmountField(const Ref<ICurrencyAmount>& amount) {
    if (!amount) return;
    Currency_ = amount->CurrencyDefinition();
    Amount_ = amount->GetValue<double>();
}

Ref<ICurrencyAmount> CurrencyAmountField::ToCurrencyAmount(double multiplier) const {
    return Currency_ ? Currency_->CreateAmount(Amount_ * multiplier) : nullptr;
}

} // namespace Qorv
