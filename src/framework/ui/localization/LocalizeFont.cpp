/*
 * Applies the font preset of the selected locale once on creation and again when the language
 * changes.
 */
#include "framework/ui/localization/LocalizeFont.h"

#include "engine/localization/Localization.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Qorv {

REGISTER_TYPE(LocalizeFont);

void LocalizeFont::Describe(TypeBuilder<LocalizeFont>& type) {
    type.Base<Component>();
    type.Requires<Text>();
    type.ExecutionOrder(-200); // Whoever measures the text then has its real font.
    type.Field("Definition", &LocalizeFont::Definition_);
}

void LocalizeFont::OnCreate() {
    Refresh();
    Localization::SelectedLocaleChanged().Add(Bind<&LocalizeFont::OnLocaleChanged>(this));
}

void LocalizeFont::Refresh() {
    // While disabled, the text keeps the font it had, even as the language changes.
    if (!Definition_ || !Enabled()) return;
    Definition_->GetLanguageFontPreset(Localization::SelectedLocale()->EnglishName()).ApplyTo(*GetComponent<Text>());
}

} // namespace Qorv
