/*
 * Each kind of visual has its own ID type, so a colour ID can't be used to ask for a sprite by
 * mistake. Code that can do without a visual should use TryGet; code that must show something
 * should use Get.
 */
#pragma once
// How a currency is presented: its name, its sounds, and its pictures and colours by visual ID.

#include "framework/data/values/SpriteSheetDefinition.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/visuals/VisualID.h"
#include "framework/utils/collections/SerializableDictionary.h"

namespace Qorv {

class CurrencySkin : public DataAsset {
public:
    static void Describe(TypeBuilder<CurrencySkin>& type);

    // Gives the text as a string of its own, which doesn't follow later changes. Code that needs
    // the localized string itself takes CurrencyTitleLocalizedString, a reference that is valid as
    // long as the skin lives.
    std::string CurrencyTitle() const { return CurrencyTitle_; }
    std::string CurrencyDescription() const { return CurrencyDescription_; }
    const OrmunLocalizedString& CurrencyTitleLocalizedString() const { return CurrencyTitle_; }
    const OrmunLocalizedString& CurrencyDescriptionLocalizedString() const { return CurrencyDescription_; }
    const std::string& IncreasedSound() const { return IncreasedSound_; }
    const std::string& DecreasedSound() const { return DecreasedSound_; }

    // Use the output only if the result is true.
    bool TryGetSprite(const Ref<SpriteVisualID>& id, Ref<Sprite>& sprite) const;
    bool TryGetColor(const Ref<ColorVisualID>& id, Color& color) const;
    bool TryGetSpriteName(const Ref<SpriteNameVisualID>& id, std::string& name) const;
    bool TryGetSpriteSheet(const Ref<SpriteSheetVisualID>& id, Ref<SpriteSheetDefinition>& sheet) const;

    // For an ID that the skin lacks, these warn and give its default.
    Ref<Sprite> GetSprite(const Ref<SpriteVisualID>& id) const;
    Color GetColor(const Ref<ColorVisualID>& id) const;
    std::string GetSpriteName(const Ref<SpriteNameVisualID>& id) const;
    Ref<SpriteSheetDefinition> GetSpriteSheet(const Ref<SpriteSheetVisualID>& id) const;

private:
    void WarnOfDefault(const Ref<ABaseVisualID>& id, std::string_view ifNone, std::string_view ifUnknown) const;

    OrmunLocalizedString CurrencyTitle_;
    OrmunLocalizedString CurrencyDescription_;
    std::string IncreasedSound_;
    std::string DecreasedSound_;
    // Opaque magenta unless the asset sets another colour, so a missing entry is easy to spot on
    // screen.
    Color DefaultColor_{1, 0, 1, 1};
    // Unlike the colour and the sprite name, this has no built-in value: GetSprite can return null
    // if the asset sets no default.
    Ref<Sprite> DefaultSprite_;
    std::string DefaultSpriteName_ = "missing";
    // Null unless the asset sets one, so callers of GetSpriteSheet must expect null too.
    Ref<SpriteSheetDefinition> DefaultSpriteSheet_;
    SerializableDictionary<Ref<ColorVisualID>, Color> Colors_;
    SerializableDictionary<Ref<SpriteVisualID>, Ref<Sprite>> Sprites_;
    SerializableDictionary<Ref<SpriteNameVisualID>, std::string> SpriteNames_;
    SerializableDictionary<Ref<SpriteSheetVisualID>, Ref<SpriteSheetDefinition>> SpriteSheets_;
};

} // namespace Qorv
