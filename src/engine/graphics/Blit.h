#pragma once
// Work on whole textures. Without a graphics device nothing happens.

#include "engine/graphics/Material.h"

namespace Engine {

void Clear(const RenderTexture& target, Color color);

// Replaces the target's picture with the source's, stretched to fit. A material with several passes reads `pass` from
// its "_Pass"; 0 is a plain copy.
void Blit(const Texture& source, const RenderTexture& target, const Material* material = nullptr, int pass = 0);

enum class BlurKernelSize { Small, Medium, Big };

struct BlurSettings {
    int iterations = 2;
    BlurKernelSize kernelSize = BlurKernelSize::Medium;
    float radiusStep = 1; // Each iteration reaches so much farther than the one before.
};

// Blurs in place with a material of the shader "Blur". It is meant for a picture of a quarter of the screen's size,
// which looks the same and costs a sixteenth. With the keyword "GAMMA_CORRECTION" light spreads as it does in a lens.
void Blur(const RenderTexture& picture, Material& material, const BlurSettings& settings = {});

} // namespace Engine
