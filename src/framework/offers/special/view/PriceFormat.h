#pragma once
// How people write prices in a currency, by its three-letter code.

#include <cstdint>
#include <string>
#include <string_view>

namespace Qorv {

struct PriceFormat {
    // None for a currency that isn't listed. Upper and lower case are the same.
    static const PriceFormat* Find(std::string_view currencyCode);

    // Takes millionths of the currency's unit.
    std::string Apply(std::int64_t priceMicros) const;

    std::string_view CurrencyCode;
    std::string_view Symbol;
    // Where the number and the symbol stand.
    std::string_view Pattern;
    std::string_view NumberFormat = "N2";
    char DecimalSeparator = '.';
    // A text, since it may be a blank that no line breaks at.
    std::string_view GroupSeparator = ",";
};

} // namespace Qorv
