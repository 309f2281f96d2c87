#include "engine/graphics/PictureFile.h"

#include <algorithm>

namespace Engine::PictureFile {
namespace {

using Bytes = std::span<const std::uint8_t>;
// In 64 bits, so that no length in a file leads back to its start.
using Number = std::uint64_t;

// Both formats write the highest byte first. What lies behind the end of the file reads as zero.
Number Read(Bytes file, Number at, int size) {
    Number number = 0;
    for (const Number end = at + size; at < end; ++at)
        number = number << 8 | (at < file.size() ? file[at] : 0);
    return number;
}

bool IsSmallEnough(Number width, Number height) {
    return std::max(width, height) <= LongestSide;
}

// Behind the signature stand chunks: a length, a name, that many bytes and a checksum. The first has the size.
bool IsSoundPng(Bytes file) {
    constexpr Number HeaderName = 0x49484452, EndName = 0x49454E44;          // "IHDR" and "IEND".
    constexpr Number ZippedTextName = 0x7A545874, LongTextName = 0x69545874; // "zTXt" and "iTXt".
    constexpr int MostTexts = 8;                                             // Each may unfold into 8 MB.
    if (Read(file, 12, 4) != HeaderName || !IsSmallEnough(Read(file, 16, 4), Read(file, 20, 4))) return false;
    int texts = 0;
    for (Number at = 8; at < file.size() && texts <= MostTexts;) {
        const Number name = Read(file, at + 4, 4);
        at += 12 + Read(file, at, 4);
        if (name == EndName) return at <= file.size();
        if (name == ZippedTextName || name == LongTextName) ++texts;
    }
    return false;
}

// The pixels may come in several scans, each finer than the last. Even an empty one costs a walk over the picture.
bool AreSoundScans(Bytes pixels) {
    constexpr int MostScans = 100;
    int scans = 0;
    bool hasEnd = false;
    for (std::size_t at = 1; at < pixels.size(); ++at) {
        if (pixels[at - 1] != 0xFF) continue; // Among the pixels, neither marker follows it.
        scans += pixels[at] == 0xDA;
        hasEnd = hasEnd || pixels[at] == 0xD9;
    }
    return hasEnd && scans <= MostScans;
}

// Segments of a marker, a length that counts itself, and the content. The frame's has the size, and the pixels follow.
bool IsSoundJpeg(Bytes file) {
    for (Number at = 2;;) {
        const Number marker = Read(file, at, 2);
        const bool isTable = marker == 0xFFC4 || marker == 0xFFCC;
        if (marker >= 0xFFC0 && marker <= 0xFFCF && !isTable)
            return IsSmallEnough(Read(file, at + 5, 2), Read(file, at + 7, 2)) && AreSoundScans(file.subspan(at));
        const bool hasLength = marker >= 0xFFC0 && (marker < 0xFFD0 || marker > 0xFFDA);
        if (!hasLength) return false;
        at += marker == 0xFFFF ? 1 : 2 + Read(file, at + 2, 2); // Any number of 0xFF may stand before a marker.
    }
}

} // namespace

bool CanBeDecoded(Bytes file) {
    if (Read(file, 0, 8) == 0x89504E470D0A1A0A) return IsSoundPng(file);
    return Read(file, 0, 2) == 0xFFD8 && IsSoundJpeg(file);
}

} // namespace Engine::PictureFile
