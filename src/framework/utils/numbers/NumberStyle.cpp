/*
 * Reads the separator from the selected locale's metadata at each call, so nothing here has to be
 * refreshed when the language changes.
 */
#include "framework/utils/numbers/NumberStyle.h"

#include "engine/localization/Localization.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(NumberStyle);

void NumberStyle::Describe(TypeBuilder<NumberStyle>& type) {
    type.Field("ThousandsSeparator", &NumberStyle::ThousandsSeparator_);
}

// Falls back to `usual` without a locale or a style; an empty separator in a style still wins.
std::string NumberStyle::ThousandsSeparator(const std::string& usual) {
    const Ref<Locale> locale = Localization::SelectedLocale();
    const Ref<NumberStyle> style = locale ? locale->GetMetadata<NumberStyle>() : nullptr;
    return style ? style->ThousandsSeparator_ : usual;
}

} // namespace Qorv
