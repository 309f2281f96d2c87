#pragma once
// The base of all growth presets. Each of them fits the fields of its number type.

#include "framework/inventory/growth/IValueGrowthPreset.h"

namespace Qorv {

template <class T> class AValueGrowthPreset : public Object, public virtual IValueGrowthPresetOf<T> {
public:
    static void Describe(TypeBuilder<AValueGrowthPreset>& type);
};

} // namespace Qorv
