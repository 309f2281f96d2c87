/*
 * Manages a row of temporary renderers, one for each sprite requested. CreateSprite sets one up,
 * starts its picture and wraps the promise for the caller; when the promise settles,
 * DisposePreview removes the renderer and closes the gap in the row.
 */
#include "game/battle/icons/PreviewItemRendererConfig.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/sprites/DynamicSprites.h"
#include "game/battle/icons/PreviewItemRenderer.h"

namespace Entities {

REGISTER_TYPE(PreviewItemRendererConfig);
void PreviewItemRendererConfig::Describe(TypeBuilder<PreviewItemRendererConfig>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("PreviewItemRenderer", &PreviewItemRendererConfig::PreviewItemRenderer_);
}

Ref<PromiseDynamicSpriteAsset> PreviewItemRendererConfig::CreateSprite(SceneObject& instance) {
    const Ref<PreviewItemRenderer> preview = GetItemRenderer();
    const auto promise = preview->CreateSprite(instance);
    promise->Finally(Bind(this, [preview](PreviewItemRendererConfig& config) { config.DisposePreview(preview); }));
    return New<PromiseDynamicSpriteAsset>(promise);
}

Ref<PreviewItemRenderer> PreviewItemRendererConfig::GetItemRenderer() {
    // The index is the count before this one is added, so the first stands at x = 0 and the second
    // at x = 10, out of each other's pictures.
    const auto preview =
        Instantiate(PreviewItemRenderer_, GetPositionForIndex(activePreviews_.size()), Quaternion::Identity());
    // Otherwise a change of screen in this frame would leave the icon blank for good.
    Scene::KeepAcrossLoads(preview->GetObject());
    return activePreviews_.emplace_back(preview);
}

void PreviewItemRendererConfig::DisposePreview(const Ref<PreviewItemRenderer>& preview) {
    // The next one takes its place, so it must be out of sight at once.
    preview->GetObject().SetActive(false);
    Destroy(Ref(&preview->GetObject()));
    // Also drops entries whose objects are gone already, which the loop below couldn't move.
    std::erase_if(activePreviews_, [&](const auto& active) { return !active || active == preview; });
    // Positions follow from the count, so gaps must close. If the first of three left the others
    // at 10 and 20, the next would get index 2 and land on 20 as well.
    for (std::size_t index = 0; index < activePreviews_.size(); ++index)
        activePreviews_[index]->GetTransform().Position(GetPositionForIndex(index));
}

} // namespace Entities
