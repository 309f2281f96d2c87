#pragma once
// What one object of a canvas means for all below it, as drawing and hit testing ask on their way down.

namespace Engine {

class Mask;
class SceneObject;

struct CanvasNode {
    explicit CanvasNode(const SceneObject& object);

    float alpha = 1;
    bool isShown = true;
    bool takesHits = true;
    bool sortsItself = false; // A nested canvas, which has a turn of its own.
    bool hasGraphics = false;
    Mask* mask = nullptr;
};

} // namespace Engine
