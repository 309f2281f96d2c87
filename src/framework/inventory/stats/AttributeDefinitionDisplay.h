#pragma once
// Shows what an attribute is called and how it looks, through the atomic displays that its author has listed.

#include "framework/inventory/stats/BaseAttributeDefinition.h"
#include "framework/ui/atomic/ParentAtomicDisplay.h"

namespace Qorv {

class AttributeDefinitionDisplay : public ParentAtomicDisplay {
public:
    static void Describe(TypeBuilder<AttributeDefinitionDisplay>& type);

    void SetAttributeDefinition(const Ref<BaseAttributeDefinition<>>& attribute) { DisplayObject(attribute); }
};

} // namespace Qorv
