#pragma once
// Words in the world, such as a damage number. They are aligned on the object's position, or set in a box around it.
// Their reference pixels are as large as those of the sprites beside them.

#include "engine/rendering/Renderer.h"
#include "engine/text/TextBlock.h"

namespace Engine {

class WorldText : public Renderer, public TextBlock {
public:
    static void Describe(TypeBuilder<WorldText>& type);

    Color GetColor() const { return color_; }
    void SetColor(Color color);
    float Alpha() const { return color_.a; }
    void Alpha(float alpha) { color_.a = alpha; }

    Bounds LocalBounds() const override;
    void Draw(DrawList& list) override;

protected:
    void OnCreate() override { BindTerm(*this); }
    void OnTextChange(TextChange) override { isStale_ = true; }

private:
    const Geometry& GetGeometry();

    Color color_ = Color::White();
    Vector2 box_;
    Geometry geometry_;
    bool isStale_ = true;
};

} // namespace Engine
