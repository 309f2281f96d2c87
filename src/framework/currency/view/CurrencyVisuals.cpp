/*
 * Gives each listed graphic and image of a view the colour or sprite that the currency's skin
 * holds under its visual ID.
 */
#include "framework/currency/view/CurrencyVisuals.h"

#include "engine/canvas/Image.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/currency/definitions/CurrencySkin.h"

namespace Qorv {

void ApplyCurrencyVisuals(const ABaseCurrencyDefinition& currency, const UpdatedGraphicColors& colors,
                          const UpdatedImageSprites& sprites) {
    const CurrencySkin& skin = currency.CurrencySkin();
    // The TryGet call comes last in the condition, so the skin isn't asked for disabled or
    // unassigned entries.
    for (const auto& [graphic, id, isEnabled] : colors)
        if (Color color; isEnabled && graphic && skin.TryGetColor(id, color)) graphic->SetColor(color);
    for (const auto& [image, id, isEnabled] : sprites)
        if (Ref<Sprite> sprite; isEnabled && image && skin.TryGetSprite(id, sprite)) image->SetSprite(sprite);
}

} // namespace Qorv
