#pragma once
// Finds the graphics under a screen point, the topmost first. Canvases are hit without this component; where there is
// one, disabling it takes everything on and below its object out of the search.

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

class Camera;
class Canvas;
class Graphic;

struct CanvasHit {
    Ref<Graphic> graphic;
    Ref<Canvas> canvas; // The one that sorts it.
    Ref<Camera> camera; // None on an overlay.
};

class Raycaster final : public Component {
public:
    static void Describe(TypeBuilder<Raycaster>& type);

    // Both append. The first searches all canvases, the second this object and what is below it.
    static void RaycastAll(Vector2 screenPoint, std::vector<CanvasHit>& hits);
    void Raycast(Vector2 screenPoint, std::vector<CanvasHit>& hits) const;
};

} // namespace Engine
