/*
 * Writes variables to the preferences in the form that their LoadValue reads back: a bool as 1 or
 * 0, a time as text, a dictionary as joined entries. Each SaveValue here sets the key from
 * SaveID() and then calls Preferences::Save. The list variables are only registered here.
 */
#include "framework/data/variables/PravelVariables.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PravelBoolVariable);
REGISTER_TYPE(PravelIntVariable);
REGISTER_TYPE(PravelFloatVariable);
REGISTER_TYPE(PravelStringVariable);
REGISTER_TYPE(PravelDateTimeVariable);
REGISTER_TYPE(PravelIntListVariable);
REGISTER_TYPE(PravelFloatListVariable);
REGISTER_TYPE(PravelStringListVariable);
REGISTER_TYPE(PravelDictionaryIntByStringVariable);

void PravelBoolVariable::SaveValue() {
    Preferences::SetInt(SaveID(), Value() ? 1 : 0);
    Preferences::Save();
}

void PravelIntVariable::SaveValue() {
    Preferences::SetInt(SaveID(), Value());
    Preferences::Save();
}

void PravelFloatVariable::SaveValue() {
    Preferences::SetFloat(SaveID(), Value());
    Preferences::Save();
}

void PravelStringVariable::SaveValue() {
    Preferences::SetString(SaveID(), Value());
    Preferences::Save();
}

void PravelDateTimeVariable::SaveValue() {
    // The text has no fraction of a second: 17:05:09.5 is stored as 17:05:09.
    Preferences::SetString(SaveID(), Value().ToString());
    Preferences::Save();
}

void PravelDictionaryIntByStringVariable::SaveValue() {
    // Null and an empty dictionary both become an empty text, so loading can't tell them apart.
    Preferences::SetString(SaveID(), ConvertToString(Value()).value_or(""));
    Preferences::Save();
}

std::optional<std::string> PravelDictionaryIntByStringVariable::ConvertToString(const SharedIntByString& dictionary) {
    if (!dictionary) return std::nullopt;
    std::vector<std::string> entries;
    // Entries follow the order of the map: b=1 added before a=-2 gives "b=1,a=-2".
    for (const auto& [key, value] : *dictionary)
        entries.push_back(Format("{0}{1}{2}", key, VALUE_SEPARATOR, value));
    return Strings::Join(KEY_SEPARATOR, entries);
}

SharedIntByString PravelDictionaryIntByStringVariable::ConvertToDictionary(std::string_view text,
                                                                           const SharedIntByString& target) {
    if (text.empty()) return target;
    // Entries go into a new dictionary, so a text that fails halfway leaves the target untouched.
    const auto dictionary = SharedIntByString::Of({});
    for (const std::string& entry : Strings::Split(text, KEY_SEPARATOR)) {
        const std::vector<std::string> parts = Strings::Split(entry, VALUE_SEPARATOR);
        // "a" splits into one part and is refused here, while "a=x" gets past this and fails in
        // Parse.
        if (parts.size() < 2) throw FormatException(Format("The entry '{0}' has no value.", entry));
        if (dictionary->contains(parts[0])) throw FormatException(Format("The key '{0}' stands twice.", parts[0]));
        (*dictionary)[parts[0]] = Parse<int>(parts[1]);
    }
    return dictionary;
}

} // namespace Qorv
