/*
 * Tells reflection that a preset is an Object that fits fields of both the generic and the int or
 * float interface.
 */
#include "framework/inventory/growth/AValueGrowthPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

template <class T> void AValueGrowthPreset<T>::Describe(TypeBuilder<AValueGrowthPreset>& type) {
    type.template Base<Object>();
    type.template Implements<IValueGrowthPreset<T>, IValueGrowthPresetOf<T>>();
}

template class AValueGrowthPreset<int>;
template class AValueGrowthPreset<float>;

} // namespace Qorv
