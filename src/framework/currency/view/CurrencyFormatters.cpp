/*
 * Offers interchangeable ways to write an amount, each a data asset that a display can hold as its
 * formatter. The simple and the letter formatter write through the amount's own GetFormattedValue,
 * while the other two hand the bare number to a number formatter asset. Where Visit is used, the
 * number keeps its own type, so ints are divided as ints.
 */
#include "framework/currency/view/CurrencyFormatters.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(ABaseCurrencyFormatter);
void ABaseCurrencyFormatter::Describe(TypeBuilder<ABaseCurrencyFormatter>& type) {
    type.Base<DataAsset>();
}

REGISTER_TYPE(SimpleCurrencyFormatter);
void SimpleCurrencyFormatter::Describe(TypeBuilder<SimpleCurrencyFormatter>& type) {
    type.Base<ABaseCurrencyFormatter>();
    type.Field("UseThousandSeparator", &SimpleCurrencyFormatter::UseThousandSeparator_);
}

std::string SimpleCurrencyFormatter::FormatValue(const ICurrencyAmount& amount) const {
    return amount.GetFormattedValue(UseThousandSeparator_);
}

REGISTER_TYPE(SimpleLetterSuffixedCurrencyFormatter);

std::string SimpleLetterSuffixedCurrencyFormatter::FormatValue(const ICurrencyAmount& amount) const {
    return amount.Visit([&](const auto& typed) {
        const auto countedIn = [&](int unit) {
            // The copy keeps the currency and the separator setting: 2'147'483'647 in millions is
            // 2147, written "2,147" with the separator on.
            return SimpleCurrencyFormatter::FormatValue(*typed.CopyWithValue(typed.Value() / unit));
        };
        // The larger unit comes first, because millions would pass the second test too. 999'999 is
        // cut to "999K", and -5000 passes neither test and is written in full.
        if (typed.Value() >= MEGA) return countedIn(MEGA) + "M";
        if (typed.Value() >= KILO) return countedIn(KILO) + "K";
        return countedIn(1);
    });
}

REGISTER_TYPE(LargeNumberCurrencyFormatter);
void LargeNumberCurrencyFormatter::Describe(TypeBuilder<LargeNumberCurrencyFormatter>& type) {
    type.Base<ABaseCurrencyFormatter>();
    // FormatValue uses it without a check, so an asset can't do without it.
    type.Field("LargeNumberFormatterDefinition", &LargeNumberCurrencyFormatter::LargeNumberFormatterDefinition_)
        .Required();
    type.Field("AlwaysUseDouble", &LargeNumberCurrencyFormatter::AlwaysUseDouble_);
}

std::string LargeNumberCurrencyFormatter::FormatValue(const ICurrencyAmount& amount) const {
    // Int amounts then reach the formatter as doubles too, so both number types are written alike.
    if (AlwaysUseDouble_) return LargeNumberFormatterDefinition_->FormatValue(amount.GetValue<double>());
    return amount.Visit([&](const auto& typed) { return LargeNumberFormatterDefinition_->FormatValue(typed.Value()); });
}

REGISTER_TYPE(CurrencyNumberFormatterDefinition);
void CurrencyNumberFormatterDefinition::Describe(TypeBuilder<CurrencyNumberFormatterDefinition>& type) {
    type.Base<ABaseCurrencyFormatter>();
    type.Field("NumberFormatter", &CurrencyNumberFormatterDefinition::NumberFormatter_);
}

std::string CurrencyNumberFormatterDefinition::FormatValue(const ICurrencyAmount& amount) const {
    if (!NumberFormatter_) {
        Debug::LogError("Number formatter not assigned!", this);
        // With an empty number, the display still writes its prefix and suffix.
        return {};
    }
    return amount.Visit([&](const auto& typed) { return NumberFormatter_->FormatValue(typed.Value()); });
}

} // namespace Qorv
