#pragma once
// The attribute presets whose values follow a growth preset. Without one, nothing grows.
// Remote data carries the growth preset itself, also one that an asset file takes from a shared asset.

#include "framework/inventory/growth/ValueGrowthSources.h"
#include "framework/inventory/stats/ABaseAttributePreset.h"

namespace Qorv {

class FloatAttributePreset : public ABaseAttributePreset<float> {
public:
    static void Describe(TypeBuilder<FloatAttributePreset>& type);

    using ABaseAttributePreset::ABaseAttributePreset;

    float GetValue(const Ref<IItemInstance>& item) const override;

private:
    Ref<IFloatValueGrowthPreset> Growth() const { return ValueGrowthPreset_.Preset(); }
    void Growth(const Ref<IFloatValueGrowthPreset>& growth) { ValueGrowthPreset_ = FloatValueGrowthSource(growth); }

    FloatValueGrowthSource ValueGrowthPreset_;
};

class IntAttributePreset : public ABaseAttributePreset<int> {
public:
    static void Describe(TypeBuilder<IntAttributePreset>& type);

    using ABaseAttributePreset::ABaseAttributePreset;

    int GetValue(const Ref<IItemInstance>& item) const override;

private:
    Ref<IIntValueGrowthPreset> Growth() const { return ValueGrowthPreset_.Preset(); }
    void Growth(const Ref<IIntValueGrowthPreset>& growth) { ValueGrowthPreset_ = IntValueGrowthSource(growth); }

    int CustomBaseValue_ = 0;
    IntValueGrowthSource ValueGrowthPreset_;
};

} // namespace Qorv
