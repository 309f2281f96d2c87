#pragma once
// A config says how one kind of generator is shown: compactly, as a single display, or expanded, record by record.

#include "framework/rewards/generators/BundleDefinition.h"

namespace Qorv {

class RewardGeneratorDisplayController;

class ACompactRewardGeneratorDisplay : public Component {
public:
    virtual void DisplayReward(const Ref<ARewardGenerator>& generator, const GeneratorContext& context) = 0;
};

// Its template's look is all that it shows.
class SimpleCompactRewardGeneratorDisplay : public ACompactRewardGeneratorDisplay {
public:
    void DisplayReward(const Ref<ARewardGenerator>&, const GeneratorContext&) override {}
};

// ARewardGeneratorDisplayConfig<> is any config, ARewardGeneratorDisplayConfig<T> one for generators of class T.
template <class...> class ARewardGeneratorDisplayConfig;

template <> class ARewardGeneratorDisplayConfig<> : public Object {
public:
    static void Describe(TypeBuilder<ARewardGeneratorDisplayConfig>&) {}

    virtual bool CanBeDisplayed(const Ref<ARewardGenerator>& generator) const = 0;
    virtual void DisplayReward(const Ref<ARewardGenerator>& generator, RewardGeneratorDisplayController& controller,
                               const GeneratorContext& context) const = 0;

protected:
    static void LogInvalid(const Ref<ARewardGenerator>& generator);
};

template <class T> class ARewardGeneratorDisplayConfig<T> : public ARewardGeneratorDisplayConfig<> {
public:
    bool CanBeDisplayed(const Ref<ARewardGenerator>& generator) const override { return generator.Is<T>(); }
    void DisplayReward(const Ref<ARewardGenerator>& generator, RewardGeneratorDisplayController& controller,
                       const GeneratorContext& context) const override {
        generator.Is<T>() ? DisplayRewardInternal(*generator.As<T>(), controller, context) : LogInvalid(generator);
    }

protected:
    virtual void DisplayRewardInternal(T& generator, RewardGeneratorDisplayController& controller,
                                       const GeneratorContext& context) const = 0;
};

// Follows the bundle's own strategy, unless it overrides it.
class BundleDisplayConfig : public ARewardGeneratorDisplayConfig<BundleDefinition> {
public:
    static void Describe(TypeBuilder<BundleDisplayConfig>& type);

private:
    void DisplayRewardInternal(BundleDefinition& bundle, RewardGeneratorDisplayController& controller,
                               const GeneratorContext& context) const override;

    Ref<ACompactRewardGeneratorDisplay> CompactDisplay_;
    bool OverrideDisplayStrategy_ = false;
    DisplayStrategyType OverridenStrategyType_ = DisplayStrategyType::Expanded;
};

} // namespace Qorv
