/*
 * Lets Image build its mesh and then squeezes the texture coordinates into the chosen range.
 */
#include "framework/ui/meshes/ImageWithOverriddenUvs.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ImageWithOverriddenUvs);
void ImageWithOverriddenUvs::Describe(TypeBuilder<ImageWithOverriddenUvs>& type) {
    type.Base<Image>();
    type.Field("MinU", &ImageWithOverriddenUvs::MinU);
    type.Field("MaxU", &ImageWithOverriddenUvs::MaxU);
    type.Field("MinV", &ImageWithOverriddenUvs::MinV);
    type.Field("MaxV", &ImageWithOverriddenUvs::MaxV);
}

void ImageWithOverriddenUvs::OnPopulateMesh(Geometry& mesh) {
    Image::OnPopulateMesh(mesh);
    // With `MinU` 0.5 and `MaxU` 1, u of 0, 0.5 and 1 becomes 0.5, 0.75 and 1.
    for (Vertex& vertex : mesh.vertices)
        vertex.uv = {TransformU(vertex.uv.x), TransformV(vertex.uv.y)};
}

} // namespace Qorv
