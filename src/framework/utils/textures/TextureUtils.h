#pragma once
// Copies of textures that stay as they are when the original is drawn into again. None gives none.

#include "engine/Engine.h"
#include "engine/graphics/Sprite.h"

namespace Qorv::TextureUtils {

Ref<Texture> GetCopy(const Ref<Texture>& texture);
inline Ref<Texture> Get2DCopy(const Ref<Texture>& texture) {
    return GetCopy(texture);
}

Ref<Texture> ToTexture2D(const Ref<RenderTexture>& source, TextureFormat format, bool withMipChain = false);
// Into the lower left corner, as far as it fits.
void ToTexture2D(const Ref<RenderTexture>& source, const Ref<Texture>& destination);

// Whether the sprite shows only a part of its texture.
bool IsSubTexture(const Ref<Sprite>& sprite);

} // namespace Qorv::TextureUtils
