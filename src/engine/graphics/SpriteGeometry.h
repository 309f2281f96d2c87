#pragma once
// Lays a sprite out over a rectangle, for sprite renderers and for the images of a canvas alike.

#include "engine/graphics/Mesh.h"

namespace Engine {

class Sprite;

enum class SpriteMode {
    Simple, // Stretched as a whole.
    Sliced, // The edges keep their size, what lies between them is stretched.
    Tiled,  // The edges keep their size, what lies between them is repeated from the lower left on.
};

struct SpriteLayout {
    Rect area;
    SpriteMode mode = SpriteMode::Simple;
    float pixelSize = 1; // How large one of the sprite's pixels is in the area's units, for edges and tiles.
    Color32 color{255, 255, 255, 255};
    bool fillCenter = true;
    Rect part{0, 0, 1, 1}; // Only this part of the area is built: a bar that fills is cut, not squeezed.
};

// Edges that don't fit into the area shrink in proportion.
void AddSprite(Geometry& geometry, const Sprite& sprite, const SpriteLayout& layout);

} // namespace Engine
