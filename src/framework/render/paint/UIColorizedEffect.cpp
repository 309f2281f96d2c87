/*
 * Takes the shine of a unit's material and writes it into uv2 and uv3, with the same values for
 * every vertex of the mesh.
 */
#include "framework/render/paint/UIColorizedEffect.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(UIColorizedEffect);
void UIColorizedEffect::Describe(TypeBuilder<UIColorizedEffect>& type) {
    type.Base<MeshModifier>();
    type.Field("Shininess", &UIColorizedEffect::Shininess);
    type.Field("Glossiness", &UIColorizedEffect::Glossiness);
    type.Field("Divide", &UIColorizedEffect::Divide);
}

void UIColorizedEffect::ApplyMaterial(const UnitMaterial& material) {
    Shininess = material.Shininess;
    Glossiness = material.Glossiness;
    // Turned round here and back in ModifyMesh: a MidtoneBoost of 0.25 is kept as 0.75 and reaches
    // uv3 as 0.25.
    Divide = 1 - material.MidtoneBoost;
}

void UIColorizedEffect::ModifyMesh(Geometry& mesh) {
    for (Vertex& vertex : mesh.vertices) {
        vertex.uv2 = {Shininess, 1 - Glossiness, 0, 0};
        vertex.uv3 = {0, 1 - Divide, 0, 0};
    }
}

} // namespace Qorv
