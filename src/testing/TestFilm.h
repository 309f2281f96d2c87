#pragma once
// Makes Ogg Theora films for tests.

#include "engine/math/Color.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Engine {

struct TestFilm {
    Vector2Int size{32, 16};
    Vector2Int offset; // Of the shown part in the coded one, from the upper left.
    int pictures = 1;
    int picturesPerSecond = 10;
    int quality = 63; // The best.
    // The colour of a pixel; y counts downwards.
    std::function<Color32(int picture, int x, int y)> paint = [](int, int, int) { return Color32{}; };
    // Bytes of the first header that are written over, as a broken or hostile film would have them.
    std::vector<std::pair<int, std::uint8_t>> headerChanges;

    std::string Encode() const;
};

} // namespace Engine
