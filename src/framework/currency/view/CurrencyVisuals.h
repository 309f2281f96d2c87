#pragma once
// The graphics of a view that take a currency's colours and pictures, written as {"#Icon":
// "visuals/ids/currency-icon"}. One for whose ID the currency has nothing keeps its look.

#include "framework/currency/CurrencyTypes.h"
#include "framework/ui/visuals/AVisualSwitcher.h"
#include "framework/ui/visuals/VisualID.h"

namespace Engine {
class Graphic;
class Image;
} // namespace Engine

namespace Qorv {

using UpdatedGraphicColors = std::vector<VisualSwitcherElement<Graphic, ColorVisualID>>;
using UpdatedImageSprites = std::vector<VisualSwitcherElement<Image, SpriteVisualID>>;

void ApplyCurrencyVisuals(const ABaseCurrencyDefinition& currency, const UpdatedGraphicColors& colors,
                          const UpdatedImageSprites& sprites);

} // namespace Qorv
