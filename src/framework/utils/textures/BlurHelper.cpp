#include "framework/utils/textures/BlurHelper.h"

namespace Qorv::BlurHelper {
namespace {

// A row or a column. The texture itself repeats its edge for what lies beyond.
void BlurLine(const Texture& source, Texture& destination, int line, int radius, bool horizontal) {
    const auto read = [&](int along) {
        return horizontal ? source.GetPixel(along, line) : source.GetPixel(line, along);
    };
    Color sum;
    for (int along = -radius; along <= radius; ++along)
        sum = sum + read(along);
    for (int along = 0; along < (horizontal ? source.Width() : source.Height()); ++along) {
        const Color mean = (sum * (1.0f / static_cast<float>(2 * radius + 1))).WithAlpha(1);
        destination.SetPixel(horizontal ? along : line, horizontal ? line : along, mean);
        sum = sum - read(along - radius) + read(along + radius + 1);
    }
}

} // namespace

Ref<Texture> Blur(const Ref<Texture>& texture, int radius, int iterations) {
    for (int iteration = 0; iteration < iterations; ++iteration)
        OneDimensialBlur(*OneDimensialBlur(texture, radius, true), *texture, radius, false);
    return texture;
}

Ref<Texture> OneDimensialBlur(const Ref<Texture>& source, int radius, bool horizontal, bool disposeSource) {
    const auto blurred = New<Texture>(source->Width(), source->Height(), source->GetFormat());
    OneDimensialBlur(*source, *blurred, radius, horizontal);
    if (disposeSource) Destroy(source);
    return blurred;
}

void OneDimensialBlur(const Texture& source, Texture& destination, int radius, bool horizontal) {
    for (int line = 0; line < (horizontal ? source.Height() : source.Width()); ++line)
        BlurLine(source, destination, line, radius, horizontal);
}

} // namespace Qorv::BlurHelper
