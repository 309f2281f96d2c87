/*
 * Shows a language's name and flag, and lets a click select it. Show writes the name at once and
 * starts LoadFlag, which fills the image when the sprite arrives. CurrentLanguageDisplay feeds it
 * the selected locale, while LanguageDisplay and LanguageButton feed it their own definition. A
 * click only changes the selected locale; the change event then updates the views that listen.
 */
#include "framework/ui/localization/LanguageViews.h"

#include "engine/canvas/Image.h"
#include "engine/localization/Localization.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/ui/localization/LocalizedFontDefinition.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ALanguageView);
REGISTER_TYPE(CurrentLanguageDisplay);
REGISTER_TYPE(LanguageDisplay);
REGISTER_TYPE(LanguageButton);

void ALanguageView::Describe(TypeBuilder<ALanguageView>& type) {
    type.Base<Component>();
    type.Field("LabelText", &ALanguageView::LabelText_);
    type.Field("FlagImageLoadedToggle", &ALanguageView::FlagImageLoadedToggle_);
    type.Field("FlagSpriteLocalizedAsset", &ALanguageView::FlagSpriteLocalizedAsset_);
}

void ALanguageView::Show(const Ref<Locale>& locale) {
    if (LabelText_) LabelText_->Content(locale->NativeName());
    if (FlagImage_) LoadFlag(locale).Forget();
}

Task<> ALanguageView::LoadFlag(Ref<Locale> locale) {
    if (FlagImageLoadedToggle_) FlagImageLoadedToggle_->State(false);
    // Makes the asset load the flag of the shown language and not that of the selected one.
    FlagSpriteLocalizedAsset_.LocaleOverride(locale);
    const Ref<Sprite> flag = co_await FlagSpriteLocalizedAsset_.LoadAsync();
    // The component or its image may be gone after the wait; the toggle then stays off.
    if (IsDestroyed() || !FlagImage_) co_return;
    FlagImage_->SetSprite(flag);
    if (FlagImageLoadedToggle_) FlagImageLoadedToggle_->State(true);
}

void CurrentLanguageDisplay::Describe(TypeBuilder<CurrentLanguageDisplay>& type) {
    type.Base<ALanguageView>();
    type.Field("FlagImage", &CurrentLanguageDisplay::FlagImage_);
}

void CurrentLanguageDisplay::OnCreate() {
    Show(Localization::SelectedLocale());
    Localization::SelectedLocaleChanged().Add(Bind<&CurrentLanguageDisplay::OnLocaleChanged>(this));
}

void LanguageDisplay::Describe(TypeBuilder<LanguageDisplay>& type) {
    type.Base<ALanguageView>();
    type.Field("LanguageDefinition", &LanguageDisplay::LanguageDefinition_);
    type.Field("FlagIcon", &LanguageDisplay::FlagImage_);
    type.Field("Font", &LanguageDisplay::Font_);
}

void LanguageDisplay::SetDefinition(const Ref<Locale>& definition) {
    LanguageDefinition_ = definition;
    RefreshVisual();
}

void LanguageDisplay::RefreshVisual() {
    if (!LanguageDefinition_) return;
    Show(LanguageDefinition_);
    // The font follows the language that is shown, not the selected one.
    if (LabelText_ && Font_) Font_->GetLanguageFontPreset(LanguageDefinition_->EnglishName()).ApplyTo(*LabelText_);
}

void LanguageButton::Describe(TypeBuilder<LanguageButton>& type) {
    type.Base<LanguageDisplay>();
    // OnCreate uses the Button without checking for null.
    type.Requires<Button>();
    type.Field("SelectedToggle", &LanguageButton::SelectedToggle_);
}

void LanguageButton::OnCreate() {
    // Sets the first state by hand, because the event reports only later changes. This also
    // refreshes the visual, so the base's OnCreate needs no call.
    OnLocaleChanged(Localization::SelectedLocale());
    Localization::SelectedLocaleChanged().Add(Bind<&LanguageButton::OnLocaleChanged>(this));
    GetComponent<Button>()->OnClick().Add(Bind<&LanguageButton::ApplyLanguage>(this));
}

void LanguageButton::OnLocaleChanged(Ref<Locale> selected) {
    if (SelectedToggle_) SelectedToggle_->State(selected == LanguageDefinition());
    RefreshVisual();
}

void LanguageButton::ApplyLanguage() {
    // The toggle is not set here: the change event reaches the other buttons too, so the one
    // selected before goes off as this one goes on.
    if (LanguageDefinition()) Localization::SelectedLocale(LanguageDefinition());
}

} // namespace Qorv
