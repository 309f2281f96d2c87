#include "engine/graphics/Bitmap.h"

#include "engine/device/Encoding.h"

#include <SDL.h>
#include <SDL_image.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

std::string PngOf(int width, int height) {
    return Bitmap::Blank(width, height).ToPng();
}

std::string JpegOf(int width, int height) {
    std::string file(1 << 20, '\0');
    SDL_RWops* stream = SDL_RWFromMem(file.data(), int(file.size()));
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    IMG_SaveJPG_RW(surface, stream, 0, 50);
    file.resize(SDL_RWtell(stream));
    SDL_FreeSurface(surface);
    SDL_RWclose(stream);
    return file;
}

bool IsDecoded(std::string_view file) {
    return Bitmap::FromPngOrJpeg({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}).has_value();
}

TEST(BitmapTest, OnlyWholePicturesThatAreNotTooLargeAreDecoded) {
    for (const auto& pictureOf : {&PngOf, &JpegOf}) {
        const std::string file = pictureOf(3, 2);
        EXPECT_TRUE(IsDecoded(file));
        for (std::size_t length = 0; length < file.size(); ++length)
            EXPECT_FALSE(IsDecoded(std::string_view(file).substr(0, length))) << length;

        EXPECT_TRUE(IsDecoded(pictureOf(4096, 1)));
        EXPECT_FALSE(IsDecoded(pictureOf(4097, 1)));
        EXPECT_FALSE(IsDecoded(pictureOf(1, 4097)));
    }
    // Without the rest of its last chunk, this one keeps libpng busy for ever.
    EXPECT_FALSE(IsDecoded(Encoding::FromBase64("iVBORw0KGgoAAAANSUhEUgAAACgAAAAoEAIAAABTDPN5AAAABGdBTUE=")));
}

} // namespace
} // namespace Engine
