/*
 * Tells the reflection system the fields of the settings by name, so that they can be described in
 * data.
 */
#include "framework/render/merging/RendererSettings.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(ShadowCastingMode, Off, On, TwoSided, ShadowsOnly);

void RendererSettings::Describe(TypeBuilder<RendererSettings>& type) {
    type.Field("ProbesEnabled", &RendererSettings::ProbesEnabled);
    type.Field("ReceiveShadows", &RendererSettings::ReceiveShadows);
    type.Field("CastShadows", &RendererSettings::CastShadows);
    type.Field("DynamicOccluded", &RendererSettings::DynamicOccluded);
    // NewMaterial counts only while this is on; otherwise a container keeps the material its
    // meshes were enqueued with.
    type.Field("ChangeMaterial", &RendererSettings::ChangeMaterial);
    type.Field("NewMaterial", &RendererSettings::NewMaterial);
}

void MaterialRendererSettings::Describe(TypeBuilder<MaterialRendererSettings>& type) {
    type.Field("TargetMaterial", &MaterialRendererSettings::TargetMaterial);
    // Nests the fields described above under one name.
    type.Field("Settings", &MaterialRendererSettings::Settings);
}

} // namespace Qorv
