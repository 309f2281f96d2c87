/*
 * Keeps a texture's pixels in one block of rows, the lowest first, and notes which areas have
 * changed. Both Write overloads and SetPixel end in MarkChanged, while Filter and Wrap set a flag
 * of their own. The block is made and fitted to the used rows by Storage, which const readers call
 * as well. A render texture differs in its Bytes, which first have the device copy its picture
 * into that block.
 */
#include "engine/graphics/Texture.h"

#include "engine/base/Exceptions.h"
#include "engine/device/Files.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/reflection/Describe.h"

#include <algorithm>
#include <cstring>

namespace Engine {

REGISTER_ENUM(TextureFilter, Nearest, Linear, Mipmapped);
REGISTER_ENUM(TextureWrap, Clamp, Repeat);

REGISTER_TYPE(Texture);
void Texture::Describe(TypeBuilder<Texture>& type) {
    type.Base<DataAsset>();
    type.Field("width", &Texture::width_);
    type.Field("height", &Texture::height_);
    type.Field("filter", &Texture::filter_);
    type.Field("wrap", &Texture::wrap_);
}

// Sides below 1 become 1, so that the clamping in GetPixel has a valid range. No pixel memory is
// taken yet.
Texture::Texture(int width, int height, TextureFormat format)
    : width_(std::max(width, 1)), height_(std::max(height, 1)), format_(format) {}

Texture::~Texture() {
    if (GraphicsDevice* device = GraphicsDevice::Current()) device->Forget(*this);
}

Ref<Texture> Texture::Decode(std::span<const std::uint8_t> file) {
    std::optional<Bitmap> bitmap = Bitmap::FromPngOrJpeg(file);
    if (!bitmap) return nullptr;
    const Ref<Texture> texture = New<Texture>(bitmap->width, bitmap->height);
    // The bytes are moved, so the overload that takes a vector over can adopt them without a copy.
    texture->Write(texture->Area(), std::move(bitmap->bytes));
    return texture;
}

void Texture::Filter(TextureFilter value) {
    filter_ = value;
    samplingChanged_ = true;
}

void Texture::Wrap(TextureWrap value) {
    wrap_ = value;
    samplingChanged_ = true;
}

void Texture::Write(PixelRect area, std::span<const std::uint8_t> bytes) {
    // An empty area returns before the check, so it may lie anywhere.
    if (area.IsEmpty()) return;
    const std::size_t rowBytes = std::size_t(area.width) * BytesPerPixel();
    if (area.Intersection(UsedArea()) != area || bytes.size() < rowBytes * area.height)
        throw ArgumentOutOfRangeException("The pixels don't fit the area, or the area doesn't fit the texture.");
    std::uint8_t* storage = Storage().data();
    // The source rows are packed, the texture's are a full width apart. For a 2 x 2 area at (3, 1)
    // in an Rgba8 texture 8 wide, 8 bytes each go to the offsets 44 and 76.
    for (int row = 0; row < area.height; ++row)
        std::memcpy(storage + OffsetOf(area.x, area.y + row), &bytes[row * rowBytes], rowBytes);
    MarkChanged(area);
}

void Texture::Write(PixelRect area, std::vector<std::uint8_t>&& bytes) {
    // Anything but a complete picture is copied instead. The explicit span selects the other
    // overload; the vector would come back here.
    if (area != Area() || bytes.size() != OffsetOf(0, height_)) return Write(area, std::span(bytes));
    // Spans that Bytes gave out before point into the old memory and end here.
    bytes_ = std::move(bytes);
    MarkChanged(area);
}

std::span<const std::uint8_t> Texture::Bytes() const {
    return Storage();
}

Color Texture::GetPixel(int x, int y) const {
    // Rows above the used ones have no storage, so y stops at the highest used row.
    const int top = UsedArea().height - 1;
    const std::uint8_t* pixel = &Bytes()[OffsetOf(std::clamp(x, 0, width_ - 1), std::clamp(y, 0, top))];
    if (format_ == TextureFormat::Alpha8) return Color32(255, 255, 255, pixel[0]);
    return Unpremultiplied({pixel[0], pixel[1], pixel[2], pixel[3]});
}

void Texture::SetPixel(int x, int y, Color color) {
    const Color32 pixel = Premultiplied(color);
    const std::uint8_t bytes[] = {pixel.r, pixel.g, pixel.b, pixel.a};
    // The last byte is alpha, which is all that Alpha8 stores; Rgba8 takes all four. Unlike
    // GetPixel, this throws outside the texture.
    Write({x, y, 1, 1}, std::span(bytes).last(BytesPerPixel()));
}

Ref<Texture> Texture::Copy() const {
    const Ref<Texture> copy = New<Texture>(width_, height_, format_);
    copy->filter_ = filter_;
    copy->wrap_ = wrap_;
    // The copy has storage for its full height, so rows that are unused here are transparent
    // there.
    copy->Write(UsedArea(), Bytes());
    return copy;
}

void Texture::SavePng(const std::string& path) const {
    if (format_ != TextureFormat::Rgba8) throw NotSupportedException("Only a texture with colours can be saved.");
    const std::span<const std::uint8_t> bytes = Bytes();
    Files::Write(path, Bitmap{width_, UsedArea().height, {bytes.begin(), bytes.end()}}.ToPng());
}

std::span<std::uint8_t> Texture::Storage() const {
    bytes_.reserve(OffsetOf(0, height_)); // Costs nothing until it is touched, and more rows then move none.
    // Rows that are added start as zeros, which is transparent.
    bytes_.resize(OffsetOf(0, UsedArea().height));
    return bytes_;
}

std::size_t Texture::OffsetOf(int x, int y) const {
    // Widened before the multiplication, so that a large texture doesn't overflow an int. With x =
    // 0 it is also the size of y rows.
    return (std::size_t(y) * width_ + x) * BytesPerPixel();
}

void Texture::MarkChanged(PixelRect area) {
    constexpr std::size_t MostSeparateChanges = 128;
    // The list holds either the whole area alone or up to 128 smaller ones. A 129th replaces them
    // all with the whole, and from then on there is nothing to add.
    if (!changes_.empty() && changes_.front() == Area()) return;
    if (area == Area() || changes_.size() == MostSeparateChanges)
        changes_ = {Area()};
    else
        changes_.push_back(area);
}

REGISTER_TYPE(RenderTexture);
void RenderTexture::Describe(TypeBuilder<RenderTexture>& type) {
    type.Base<Texture>();
}

RenderTexture::RenderTexture(int width, int height) : Texture(width, height) {}

std::span<const std::uint8_t> RenderTexture::Bytes() const {
    // MarkChanged is not called, since these pixels come from the device. Without a device the
    // stored bytes are returned as they are.
    if (GraphicsDevice* device = GraphicsDevice::Current()) device->ReadPixels(*this, Storage());
    return Storage();
}

void RenderTexture::Release() {
    // The object and its bytes in main memory remain, and the destructor calls Forget once more.
    if (GraphicsDevice* device = GraphicsDevice::Current()) device->Forget(*this);
}

} // namespace Engine
