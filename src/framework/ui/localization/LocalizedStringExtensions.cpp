/*
 * Guards the use of localized strings that may be empty, and fills their parameters before
 * translating them.
 */
#include "framework/ui/localization/LocalizedStringExtensions.h"

namespace Qorv::LocalizedStringExtensions {

const LocalizedString& GetSafe(const LocalizedString& string) {
    return string.IsEmpty() ? OrmunLocalizedString::UNDEFINED() : string;
}

const OrmunLocalizedString& GetSafe(const OrmunLocalizedString& string) {
    return string.IsEmpty() ? OrmunLocalizedString::UNDEFINED() : string;
}

std::string GetSafeLocalizedString(const LocalizedString& string, const std::optional<std::string>& fallback) {
    if (!string.IsEmpty()) return string.GetLocalizedString();
    // A given fallback is used even if it is the empty text; only without one does UNDEFINED_TERM
    // appear.
    return fallback.value_or(std::string(OrmunLocalizedString::UNDEFINED_TERM));
}

void SetParameterValue(const LocalizedString& string, std::string_view name, TextValue value) {
    string.Variables().Set(name, std::move(value));
}

std::string WithLocalizedParameters(const LocalizedString& string,
                                    const OrderedMap<std::string, std::string>& parameters) {
    if (string.IsEmpty()) return {};
    // The values stay on the string after the call, and a later call with fewer parameters leaves
    // the others set.
    for (const auto& [name, text] : parameters)
        SetParameterValue(string, name, text);
    return string.GetLocalizedString();
}

} // namespace Qorv::LocalizedStringExtensions
