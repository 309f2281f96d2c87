#pragma once
// Which font a kind of text has in which language. Languages go by their English names.

#include "engine/Engine.h"

namespace Engine {
class Font;
class Material;
class Text;
} // namespace Engine

namespace Qorv {

class FontPreset {
public:
    static void Describe(TypeBuilder<FontPreset>& type);

    const Ref<Engine::Font>& Font() const { return Font_; }
    const Ref<Engine::Material>& Material() const { return Material_; }

    void ApplyTo(Text& text) const;

private:
    Ref<Engine::Font> Font_;
    Ref<Engine::Material> Material_;
};

class LocalizedFontDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<LocalizedFontDefinition>& type);

    // The first override that lists the language, or else the default.
    const FontPreset& GetLanguageFontPreset(const std::string& languageID) const;
    // Whether a text that looks like this has the default preset.
    bool IsMatching(const Ref<Font>& font, const Ref<Material>& material) const;

private:
    struct LanguageOverridePreset {
        static void Describe(TypeBuilder<LanguageOverridePreset>& type);

        std::vector<std::string> languages;
        FontPreset preset;
    };

    FontPreset DefaultPreset_;
    std::vector<LanguageOverridePreset> LanguageOverrides_;
};

} // namespace Qorv
