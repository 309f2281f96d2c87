#pragma once
// Large pictures that will soon be seen are painted ahead, at most one a frame, so that the game doesn't stumble when
// they appear. This costs the frame next to nothing, since another thread paints them. Without a window nothing
// happens.

namespace Engine {

class GraphicsDevice;
class SceneObject;

namespace PicturesAhead {

// Takes what the sprite renderers of a template or scene object show, and forgets whatever still waited.
void PrepareFor(const SceneObject& tree);
void Clear();

// Each frame, after it has been drawn.
void Advance(GraphicsDevice& device);

} // namespace PicturesAhead
} // namespace Engine
