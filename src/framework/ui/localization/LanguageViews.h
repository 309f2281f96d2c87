#pragma once
// A language's own name with its flag: that of the selected language, of a given one, and on a button that selects it.

#include "engine/Engine.h"
#include "engine/localization/Locale.h"
#include "engine/localization/LocalizedString.h"

namespace Engine {
class Button;
class Image;
class Text;
} // namespace Engine

namespace Qorv {

class AToggleableBehaviour;
class LocalizedFontDefinition;

class ALanguageView : public Component {
public:
    static void Describe(TypeBuilder<ALanguageView>& type);

protected:
    void Show(const Ref<Locale>& locale);

    Ref<Text> LabelText_;
    Ref<Image> FlagImage_; // Subclasses give it its name in the assets.

private:
    Task<> LoadFlag(Ref<Locale> locale);

    Ref<AToggleableBehaviour> FlagImageLoadedToggle_; // On while a flag is shown.
    LocalizedSprite FlagSpriteLocalizedAsset_{"LocalizedAssets", "Flag"};
};

class CurrentLanguageDisplay : public ALanguageView {
public:
    static void Describe(TypeBuilder<CurrentLanguageDisplay>& type);

protected:
    void OnCreate() override;

private:
    void OnLocaleChanged(Ref<Locale> locale) { Show(locale); }
};

// Without a definition it stays as it was authored.
class LanguageDisplay : public ALanguageView {
public:
    static void Describe(TypeBuilder<LanguageDisplay>& type);

    const Ref<Locale>& LanguageDefinition() const { return LanguageDefinition_; }
    virtual void SetDefinition(const Ref<Locale>& definition);

protected:
    void OnCreate() override { RefreshVisual(); }
    void RefreshVisual();

private:
    Ref<Locale> LanguageDefinition_;
    Ref<LocalizedFontDefinition> Font_; // So that every name is drawn in a font that has its script.
};

class LanguageButton : public LanguageDisplay {
public:
    static void Describe(TypeBuilder<LanguageButton>& type);

protected:
    void OnCreate() override;

private:
    void OnLocaleChanged(Ref<Locale> selected);
    void ApplyLanguage();

    Ref<AToggleableBehaviour> SelectedToggle_;
};

} // namespace Qorv
