#pragma once
// A number that doesn't grow: it is the same for every item and level, also for items without a level.

#include "framework/inventory/growth/AValueGrowthPreset.h"

namespace Qorv {

template <class T>
class FixedValueGrowthPreset : public AValueGrowthPreset<T>, public virtual IGrowthPresetWithLevel<T> {
public:
    static void Describe(TypeBuilder<FixedValueGrowthPreset>& type);

    T GetValue(const Ref<IItemInstance>& item) const override { return Value_; }
    bool TryGetValueForLevel(const Ref<IItemInstance>& item, int level, T& value) const override;
    bool TryGetNextLevelValue(const Ref<IItemInstance>& item, T& value) const override;

private:
    T Value_ = 0;
};

class FixedValueIntGrowthPreset : public FixedValueGrowthPreset<int> {};
class FixedValueFloatGrowthPreset : public FixedValueGrowthPreset<float> {};

} // namespace Qorv
