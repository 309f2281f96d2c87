#pragma once
// An image that shows a part of its texture: `MinU` 0.5 and `MaxU` 1 stretch the right half over the whole rectangle.
// Its picture needs a texture of its own (`data-texture`), or its neighbours in the atlas come into view.

#include "engine/canvas/Image.h"

namespace Qorv {

class ImageWithOverriddenUvs : public Image {
public:
    static void Describe(TypeBuilder<ImageWithOverriddenUvs>& type);

    float TransformU(float u) const { return MinU + (MaxU - MinU) * u; }
    float TransformV(float v) const { return MinV + (MaxV - MinV) * v; }

    // After a change, call SetVerticesDirty().
    float MinU = 0, MaxU = 1;
    float MinV = 0, MaxV = 1;

protected:
    void OnPopulateMesh(Geometry& mesh) override;
};

} // namespace Qorv
