#pragma once
// How the renderers of merged meshes are set up. Nothing casts or catches shadows, is lit by probes or hides other
// things yet, so only the material shows; the rest is kept for a renderer that can.

#include "engine/Engine.h"
#include "engine/graphics/Material.h"

namespace Qorv {

enum class ShadowCastingMode { Off, On, TwoSided, ShadowsOnly };

struct RendererSettings {
    static void Describe(TypeBuilder<RendererSettings>& type);

    RendererSettings() = default;
    RendererSettings(bool probesEnabled, bool receiveShadows, ShadowCastingMode castShadows, bool dynamicOccluded)
        : ProbesEnabled(probesEnabled), ReceiveShadows(receiveShadows), CastShadows(castShadows),
          DynamicOccluded(dynamicOccluded) {}
    RendererSettings(bool probesEnabled, bool receiveShadows, ShadowCastingMode castShadows, bool dynamicOccluded,
                     Ref<Material> newMaterial)
        : RendererSettings(probesEnabled, receiveShadows, castShadows, dynamicOccluded) {
        ChangeMaterial = true;
        NewMaterial = std::move(newMaterial);
    }

    bool ProbesEnabled = false;
    bool ReceiveShadows = false;
    ShadowCastingMode CastShadows = ShadowCastingMode::Off;
    bool DynamicOccluded = false;
    bool ChangeMaterial = false; // To the new one, in place of the sources'.
    Ref<Material> NewMaterial;
};

// Settings for the meshes that had one certain material.
struct MaterialRendererSettings {
    static void Describe(TypeBuilder<MaterialRendererSettings>& type);

    MaterialRendererSettings() = default;
    MaterialRendererSettings(Ref<Material> targetMaterial, RendererSettings settings)
        : TargetMaterial(std::move(targetMaterial)), Settings(std::move(settings)) {}

    Ref<Material> TargetMaterial;
    RendererSettings Settings;
};

} // namespace Qorv
