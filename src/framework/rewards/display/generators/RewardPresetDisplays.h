#pragma once
// The view of one record of a generator, by the kind of its preset. These are not pooled.

#include "framework/rewards/display/MinMaxDisplay.h"
#include "framework/rewards/generators/BundleDefinition.h"

namespace Qorv {

class CurrencyDefinitionDisplay;

class ABaseRewardPresetDisplay : public Component {
public:
    // Asked of the template.
    virtual bool CanDisplayReward(const Ref<ARewardPreset>& preset) const = 0;
    virtual void DisplayReward(const Ref<ARewardPreset>& preset) = 0;

protected:
    static void LogInvalid(const Ref<ARewardPreset>& preset);
};

// The base for presets of class T.
template <class T> class ARewardPresetDisplay : public ABaseRewardPresetDisplay {
public:
    bool CanDisplayReward(const Ref<ARewardPreset>& preset) const override { return preset.Is<T>(); }
    void DisplayReward(const Ref<ARewardPreset>& preset) override {
        preset.Is<T>() ? DisplayRewardInternal(*preset.As<T>()) : LogInvalid(preset);
    }

protected:
    virtual void DisplayRewardInternal(T& preset) = 0;
};

// Its template's look is all that it shows.
class BundlePresetDisplay : public ARewardPresetDisplay<BundleRewardPreset> {
    void DisplayRewardInternal(BundleRewardPreset&) override {}
};

// Shows the preset's own amount or range, without its modifier.
class CurrencyRewardPresetDisplay : public ABaseRewardPresetDisplay {
public:
    static void Describe(TypeBuilder<CurrencyRewardPresetDisplay>& type);

    bool CanDisplayReward(const Ref<ARewardPreset>& preset) const override;
    void DisplayReward(const Ref<ARewardPreset>& preset) override;

private:
    Ref<CurrencyDefinitionDisplay> CurrencyDisplay_;
    DoubleMinMaxDisplay ValueDisplay_;
};

} // namespace Qorv
