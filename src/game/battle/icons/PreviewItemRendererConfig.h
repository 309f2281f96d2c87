#pragma once
// Turns objects into sprites. Each request gets a renderer of its own, beside those of the same frame.

#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {
class PromiseDynamicSpriteAsset;
}

namespace Entities {

class PreviewItemRenderer;

class PreviewItemRendererConfig : public EnhancedOstrel {
public:
    static void Describe(TypeBuilder<PreviewItemRendererConfig>& type);

    // Takes the object over. The sprite arrives at the end of the frame.
    Ref<PromiseDynamicSpriteAsset> CreateSprite(SceneObject& instance);
    static Vector3 GetPositionForIndex(std::size_t index) { return {static_cast<float>(index) * 10, -500, -500}; }

protected:
    void PlayModeStarted() override { activePreviews_.clear(); }

private:
    Ref<PreviewItemRenderer> GetItemRenderer();
    void DisposePreview(const Ref<PreviewItemRenderer>& preview);

    Ref<PreviewItemRenderer> PreviewItemRenderer_;
    std::vector<Ref<PreviewItemRenderer>> activePreviews_;
};

} // namespace Entities
