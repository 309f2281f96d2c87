/*
 * Turns the address that a look holds for a display into the shared web picture of that address,
 * without starting its download.
 */
#include "framework/web/fetch/DynamicSpriteVisuals.h"

#include "engine/reflection/Describe.h"
#include "framework/web/fetch/WebAssetManager.h"

namespace Qorv {

REGISTER_TYPE(DynamicSpriteVisualID);
REGISTER_TYPE_AS("DynamicSpriteVisualPreset", DynamicSpriteVisualPreset);
REGISTER_TYPE(DynamicSpriteVisualSwitcher);

void DynamicSpriteVisualSwitcher::ApplyValue(DynamicSpriteDisplay& target, const Any& value) {
    // A value that is not a text leaves the display as it was.
    if (const std::optional<std::string> url = value.TryGet<std::string>())
        target.SetDynamicSprite(AGame::Service<WebAssetManager>()->GetWebSprite(*url, /*loadInstantly=*/false));
}

} // namespace Qorv
