#pragma once
// Operations on lists of amounts, such as a price in several currencies. They give new lists and change no amount.
// `Amount` is ICurrencyAmount or a CurrencyAmount<T>.

#include "framework/currency/amounts/CurrencyAmount.h"

namespace Qorv::CurrencyExtensionMethods {

template <class Amount> using Amounts = std::vector<Ref<Amount>>;

// Adds to the first entry of its currency, or appends the amount itself.
template <class Amount>
Amounts<Amount> SumUpCurrencyAmounts(Amounts<Amount> totals, const std::type_identity_t<Ref<Amount>>& amount) {
    const auto same = std::ranges::find_if(totals, [&](const auto& total) { return total->HasSameCurrency(*amount); });
    if (same == totals.end())
        totals.push_back(amount);
    else
        *same = (*same)->Add(amount);
    return totals;
}

// One new amount for each currency, in the order in which the currencies first appear.
template <class Amount>
Amounts<Amount> SumUpCurrencyAmounts(const Amounts<Amount>& amounts, const Amounts<Amount>& more = {}) {
    Amounts<Amount> totals;
    for (const auto* list : {&amounts, &more})
        for (const Ref<Amount>& amount : *list)
            totals = SumUpCurrencyAmounts(std::move(totals), amount->Copy());
    return totals;
}

template <class Amount>
Amounts<Amount> MultiplyBy(Amounts<Amount> amounts, Operator::Number auto scalar,
                           std::same_as<RoundingMode> auto... mode) {
    for (Ref<Amount>& amount : amounts)
        amount = amount->Multiply(scalar, mode...);
    return amounts;
}

template <class Amount> Amounts<Amount> CopyCurrencyAmounts(Amounts<Amount> amounts) {
    for (Ref<Amount>& amount : amounts)
        amount = amount->Copy();
    return amounts;
}

template <class Amount> std::vector<CurrencyRef> ExtractCurrencyDefinitions(const Amounts<Amount>& amounts) {
    std::vector<CurrencyRef> currencies;
    for (const Ref<Amount>& amount : amounts)
        currencies.push_back(amount->CurrencyDefinition());
    return currencies;
}

} // namespace Qorv::CurrencyExtensionMethods
