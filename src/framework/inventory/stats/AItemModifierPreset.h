#pragma once
// The base of the item modifier presets that asset files can hold.

#include "framework/inventory/stats/IItemModifierPreset.h"

namespace Qorv {

class AItemModifierPreset : public Object, public virtual IItemModifierPreset {
public:
    static void Describe(TypeBuilder<AItemModifierPreset>& type);
};

} // namespace Qorv
