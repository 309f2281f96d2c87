#pragma once
// Layered noise, made for heights:
//
//     const auto filter = NoiseFilterFactory::CreateNoiseFilter(Assets::Load<ABaseNoiseSettings>("hills"));
//     const float height = filter->Evaluate(point);   // From 0 to filter->MaxPossibleValue().

#include "framework/utils/noise/Noise.h"
#include "framework/utils/noise/NoiseSettings.h"

#include <memory>

namespace Qorv {

class INoiseFilter {
public:
    virtual ~INoiseFilter() = default;
    virtual float Evaluate(Vector3 point) const = 0;
    virtual float MaxPossibleValue() const = 0;
};

class SimpleNoiseFilter : public INoiseFilter {
public:
    SimpleNoiseFilter(Ref<SimpleNoiseSettings> settings, int seed) : settings_(std::move(settings)), noise_(seed) {}

    float Evaluate(Vector3 point) const override;
    float MaxPossibleValue() const override;

private:
    Ref<SimpleNoiseSettings> settings_;
    Noise noise_;
};

class RigidNoiseFilter : public INoiseFilter {
public:
    RigidNoiseFilter(Ref<RigidNoiseSettings> settings, int seed) : settings_(std::move(settings)), noise_(seed) {}

    float Evaluate(Vector3 point) const override;
    float MaxPossibleValue() const override;

private:
    Ref<RigidNoiseSettings> settings_;
    Noise noise_;
};

namespace NoiseFilterFactory {

// None without settings, and for settings of any other class. Without a seed it takes that of the settings.
std::unique_ptr<INoiseFilter> CreateNoiseFilter(const Ref<ABaseNoiseSettings>& settings);
std::unique_ptr<INoiseFilter> CreateNoiseFilter(const Ref<ABaseNoiseSettings>& settings, int seed);

} // namespace NoiseFilterFactory

// One of several that a generator adds up. The flags are for the generator to heed.
struct NoiseLayer {
    static void Describe(TypeBuilder<NoiseLayer>& type);

    std::unique_ptr<INoiseFilter> GetNoiseFilter() const {
        return NoiseFilterFactory::CreateNoiseFilter(NoiseSettings);
    }
    std::unique_ptr<INoiseFilter> GetNoiseFilter(int seed) const {
        return NoiseFilterFactory::CreateNoiseFilter(NoiseSettings, seed);
    }

    bool Enabled = true;
    bool UseFirstLayerAsMask = false;
    Ref<ABaseNoiseSettings> NoiseSettings;
};

} // namespace Qorv
