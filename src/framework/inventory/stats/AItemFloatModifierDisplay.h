#pragma once
// The base of rows that show what an item adds to one stat.

#include "framework/inventory/stats/ModifierValueEntry.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class AItemFloatModifierDisplay : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<AItemFloatModifierDisplay>& type);

    virtual void SetModifierPreset(const ModifierValueEntry& entry) = 0;
};

} // namespace Qorv
