#pragma once
// Draws the graphics below it, parents before children and siblings in their order. The outermost canvas of a tree also
// stretches its rectangle over the screen, in reference pixels. One further down is a switch for its part of the tree,
// and can take that part out of the order of the rest.

#include "engine/canvas/RectTransform.h"
#include "engine/rendering/Drawable.h"

namespace Engine {

enum class CanvasMode {
    Overlay, // Over all cameras; its world units are screen pixels.
    Camera,  // Scaled as a whole to fill a camera's view. An overlay for as long as it has no camera.
    World,   // Left where it is, for all cameras to see.
};

class Canvas : public Drawable {
public:
    static void Describe(TypeBuilder<Canvas>& type);

    // The enabled ones, in the order in which they were enabled.
    static std::span<Canvas* const> AllEnabled();
    // Fits all canvases to their screens and runs the layout that is due. The frame does so before it draws.
    static void UpdateAll();

    Canvas& RootCanvas();
    const Canvas& RootCanvas() const;
    bool IsRootCanvas() const { return &RootCanvas() == this; }

    // A nested canvas answers these four as its root does.
    CanvasMode Mode() const { return RootCanvas().mode_; }
    void Mode(CanvasMode mode);
    // None for an overlay.
    Ref<Camera> WorldCamera() const;
    void WorldCamera(Ref<Camera> camera);
    float PlaneDistance() const { return RootCanvas().planeDistance_; }
    void PlaneDistance(float distance);
    // The part of the screen that it covers, and the pixels that one reference pixel takes there.
    Rect PixelRect() const;
    float ScaleFactor() const;

    // Whether a nested canvas is drawn and hit by its own sorting order, free of the masks above it.
    bool OverrideSorting() const { return overrideSorting_; }
    void OverrideSorting(bool overrides) { overrideSorting_ = overrides; }
    bool SortsItself() const { return overrideSorting_ || IsRootCanvas(); }

    void FitToScreen();

    bool IsSeenBy(const Camera& camera) const override;
    bool IsOverlay() const override;
    void Draw(DrawList& list) override;

protected:
    void OnPlaced() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    float InheritedAlpha() const;

    CanvasMode mode_ = CanvasMode::Camera;
    Ref<Camera> camera_;
    float planeDistance_ = 1;
    bool overrideSorting_ = false;
};

} // namespace Engine
