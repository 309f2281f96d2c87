#pragma once
// How a number of an item, such as its damage, grows with the item's level and rarity. T is int or float.

#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

template <class T> class IValueGrowthPreset {
public:
    virtual ~IValueGrowthPreset() = default;
    virtual T GetValue(const Ref<IItemInstance>& item) const = 0;
};

// A preset that can also preview other levels. Both calls give false and 0 if it needs a level and the item has none.
template <class T> class IGrowthPresetWithLevel : public virtual IValueGrowthPreset<T> {
public:
    virtual bool TryGetValueForLevel(const Ref<IItemInstance>& item, int level, T& value) const = 0;
    virtual bool TryGetNextLevelValue(const Ref<IItemInstance>& item, T& value) const = 0;
};

// Fields that take any preset of one number type are declared with these.
class IIntValueGrowthPreset : public virtual IValueGrowthPreset<int> {};
class IFloatValueGrowthPreset : public virtual IValueGrowthPreset<float> {};

template <class T>
using IValueGrowthPresetOf = std::conditional_t<std::same_as<T, int>, IIntValueGrowthPreset, IFloatValueGrowthPreset>;

} // namespace Qorv
