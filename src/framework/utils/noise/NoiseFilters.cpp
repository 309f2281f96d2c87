/*
 * Adds up layers of noise into one height. SumLayers holds the loop, and each filter passes it a
 * function for the value of one layer; MaxPossibleValue passes the top value instead, so the same
 * amplitudes, cut-off and strength apply to it. The filters read their settings on each call, but
 * their seed is fixed when they are made.
 */
#include "framework/utils/noise/NoiseFilters.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

template <class Layer> float SumLayers(const ABaseNoiseSettings& settings, Vector3 point, Layer&& valueAt) {
    float sum = 0, frequency = settings.BaseRoughness, amplitude = 1;
    for (int layer = 0; layer < settings.NumLayers; ++layer) {
        // By default the frequency runs 1, 2, 4 and the amplitude 1, 0.5, 0.25. Center is added
        // after the scaling, so it shifts each layer equally.
        sum += valueAt(point * frequency + settings.Center) * amplitude;
        frequency *= settings.Roughness;
        amplitude *= settings.Persistence;
    }
    return settings.Strength * std::max(0.0f, sum - settings.MinValue);
}

} // namespace

float SimpleNoiseFilter::Evaluate(Vector3 point) const {
    return SumLayers(*settings_, point, [&](Vector3 sample) { return (noise_.Evaluate(sample) + 1) * 0.5f; });
}

float SimpleNoiseFilter::MaxPossibleValue() const {
    return SumLayers(*settings_, {}, [](Vector3) { return 1.0f; });
}

float RigidNoiseFilter::Evaluate(Vector3 point) const {
    float weight = 1;
    return SumLayers(*settings_, point, [&](Vector3 sample) {
        // Noise of 0 gives the crest, 1, and noise near -1 or 1 gives the valleys.
        const float ridge = 1 - std::abs(noise_.Evaluate(sample));
        const float value = ridge * ridge * weight;
        // Carried into the next layer, so layers must run in order.
        weight = Math::Clamp01(value * settings_->WeightMultiplier);
        return value;
    });
}

float RigidNoiseFilter::MaxPossibleValue() const {
    float weight = 1;
    return SumLayers(*settings_, {}, [&](Vector3) {
        // Gives this layer the old weight and stores the next: 1, 0.8, 0.64 with the default
        // multiplier.
        return std::exchange(weight, Math::Clamp01(weight * settings_->WeightMultiplier));
    });
}

std::unique_ptr<INoiseFilter> NoiseFilterFactory::CreateNoiseFilter(const Ref<ABaseNoiseSettings>& settings) {
    // The seed is read from the settings, hence the check first.
    return settings ? CreateNoiseFilter(settings, settings->Seed) : nullptr;
}

std::unique_ptr<INoiseFilter> NoiseFilterFactory::CreateNoiseFilter(const Ref<ABaseNoiseSettings>& settings, int seed) {
    if (auto simple = settings.As<SimpleNoiseSettings>()) return std::make_unique<SimpleNoiseFilter>(simple, seed);
    if (auto rigid = settings.As<RigidNoiseSettings>()) return std::make_unique<RigidNoiseFilter>(rigid, seed);
    return nullptr;
}

void NoiseLayer::Describe(TypeBuilder<NoiseLayer>& type) {
    type.Field("Enabled", &NoiseLayer::Enabled);
    type.Field("UseFirstLayerAsMask", &NoiseLayer::UseFirstLayerAsMask);
    type.Field("NoiseSettings", &NoiseLayer::NoiseSettings);
}

} // namespace Qorv
