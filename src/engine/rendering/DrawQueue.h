#pragma once
// Puts drawables into the order in which they cover each other. It keeps its memory from frame to frame.

#include <cstdint>
#include <vector>

namespace Engine {

class Camera;
class Drawable;
class DrawList;

class DrawQueue {
public:
    static void DrawSeenBy(const Camera& camera, DrawList& list);
    static void DrawOverlays(DrawList& list);

    // Draws what has been queued, the hindmost first, and is empty afterwards.
    void Flush(DrawList& list);

private:
    struct Entry {
        int layer, order;
        float distance;
        std::uint64_t enabledAt;
        Drawable* drawable;
    };

    void Add(Drawable& drawable, float distance);

    std::vector<Entry> entries_;
};

} // namespace Engine
