#pragma once
// A picture in pixels. It lives in main memory, so that it can be read and written without a graphics device; the
// device fetches what has changed before it draws. Pixel (0, 0) and the coordinates (0, 0) are the lower left corner.

#include "engine/assets/DataAsset.h"
#include "engine/graphics/PixelRect.h"
#include "engine/math/Color.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Engine {

enum class TextureFormat {
    Rgba8,  // Four bytes a pixel, the colour premultiplied by alpha.
    Alpha8, // One byte a pixel, which a shader reads in all four channels: white of that opacity.
};

enum class TextureFilter {
    Nearest,
    Linear,
    Mipmapped, // Linear, and smooth when drawn much smaller. Its sides are multiples of Texture::MipmapBlock.
};

enum class TextureWrap { Clamp, Repeat };

class Texture : public DataAsset {
public:
    static void Describe(TypeBuilder<Texture>& type);

    static constexpr int MipmapLevels = 2;
    static constexpr int MipmapBlock = 1 << MipmapLevels;

    // Transparent all over.
    explicit Texture(int width = 1, int height = 1, TextureFormat format = TextureFormat::Rgba8);
    ~Texture() override;

    // Reads the content of a PNG or JPEG file; none if it is neither, cut off or too large.
    static Ref<Texture> Decode(std::span<const std::uint8_t> file);

    int Width() const { return width_; }
    int Height() const { return height_; }
    Vector2 Size() const { return {static_cast<float>(width_), static_cast<float>(height_)}; }
    PixelRect Area() const { return {0, 0, width_, height_}; }
    // The rows from the lowest on that are ever looked at. The others take no memory and are never sent to the device.
    virtual PixelRect UsedArea() const { return Area(); }
    TextureFormat GetFormat() const { return format_; }
    int BytesPerPixel() const { return format_ == TextureFormat::Rgba8 ? 4 : 1; }

    TextureFilter Filter() const { return filter_; }
    void Filter(TextureFilter value);
    TextureWrap Wrap() const { return wrap_; }
    void Wrap(TextureWrap value);

    // Replaces an area with bytes in the texture's format, row by row from the area's y on.
    void Write(PixelRect area, std::span<const std::uint8_t> bytes);
    // Takes the bytes over, where they are all of the texture's.
    void Write(PixelRect area, std::vector<std::uint8_t>&& bytes);
    // All used rows, the lowest first.
    virtual std::span<const std::uint8_t> Bytes() const;

    // Single pixels with straight alpha. Coordinates outside the texture read its edge.
    Color GetPixel(int x, int y) const;
    void SetPixel(int x, int y, Color color);

    // A plain texture with the same pixels, filter and wrap. This is how a render texture's picture is kept.
    Ref<Texture> Copy() const;
    void SavePng(const std::string& path) const;

protected:
    std::span<std::uint8_t> Storage() const;

private:
    friend class GraphicsDevice;

    std::size_t OffsetOf(int x, int y) const;
    void MarkChanged(PixelRect area);

    int width_, height_;
    TextureFormat format_;
    TextureFilter filter_ = TextureFilter::Linear;
    TextureWrap wrap_ = TextureWrap::Clamp;
    mutable std::vector<std::uint8_t> bytes_; // Made at the first use.
    mutable std::vector<PixelRect> changes_;  // What the device has not fetched yet.
    mutable bool samplingChanged_ = true;
};

// A texture that cameras and blits draw into. Without a graphics device it stays transparent.
class RenderTexture : public Texture {
public:
    static void Describe(TypeBuilder<RenderTexture>& type);

    explicit RenderTexture(int width = 256, int height = 256);

    // Fetches the picture from the device, which is slow: to look at many pixels, take a Copy.
    std::span<const std::uint8_t> Bytes() const override;
    // Gives the device's memory back before the last reference goes. The picture is lost.
    void Release();
};

} // namespace Engine
