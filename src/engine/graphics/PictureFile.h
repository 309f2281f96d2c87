#pragma once
// A look at a PNG or JPEG file before it is decoded. Files from the web need it: libpng waits for ever for the rest of
// one that was cut off, and a few kilobytes can unfold into gigabytes.

#include <cstdint>
#include <span>

namespace Engine::PictureFile {

constexpr int LongestSide = 4096;

// False for a file that was cut off, for a larger picture, and for any other kind of file.
bool CanBeDecoded(std::span<const std::uint8_t> file);

} // namespace Engine::PictureFile
