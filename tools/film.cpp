// film OUTPUT PICTURES_PER_SECOND LEFT,TOP,WIDTHxHEIGHT PNG...
// Makes an Ogg Theora film out of that part of each picture, for example of screenshots, and beside it a PNG of the
// first one, for as long as the film loads. See tools/news-film.py.

#include "engine/device/Files.h"
#include "engine/graphics/Bitmap.h"
#include "testing/TestFilm.h"

#include <cstdio>
#include <filesystem>
#include <iostream>

using namespace Engine;

namespace {

constexpr int FirstPicture = 4;
constexpr int Quality = 16; // Of 63.

// Cuts a rectangle out of a picture, with left and top counted from the picture's upper left
// corner. The rectangle has to lie wholly inside the picture.
Bitmap LoadPart(const char* path, int left, int top, Vector2Int size) {
    const std::string file = Files::ReadBytes(path);
    const Bitmap whole =
        Bitmap::FromPngOrJpeg({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}).value();
    Bitmap part = Bitmap::Blank(size.x, size.y);
    const std::size_t bytesInRow = std::size_t(size.x) * 4;
    for (int row = 0; row < size.y; ++row) {
        // Rows are stored from the bottom up, while top counts downwards. With a height of 1080, a
        // top of 100 and a part 200 high, row 0 comes from row 780 and row 199 from row 979.
        const int wholeRow = whole.height - top - size.y + row;
        const auto from = whole.bytes.begin() + (std::ptrdiff_t(wholeRow) * whole.width + left) * 4;
        std::copy_n(from, bytesInRow, part.bytes.begin() + row * bytesInRow);
    }
    return part;
}

} // namespace

int main(int count, char** arguments) {
    int left, top;
    Vector2Int size;
    // At least one picture is required, which is what lets the end of main use the first one.
    if (count <= FirstPicture || std::sscanf(arguments[3], "%d,%d,%dx%d", &left, &top, &size.x, &size.y) != 4) {
        std::cerr << "Usage: film OUTPUT PICTURES_PER_SECOND LEFT,TOP,WIDTHxHEIGHT PNG...\n";
        return 2;
    }

    std::vector<Bitmap> pictures;
    for (int index = FirstPicture; index < count; ++index)
        pictures.push_back(LoadPart(arguments[index], left, top, size));
    // Here y counts from the top, so y = 0 reads the last stored row. The pictures and the size
    // are captured by reference and have to outlive the encoding.
    const auto paint = [&](int picture, int x, int y) {
        const std::uint8_t* pixel = &pictures[picture].bytes[(std::size_t(size.y - 1 - y) * size.x + x) * 4];
        return Color32{pixel[0], pixel[1], pixel[2], pixel[3]};
    };
    const TestFilm film{.size = size,
                        .pictures = int(pictures.size()),
                        .picturesPerSecond = std::atoi(arguments[2]),
                        .quality = Quality,
                        .paint = paint};
    const std::filesystem::path output = arguments[1];
    Files::Write(output, film.Encode());
    // The extension is replaced on a copy of the path, so "news.ogv" gets "news.png" beside it.
    Files::Write(std::filesystem::path(output).replace_extension("png"), pictures.front().ToPng());
}
