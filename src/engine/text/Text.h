#pragma once
// Words on a canvas, set in the object's rectangle. Its colour is that of the letters; outline, shadow and inline
// sprites keep their own, and only fade with it. See docs/engine/text.md.

#include "engine/canvas/Graphic.h"
#include "engine/layout/Layout.h"
#include "engine/text/TextBlock.h"

namespace Engine {

class Text : public Graphic, public TextBlock, public virtual ILayoutElement {
public:
    static void Describe(TypeBuilder<Text>& type);

    void SetColor(Color color) override;

    // Its positions count from the lower left corner of the rectangle.
    const TextLayout& GetLayout();
    // The ID of the <link=…> under a point of the screen. An overlay canvas has no camera.
    std::optional<std::string> LinkAt(Vector2 screenPoint, const Camera* camera);

    LayoutSize Measure(Axis axis) override;
    void Draw(DrawList& list, float alpha) override;

protected:
    void OnCreate() override { BindTerm(*this); }
    void OnPopulateMesh(Geometry& mesh) override;
    void OnTextChange(TextChange change) override;
};

} // namespace Engine
