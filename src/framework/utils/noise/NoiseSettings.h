#pragma once
// How layers of noise add up to heights. Each layer is finer and weaker than the one before.

#include "engine/Engine.h"

namespace Qorv {

class ABaseNoiseSettings : public DataAsset {
public:
    static void Describe(TypeBuilder<ABaseNoiseSettings>& type);

    int Seed = 1234;
    float Strength = 1; // Multiplies the sum.
    int NumLayers = 1;  // 1 to 8.
    float BaseRoughness = 1;
    float Roughness = 2;      // How much finer each layer is.
    float Persistence = 0.5f; // How much weaker, from 0 to 1.
    Vector3 Center;
    float MinValue = 0; // What lies below is cut off, and the rest starts from zero.

protected:
    ABaseNoiseSettings() = default;
};

// Rolling hills.
class SimpleNoiseSettings : public ABaseNoiseSettings {};

// Sharp ridges, which the finer layers follow.
class RigidNoiseSettings : public ABaseNoiseSettings {
public:
    static void Describe(TypeBuilder<RigidNoiseSettings>& type);

    float WeightMultiplier = 0.8f; // How much detail the ridges get, as against the valleys.
};

} // namespace Qorv
