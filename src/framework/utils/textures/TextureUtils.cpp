#include "framework/utils/textures/TextureUtils.h"

namespace Qorv::TextureUtils {

Ref<Texture> GetCopy(const Ref<Texture>& texture) {
    return texture ? texture->Copy() : nullptr;
}

Ref<Texture> ToTexture2D(const Ref<RenderTexture>& source, TextureFormat format, bool withMipChain) {
    if (!source) return nullptr;
    const auto copy = New<Texture>(source->Width(), source->Height(), format);
    copy->Wrap(source->Wrap());
    copy->Filter(withMipChain ? TextureFilter::Mipmapped : source->Filter());
    ToTexture2D(source, copy);
    return copy;
}

void ToTexture2D(const Ref<RenderTexture>& source, const Ref<Texture>& destination) {
    if (!source || !destination) return;
    const PixelRect area{0, 0, std::min(source->Width(), destination->Width()),
                         std::min(source->Height(), destination->Height())};
    const auto pixels = source->Bytes();
    std::vector<std::uint8_t> bytes;
    for (int y = 0; y < area.height; ++y) {
        for (int x = 0; x < area.width; ++x) {
            // Alpha comes last, and is all that the smaller format keeps.
            const auto kept = pixels.subspan((y * source->Width() + x) * 4, 4).last(destination->BytesPerPixel());
            bytes.insert(bytes.end(), kept.begin(), kept.end());
        }
    }
    destination->Write(area, bytes);
}

bool IsSubTexture(const Ref<Sprite>& sprite) {
    if (!sprite || !sprite->GetTexture()) return false;
    return sprite->IsPacked() || sprite->TextureRect().Size() != sprite->GetTexture()->Size();
}

} // namespace Qorv::TextureUtils
