/*
 * Names the fields of the noise settings for reflection: the shared ones in the base, and the one
 * that RigidNoiseSettings adds on top.
 */
#include "framework/utils/noise/NoiseSettings.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

// The constructor is protected, so an asset has to be of a derived class.
void ABaseNoiseSettings::Describe(TypeBuilder<ABaseNoiseSettings>& type) {
    type.Base<DataAsset>();
    type.Field("Seed", &ABaseNoiseSettings::Seed);
    type.Field("Strength", &ABaseNoiseSettings::Strength);
    type.Field("NumLayers", &ABaseNoiseSettings::NumLayers);
    type.Field("BaseRoughness", &ABaseNoiseSettings::BaseRoughness);
    type.Field("Roughness", &ABaseNoiseSettings::Roughness);
    type.Field("Persistence", &ABaseNoiseSettings::Persistence);
    type.Field("Center", &ABaseNoiseSettings::Center);
    type.Field("MinValue", &ABaseNoiseSettings::MinValue);
}

// Adds no fields, so it has no Describe of its own.
REGISTER_TYPE(SimpleNoiseSettings);

REGISTER_TYPE(RigidNoiseSettings);
void RigidNoiseSettings::Describe(TypeBuilder<RigidNoiseSettings>& type) {
    type.Base<ABaseNoiseSettings>();
    type.Field("WeightMultiplier", &RigidNoiseSettings::WeightMultiplier);
}

} // namespace Qorv
