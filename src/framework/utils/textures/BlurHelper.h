#pragma once
// A box blur on the processor, for pictures that are blurred once and kept. Its cost doesn't grow with the radius. The
// edges repeat their outermost pixels, and the result is opaque.

#include "engine/Engine.h"
#include "engine/graphics/Texture.h"

namespace Qorv::BlurHelper {

// Blurs the texture itself, both ways in each iteration, and returns it.
Ref<Texture> Blur(const Ref<Texture>& texture, int radius, int iterations);

Ref<Texture> OneDimensialBlur(const Ref<Texture>& source, int radius, bool horizontal, bool disposeSource = false);
void OneDimensialBlur(const Texture& source, Texture& destination, int radius, bool horizontal);

} // namespace Qorv::BlurHelper
