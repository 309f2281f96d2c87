/*
 * Picks a font preset for a language and puts it on a text. GetLanguageFontPreset searches the
 * overrides in their order and falls back to the default, and the caller passes the text to
 * ApplyTo on the result. Presets and overrides are filled from data.
 */
#include "framework/ui/localization/LocalizedFontDefinition.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(LocalizedFontDefinition);

void FontPreset::Describe(TypeBuilder<FontPreset>& type) {
    type.Field("Font", &FontPreset::Font_);
    type.Field("Material", &FontPreset::Material_);
}

void FontPreset::ApplyTo(Text& text) const {
    // Both are handed over even when the preset leaves one empty.
    text.SetFont(Font_);
    text.SetMaterial(Material_);
}

void LocalizedFontDefinition::LanguageOverridePreset::Describe(TypeBuilder<LanguageOverridePreset>& type) {
    type.Field("Languages", &LanguageOverridePreset::languages);
    type.Field("Preset", &LanguageOverridePreset::preset);
}

void LocalizedFontDefinition::Describe(TypeBuilder<LocalizedFontDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("DefaultPreset", &LocalizedFontDefinition::DefaultPreset_);
    type.Field("LanguageOverrides", &LocalizedFontDefinition::LanguageOverrides_);
}

const FontPreset& LocalizedFontDefinition::GetLanguageFontPreset(const std::string& languageID) const {
    const auto found = std::ranges::find_if(LanguageOverrides_, [&](const LanguageOverridePreset& entry) {
        // Compares exactly, including case: "german" does not find "German".
        return std::ranges::count(entry.languages, languageID) > 0;
    });
    // The result refers into this asset and is no copy, so it must not outlive it.
    return found != LanguageOverrides_.end() ? found->preset : DefaultPreset_;
}

bool LocalizedFontDefinition::IsMatching(const Ref<Font>& font, const Ref<Material>& material) const {
    // Both must match; the overrides play no part.
    return DefaultPreset_.Font() == font && DefaultPreset_.Material() == material;
}

} // namespace Qorv
