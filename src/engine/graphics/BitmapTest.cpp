/*
 * Checks which PNG and JPEG bytes the decoder takes and which it refuses. Small helpers make
 * pictures of a given size in memory, and another reduces decoding to yes or no. The tests then
 * cut such files short, make them too wide or too high, or stuff them with extra chunks and scans,
 * and expect a refusal each time.
 */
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
    // A memory stream can't grow, so it gets a full mebibyte. Its position after saving is the
    // length of the file.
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

        // The limit is 4096 pixels to a side, tried in both directions.
        EXPECT_TRUE(IsDecoded(pictureOf(4096, 1)));
        EXPECT_FALSE(IsDecoded(pictureOf(4097, 1)));
        EXPECT_FALSE(IsDecoded(pictureOf(1, 4097)));
    }
    // Without the rest of its last chunk, this one keeps libpng busy for ever.
    EXPECT_FALSE(IsDecoded(Encoding::FromBase64("iVBORw0KGgoAAAANSUhEUgAAACgAAAAoEAIAAABTDPN5AAAABGdBTUE=")));
}

TEST(BitmapTest, AFileThatUnfoldsIntoFarMoreThanItsPictureIsNotDecoded) {
    const auto repeat = [](const std::string& text, int times) {
        std::string result;
        for (; times > 0; --times)
            result += text;
        return result;
    };
    // A PNG's 8 bytes of signature and 25 of header chunk: length 4, type 4, data 13, checksum 4.
    constexpr int HeaderEnd = 33;
    EXPECT_FALSE(IsDecoded(PngOf(3, 2).insert(HeaderEnd, repeat({"\0\0\0\0zTXt\0\0\0\0", 12}, 9))));

    // One grey pixel, in the form that may come in many scans.
    const std::string jpeg = Encoding::FromBase64(
        "/9j/2wBDABALDA4MChAODQ4SERATGCgaGBYWGDEjJR0oOjM9PDkzODdASFxOQERXRTc4UG1RV19iZ2hnPk1xeXBkeFxlZ2P/wgALCAABAAEB"
        "AREA/8QAFAABAAAAAAAAAAAAAAAAAAAAAf/aAAgBAQAAAAE//9k=");
    // The scan runs from its marker to the two-byte marker that ends the file.
    const std::size_t scan = jpeg.rfind("\xFF\xDA"), end = jpeg.size() - 2;
    EXPECT_TRUE(IsDecoded(jpeg));
    EXPECT_FALSE(IsDecoded(std::string(jpeg).insert(end, repeat(jpeg.substr(scan, end - scan), 100))));
}

} // namespace
} // namespace Engine
