#pragma once
// Tells the "Colorize" shader how the surface of a graphic shines.

#include "engine/canvas/Graphic.h"
#include "framework/render/paint/UnitMaterial.h"

namespace Qorv {

class UIColorizedEffect : public MeshModifier {
public:
    static void Describe(TypeBuilder<UIColorizedEffect>& type);

    // Shows when the graphic is built the next time.
    void ApplyMaterial(const UnitMaterial& material);
    void ModifyMesh(Geometry& mesh) override;

    float Shininess = 0;
    float Glossiness = 0;
    float Divide = 1; // Less than 1 brightens the middle tones.
};

} // namespace Qorv
