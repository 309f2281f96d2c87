/*
 * Builds localized strings with a fallback and binds them to their names in assets and saves.
 * ToString passes the string and its fallback to GetSafeLocalizedString, which settles what is
 * read. A fallback that is set but empty differs from one that is unset: the first reads as no
 * text, the second as "Undefined Term".
 */
#include "framework/ui/localization/OrmunLocalizedString.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/localization/LocalizedStringExtensions.h"

namespace Qorv {

REGISTER_TYPE(OrmunLocalizedString);
void OrmunLocalizedString::Describe(TypeBuilder<OrmunLocalizedString>& type) {
    type.Base<LocalizedString>();
    // An unset fallback is left out of a save, so that a plain string is saved with its "Term"
    // alone.
    type.Field("fallbackValue", &OrmunLocalizedString::fallbackValue_).Saved("Fallback").OmitDefault();
    // The two overloads of Term serve as getter and setter. A null in a save reaches SetTerm as an
    // empty term.
    type.Saved("Term", &OrmunLocalizedString::Term, &OrmunLocalizedString::Term);
}

const OrmunLocalizedString& OrmunLocalizedString::UNDEFINED() {
    // Made on the first call, so it doesn't depend on the order in which the statics of other
    // files are set up.
    static const OrmunLocalizedString undefined("Invalid", std::string(UNDEFINED_TERM));
    return undefined;
}

const OrmunLocalizedString& OrmunLocalizedString::EMPTY() {
    static const OrmunLocalizedString empty = WithFallback("");
    return empty;
}

OrmunLocalizedString OrmunLocalizedString::WithFallback(std::string fallback) {
    OrmunLocalizedString string;
    string.fallbackValue_ = std::move(fallback);
    return string;
}

std::string OrmunLocalizedString::ToString() const {
    return LocalizedStringExtensions::GetSafeLocalizedString(*this, fallbackValue_);
}

REGISTER_TYPE(ColoredOrmunLocalizedString);
void ColoredOrmunLocalizedString::Describe(TypeBuilder<ColoredOrmunLocalizedString>& type) {
    type.Base<OrmunLocalizedString>();
    type.Field("UseColor", &ColoredOrmunLocalizedString::UseColor_);
    type.Field("Color", &ColoredOrmunLocalizedString::Color_);
    type.Field("UseSecondaryColor", &ColoredOrmunLocalizedString::UseSecondaryColor_);
    type.Field("SecondaryColor", &ColoredOrmunLocalizedString::SecondaryColor_);
}

ColoredOrmunLocalizedString::ColoredOrmunLocalizedString(bool useColor, Engine::Color color, bool useSecondaryColor,
                                                         Engine::Color secondaryColor)
    : UseColor_(useColor), Color_(color), UseSecondaryColor_(useSecondaryColor), SecondaryColor_(secondaryColor) {}

void ConditionalLocalizedString::Describe(TypeBuilder<ConditionalLocalizedString>& type) {
    // This flag decides which of the two values is read. Both are saved in either case, so a
    // localized one also writes its unused "Value".
    type.Field("Localize", &ConditionalLocalizedString::Localize_).Saved("Loc");
    type.Field("Value", &ConditionalLocalizedString::Value_).Saved();
    type.Field("LocalizedValue", &ConditionalLocalizedString::LocalizedValue_).Saved("LocValue");
}

} // namespace Qorv
