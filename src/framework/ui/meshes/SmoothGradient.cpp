/*
 * Lets Image build its mesh and then tints each vertex by its place between the four corners, or
 * stores the same corner colours in a sprite.
 */
#include "framework/ui/meshes/SmoothGradient.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SmoothGradient);
void SmoothGradient::Describe(TypeBuilder<SmoothGradient>& type) {
    type.Base<Image>();
    type.Field("TopLeftColor", &SmoothGradient::TopLeftColor);
    type.Field("TopRightColor", &SmoothGradient::TopRightColor);
    type.Field("BottomLeftColor", &SmoothGradient::BottomLeftColor);
    type.Field("BottomRightColor", &SmoothGradient::BottomRightColor);
}

void SmoothGradient::UpdateVertexSpriteColor(const Ref<Sprite>& sprite, const CornerColors& corners) {
    if (sprite) sprite->VertexColors(corners);
}

void SmoothGradient::OnPopulateMesh(Geometry& mesh) {
    Image::OnPopulateMesh(mesh);
    const CornerColors corners = Corners();
    const Rect area = DrawingRect();
    for (Vertex& vertex : mesh.vertices) {
        // From 0 at the left and lower edge to 1 at the right and upper one: in an area from -50
        // to 50, x 25 gives 0.75.
        const Vector2 place{Math::InverseLerp(area.x, area.XMax(), vertex.position.x),
                            Math::InverseLerp(area.y, area.YMax(), vertex.position.y)};
        vertex.color = vertex.color * corners.At(place);
    }
}

} // namespace Qorv
