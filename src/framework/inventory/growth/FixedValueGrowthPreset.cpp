/*
 * Answers every question about a value with the same stored number, so it can stand wherever a
 * level preset is expected.
 */
#include "framework/inventory/growth/FixedValueGrowthPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("AttrFixIGr", FixedValueIntGrowthPreset);
REGISTER_TYPE_AS("AttrFixFGr", FixedValueFloatGrowthPreset);

template <class T> void FixedValueGrowthPreset<T>::Describe(TypeBuilder<FixedValueGrowthPreset>& type) {
    type.template Base<AValueGrowthPreset<T>>();
    type.Field("Value", &FixedValueGrowthPreset::Value_).Saved("Val");
}

template <class T>
bool FixedValueGrowthPreset<T>::TryGetValueForLevel(const Ref<IItemInstance>& item, int level, T& value) const {
    // Neither the item nor the level is looked at, so this succeeds even for a null item or a
    // level below 1.
    value = Value_;
    return true;
}

template <class T>
bool FixedValueGrowthPreset<T>::TryGetNextLevelValue(const Ref<IItemInstance>& item, T& value) const {
    value = Value_;
    return true;
}

template class FixedValueGrowthPreset<int>;
template class FixedValueGrowthPreset<float>;

} // namespace Qorv
