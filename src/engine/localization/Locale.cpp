/*
 * Matches language codes against the game's locales and offers two sources for the first choice:
 * the code stored in the preferences and the language of the device. Both selectors go through
 * FindLocale, whose null result passes the choice on.
 */
#include "engine/localization/Locale.h"

#include "engine/base/Strings.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

constexpr const char* RememberedKey = "SelectedLocale";

// Without a hyphen, find gives npos and the whole code is the language.
std::string_view LanguageOf(std::string_view code) {
    return code.substr(0, code.find('-'));
}

} // namespace

REGISTER_TYPE(Locale);
void Locale::Describe(TypeBuilder<Locale>& type) {
    type.Base<DataAsset>();
    type.Field("code", &Locale::code_);
    type.Field("englishName", &Locale::englishName_);
    type.Field("nativeName", &Locale::nativeName_);
    type.Field("rightToLeft", &Locale::isRightToLeft_);
    type.Field("metadata", &Locale::metadata_);
}

Ref<Locale> FindLocale(LocaleList locales, std::string_view code) {
    // "de_AT.UTF-8" is cut at the dot and becomes "de-AT".
    const std::string wanted = Strings::Replace(code.substr(0, code.find_first_of(".@")), "_", "-");
    for (const Ref<Locale>& locale : locales)
        if (Strings::EqualsIgnoreCase(locale->Code(), wanted)) return locale;
    // A second pass, so that an exact match late in the list beats an earlier one that shares only
    // the language. Here "de-AT" finds "de", and the first in the list wins.
    for (const Ref<Locale>& locale : locales)
        if (Strings::EqualsIgnoreCase(LanguageOf(locale->Code()), LanguageOf(wanted))) return locale;
    return nullptr;
}

REGISTER_TYPE(RememberedLocaleSelector);
void RememberedLocaleSelector::Describe(TypeBuilder<RememberedLocaleSelector>& type) {
    type.Implements<IStartupLocaleSelector>();
}

void RememberedLocaleSelector::Remember(const Locale& locale) {
    // Stores the code, which FindLocale looks up again among the locales available at the next
    // start.
    Preferences::SetString(RememberedKey, locale.Code());
}

Ref<Locale> RememberedLocaleSelector::GetStartupLocale(LocaleList available) {
    return FindLocale(available, Preferences::GetString(RememberedKey));
}

REGISTER_TYPE(SystemLocaleSelector);
void SystemLocaleSelector::Describe(TypeBuilder<SystemLocaleSelector>& type) {
    type.Implements<IStartupLocaleSelector>();
}

Ref<Locale> SystemLocaleSelector::GetStartupLocale(LocaleList available) {
    return FindLocale(available, DeviceFacts::Language());
}

} // namespace Engine
