/*
 * Looks up pictures and colours by visual ID, with a dictionary and a default for each kind. The
 * TryGet methods report whether the ID was found and log nothing. The Get methods build on them
 * and, when the lookup fails, log a warning through WarnOfDefault before they return the default.
 */
#include "framework/currency/definitions/CurrencySkin.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(CurrencySkin);
void CurrencySkin::Describe(TypeBuilder<CurrencySkin>& type) {
    type.Base<DataAsset>();
    type.Field("CurrencyTitle", &CurrencySkin::CurrencyTitle_);
    type.Field("CurrencyDescription", &CurrencySkin::CurrencyDescription_);
    type.Field("IncreasedSound", &CurrencySkin::IncreasedSound_);
    type.Field("DecreasedSound", &CurrencySkin::DecreasedSound_);
    type.Field("DefaultColor", &CurrencySkin::DefaultColor_);
    type.Field("DefaultSprite", &CurrencySkin::DefaultSprite_);
    type.Field("DefaultSpriteName", &CurrencySkin::DefaultSpriteName_);
    type.Field("DefaultSpriteSheet", &CurrencySkin::DefaultSpriteSheet_);
    type.Field("Colors", &CurrencySkin::Colors_);
    type.Field("Sprites", &CurrencySkin::Sprites_);
    type.Field("SpriteNames", &CurrencySkin::SpriteNames_);
    type.Field("SpriteSheets", &CurrencySkin::SpriteSheets_);
}

// A null ID is passed on to the dictionary as well. GetSprite relies on getting false for it, to
// reach its own warning for that case.
bool CurrencySkin::TryGetSprite(const Ref<SpriteVisualID>& id, Ref<Sprite>& sprite) const {
    return Sprites_.TryGetValue(id, sprite);
}

bool CurrencySkin::TryGetColor(const Ref<ColorVisualID>& id, Color& color) const {
    return Colors_.TryGetValue(id, color);
}

bool CurrencySkin::TryGetSpriteName(const Ref<SpriteNameVisualID>& id, std::string& name) const {
    return SpriteNames_.TryGetValue(id, name);
}

bool CurrencySkin::TryGetSpriteSheet(const Ref<SpriteSheetVisualID>& id, Ref<SpriteSheetDefinition>& sheet) const {
    return SpriteSheets_.TryGetValue(id, sheet);
}

Ref<Sprite> CurrencySkin::GetSprite(const Ref<SpriteVisualID>& id) const {
    // The result of the lookup decides, not the sprite: if the lookup succeeds, the sprite is
    // returned without a check for null.
    if (Ref<Sprite> sprite; TryGetSprite(id, sprite)) return sprite;
    WarnOfDefault(id, "spriteID is null -", "Sprite is not defined for {0}");
    return DefaultSprite_;
}

Color CurrencySkin::GetColor(const Ref<ColorVisualID>& id) const {
    if (Color color; TryGetColor(id, color)) return color;
    WarnOfDefault(id, "colorID is null -", "Color is not defined for {0} -");
    return DefaultColor_;
}

std::string CurrencySkin::GetSpriteName(const Ref<SpriteNameVisualID>& id) const {
    if (std::string name; TryGetSpriteName(id, name)) return name;
    WarnOfDefault(id, "spriteNameID is null -", "SpriteName is not defined for {0}");
    // This is "missing" unless the asset names another, so the caller gets a name even from a
    // blank skin.
    return DefaultSpriteName_;
}

Ref<SpriteSheetDefinition> CurrencySkin::GetSpriteSheet(const Ref<SpriteSheetVisualID>& id) const {
    if (Ref<SpriteSheetDefinition> sheet; TryGetSpriteSheet(id, sheet)) return sheet;
    WarnOfDefault(id, "spriteSheetID is null -", "SpriteSheet is not defined for {0}");
    return DefaultSpriteSheet_;
}

// Takes the base class of the visual IDs, so that the four Get methods can share it. Without an ID
// there is no name to insert, and ifNone is used as it stands. Otherwise ifUnknown needs a {0} for
// the name: an ID named Icon gives "Sprite is not defined for Icon", and the log line goes on with
// "returning default value".
void CurrencySkin::WarnOfDefault(const Ref<ABaseVisualID>& id, std::string_view ifNone,
                                 std::string_view ifUnknown) const {
    const std::string problem = id ? Format(ifUnknown, id->Name()) : std::string(ifNone);
    Debug::LogWarningFormat(this, "[{0}]({1}) {2} returning default value", TypeName(), Name(), problem);
}

} // namespace Qorv
