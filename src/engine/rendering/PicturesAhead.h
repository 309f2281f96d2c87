#pragma once
// Large pictures that will soon be seen are painted ahead, at most one a frame, so that the game doesn't stumble when
// they appear. This costs the frame next to nothing, since another thread paints them. Without a window nothing
// happens.

#include "engine/objects/Ref.h"

#include <initializer_list>

namespace Engine {

class GraphicsDevice;
class SceneObject;

namespace PicturesAhead {

// Takes what the sprite renderers of these templates or scene objects show, and forgets whatever still waited.
void PrepareFor(std::initializer_list<Ref<SceneObject>> trees);
void Clear();

// Each frame, after it has been drawn.
void Advance(GraphicsDevice& device);

} // namespace PicturesAhead
} // namespace Engine
