#pragma once
// Everyday work with localized strings. Their terms are set and read on the strings themselves (SetTerm, GetTerm), and
// a TextBinder has SetTerm, SetParameterValue and RefreshString of its own.

#include "engine/base/OrderedMap.h"
#include "framework/ui/localization/LocalizedStringParam.h"

namespace Qorv::LocalizedStringExtensions {

// The string itself, or OrmunLocalizedString::UNDEFINED for an empty one.
const LocalizedString& GetSafe(const LocalizedString& string);
const OrmunLocalizedString& GetSafe(const OrmunLocalizedString& string);

// The fallback serves only an empty reference, not a missing entry.
std::string GetSafeLocalizedString(const LocalizedString& string, const std::optional<std::string>& fallback = {});

void SetParameterValue(const LocalizedString& string, std::string_view name, TextValue value);

// Sets the parameters and translates. An empty reference gives the empty text and gets no parameters.
std::string WithLocalizedParameters(const LocalizedString& string,
                                    const OrderedMap<std::string, std::string>& parameters);

// Throws an ArgumentException, before anything is set, if two parameters have the same key.
template <std::derived_from<ILocalizedStringParam> Param>
std::string WithLocalizedParameters(const LocalizedString& string, const std::vector<Ref<Param>>& parameters) {
    OrderedMap<std::string, std::string> byKey;
    for (const Ref<Param>& parameter : parameters)
        if (!byKey.try_emplace(parameter->Key(), parameter->Value()).second)
            throw ArgumentException("Two text parameters have the key \"" + parameter->Key() + "\".");
    return WithLocalizedParameters(string, byKey);
}

} // namespace Qorv::LocalizedStringExtensions
