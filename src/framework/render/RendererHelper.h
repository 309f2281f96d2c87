#pragma once
// Sets one shader value on one renderer. Its material, which others may share, and its own other values stay.

#include "engine/rendering/Renderer.h"

namespace Qorv::RendererHelper {

inline constexpr const char* DefaultColorPropertyName = "_Color";
inline constexpr const char* DefaultTexPropertyName = "_MainTex";

inline void SetPerRendererColor(Renderer& renderer, Color color, PropertyId property = DefaultColorPropertyName) {
    renderer.Properties().SetColor(property, color);
}

inline void SetPerRendererTexture(Renderer& renderer, Ref<Texture> texture) {
    renderer.Properties().SetTexture(DefaultTexPropertyName, std::move(texture));
}

} // namespace Qorv::RendererHelper
