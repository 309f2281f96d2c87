/*
 * Turns picture files into bitmaps and back, and scales, pads and measures the pixels between. The
 * decoders all end in FromSurface, which premultiplies the colours and flips the rows, because SDL
 * puts the top row first and a Bitmap the lowest; ToPng undoes both. A picture that can't be
 * decoded gives nullopt, whereas a PNG that can't be written throws.
 */
#include "engine/graphics/Bitmap.h"

#include "engine/base/Exceptions.h"
#include "engine/graphics/PictureFile.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <memory>

namespace Engine {
namespace {

constexpr int PixelBytes = 4;

using Surface = std::unique_ptr<SDL_Surface, decltype([](SDL_Surface* surface) { SDL_FreeSurface(surface); })>;
using Stream = std::unique_ptr<SDL_RWops, decltype([](SDL_RWops* stream) { SDL_RWclose(stream); })>;

// The surface only borrows the pixels, which must outlive it and aren't freed with it. A rowWidth
// larger than the width lets it cover a part of wider rows. The cast is there because SDL takes no
// const pointer, even for a surface that is only read.
Surface SurfaceOver(const std::uint8_t* pixels, int width, int height, int rowWidth) {
    return Surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels), width, height, 32,
                                                      rowWidth * PixelBytes, SDL_PIXELFORMAT_RGBA32));
}

std::optional<Bitmap> FromSurface(Surface loaded) {
    if (!loaded) return std::nullopt;
    // Drawings come in this format already, and fresh memory is the larger part of what a big one costs.
    const bool fits = loaded->format->format == SDL_PIXELFORMAT_RGBA32 && !SDL_HasColorKey(loaded.get());
    // A fitting surface is handed over as it is. Otherwise the conversion makes a new one, and the
    // loaded one is still freed by its owner.
    const Surface surface(fits ? loaded.release() : SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) return std::nullopt;
    Bitmap bitmap = Bitmap::Blank(surface->w, surface->h);
    const int rowBytes = bitmap.width * PixelBytes;
    for (int y = 0; y < bitmap.height; ++y) {
        // Rows of a surface may be padded, so they are stepped by its pitch, while those of the
        // bitmap are packed. With a height of 3, row 0 goes to row 2.
        const auto* row = static_cast<const std::uint8_t*>(surface->pixels) + y * surface->pitch;
        // SDL takes only this format, which has its alpha where ours has; the order of the colours doesn't matter.
        SDL_PremultiplyAlpha(bitmap.width, 1, SDL_PIXELFORMAT_ARGB8888, row, rowBytes, SDL_PIXELFORMAT_ARGB8888,
                             &bitmap.bytes[std::size_t(bitmap.height - 1 - y) * rowBytes], rowBytes);
    }
    return bitmap;
}

} // namespace

Bitmap Bitmap::Blank(int width, int height) {
    // The bytes start as zero, which is transparent. The cast comes before the product, so that a
    // large picture doesn't overflow an int.
    return {width, height, std::vector<std::uint8_t>(std::size_t(width) * height * PixelBytes)};
}

std::optional<Bitmap> Bitmap::FromPngOrJpeg(std::span<const std::uint8_t> file) {
    if (!PictureFile::CanBeDecoded(file)) return std::nullopt;
    const Stream stream(SDL_RWFromConstMem(file.data(), int(file.size())));
    // IMG_isPNG puts the stream back where it was, so the loader reads from the start. Whatever
    // isn't a PNG is tried as a JPEG.
    const auto load = IMG_isPNG(stream.get()) ? &IMG_LoadPNG_RW : &IMG_LoadJPG_RW;
    return FromSurface(Surface(load(stream.get())));
}

std::optional<Bitmap> Bitmap::FromSvg(std::string_view text) {
    const Stream stream(SDL_RWFromConstMem(text.data(), int(text.size())));
    // SDL makes no stream for an empty text; the null surface then becomes nullopt.
    return FromSurface(Surface(stream ? IMG_LoadSVG_RW(stream.get()) : nullptr));
}

Bitmap Bitmap::Halve(std::span<const std::uint8_t> rows, int rowWidth, PixelRect area) {
    Bitmap half = Blank(area.width / 2, area.height / 2);
    // The area's first pixel: with rows of 100 pixels and an area at (4, 2), it is pixel 204, at
    // byte 816.
    const std::uint8_t* first = &rows[(std::size_t(area.y) * rowWidth + area.x) * PixelBytes];
    // Writes straight into the bytes of the new bitmap. As colours are premultiplied, transparent
    // pixels add none to their neighbours.
    SDL_SoftStretchLinear(SurfaceOver(first, area.width, area.height, rowWidth).get(), nullptr,
                          SurfaceOver(half.bytes.data(), half.width, half.height, half.width).get(), nullptr);
    return half;
}

// The bitmap must not be empty, and the new size must hold the margin and the bitmap, or the
// copies would run past the end of a row.
Bitmap Bitmap::Extruded(int margin, int newWidth, int newHeight) const {
    Bitmap result = Blank(newWidth, newHeight);
    for (int y = 0; y < newHeight; ++y) {
        // With a height of 4 and a margin of 2, rows 0 to 2 copy row 0, and rows from 5 on copy
        // row 3.
        const std::uint8_t* from = &bytes[std::size_t(std::clamp(y - margin, 0, height - 1)) * width * PixelBytes];
        std::uint8_t* to = &result.bytes[std::size_t(y) * newWidth * PixelBytes];
        for (int x = 0; x < margin; ++x)
            std::memcpy(to + x * PixelBytes, from, PixelBytes);
        std::memcpy(to + margin * PixelBytes, from, std::size_t(width) * PixelBytes);
        for (int x = margin + width; x < newWidth; ++x)
            std::memcpy(to + x * PixelBytes, from + (width - 1) * PixelBytes, PixelBytes);
    }
    return result;
}

PixelRect Bitmap::VisibleArea() const {
    // Right and top are exclusive: visible columns 2 to 5 give left = 2 and right = 6, a width of
    // 4.
    int left = width, right = 0, bottom = height, top = 0;
    for (int y = 0; y < height; ++y) {
        const std::uint8_t* alpha = &bytes[std::size_t(y) * width * PixelBytes + 3];
        int first = 0, end = width;
        while (first < width && alpha[first * PixelBytes] == 0)
            ++first;
        if (first == width) continue;
        // Needs no bound, because the pixel at `first` is visible and stops it.
        while (alpha[(end - 1) * PixelBytes] == 0)
            --end;
        left = std::min(left, first);
        right = std::max(right, end);
        bottom = std::min(bottom, y);
        top = y + 1;
    }
    // Top is still 0 if no row had a visible pixel, and the box is then empty.
    return top > 0 ? PixelRect{left, bottom, right - left, top - bottom} : PixelRect{};
}

std::string Bitmap::ToPng() const {
    std::vector<Color32> straight;
    straight.reserve(std::size_t(width) * height);
    for (int y = height - 1; y >= 0; --y) {
        const std::uint8_t* pixel = &bytes[std::size_t(y) * width * PixelBytes];
        for (int x = 0; x < width; ++x, pixel += PixelBytes) {
            const Color32 color(pixel[0], pixel[1], pixel[2], pixel[3]);
            // Opaque pixels are the same in both forms, so they skip the division.
            straight.push_back(color.a == 255 ? color : Color32(Unpremultiplied(color)));
        }
    }

    // Pixels that can't be compressed grow by far less than this.
    std::string file(bytes.size() * 2 + 4096, '\0');
    const Stream stream(SDL_RWFromMem(file.data(), int(file.size())));
    const Surface surface = SurfaceOver(&straight.data()->r, width, height, width);
    // The 0 leaves the stream open, since its position afterwards tells how long the file is.
    if (IMG_SavePNG_RW(surface.get(), stream.get(), 0) != 0) throw InvalidDataException(SDL_GetError());
    file.resize(SDL_RWtell(stream.get()));
    return file;
}

Color32 Premultiplied(Color color) {
    // WithAlpha keeps the alpha as it was, so only the colours are scaled: white at half alpha
    // becomes half grey at half alpha.
    return (color * color.a).WithAlpha(color.a);
}

Color Unpremultiplied(Color32 pixel) {
    const Color color = pixel;
    // No colour can be won back at zero alpha, and dividing by it must be avoided. Elsewhere a red
    // of 64 with an alpha of 128 becomes 0.5 again.
    return pixel.a == 0 ? Color::Clear() : (color * (1 / color.a)).WithAlpha(color.a);
}

} // namespace Engine
