/*
 * Looks up a currency in a fixed table and writes a price with the entry it finds. Apply has the
 * number written with commas between groups and a point before the decimals, swaps those marks for
 * the entry's own, and then sets number and symbol into its pattern.
 */
#include "framework/offers/special/view/PriceFormat.h"

#include "engine/base/Format.h"
#include "engine/base/Strings.h"

#include <algorithm>

namespace Qorv {
namespace {

constexpr std::string_view Before = "{1}{0}", BeforeWithBlank = "{1}\u00A0{0}", After = "{0}\u00A0{1}";
constexpr std::string_view Cents = "N2", Whole = "N0", Blank = "\u00A0";

// The values stand in the order of the struct's fields, and those left out take its defaults, so
// USD gets two decimals, a point and commas.
constexpr PriceFormat PriceFormats[] = {
    {"AUD", "$", Before},
    {"BRL", "R$", BeforeWithBlank, Cents, ',', "."},
    {"CAD", "$", Before},
    {"CHF", "CHF", BeforeWithBlank, Cents, '.', "’"},
    {"CNY", "¥", Before},
    {"CZK", "Kč", After, Cents, ',', Blank},
    {"DKK", "kr.", After, Cents, ',', "."},
    {"EUR", "€", After, Cents, ',', "."},
    {"GBP", "£", Before},
    {"HUF", "Ft", After, Cents, ',', Blank},
    {"IDR", "Rp", Before, Whole, ',', "."},
    {"INR", "₹", Before},
    {"JPY", "¥", Before, Whole},
    {"KRW", "₩", Before, Whole},
    {"MXN", "$", Before},
    {"NOK", "kr", After, Cents, ',', Blank},
    {"NZD", "$", Before},
    {"PLN", "zł", After, Cents, ',', Blank},
    {"RUB", "₽", After, Cents, ',', Blank},
    {"SEK", "kr", After, Cents, ',', Blank},
    {"THB", "฿", Before},
    {"TRY", "₺", Before, Cents, ',', "."},
    {"UAH", "₴", After, Cents, ',', Blank},
    {"USD", "$", Before},
    {"VND", "₫", After, Whole, ',', "."},
    {"ZAR", "R", Before},
};

} // namespace

const PriceFormat* PriceFormat::Find(std::string_view currencyCode) {
    const auto format = std::ranges::find(PriceFormats, Strings::ToUpper(currencyCode), &PriceFormat::CurrencyCode);
    return format == std::end(PriceFormats) ? nullptr : format;
}

std::string PriceFormat::Apply(std::int64_t priceMicros) const {
    std::string number;
    // One pass over the characters keeps the marks apart where a currency exchanges comma and
    // point; two replacements in a row would mix them up. For EUR, 1234500000 micros become
    // 1,234.50 and then 1.234,50.
    for (const char character : ToText(static_cast<double>(priceMicros) / 1e6, NumberFormat)) {
        if (character == ',')
            number += GroupSeparator;
        else
            number += character == '.' ? DecimalSeparator : character;
    }
    return Format(Pattern, number, Symbol);
}

} // namespace Qorv
