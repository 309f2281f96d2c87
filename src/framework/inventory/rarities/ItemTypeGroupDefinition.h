#pragma once
// Several item types that belong together. It is no asset: it stands in a field of one.

#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

namespace Qorv {

class ItemTypeGroupDefinition {
public:
    static void Describe(TypeBuilder<ItemTypeGroupDefinition>& type);

    const std::vector<Ref<BaseItemTypeDefinition>>& Types() const { return Types_; }

private:
    std::vector<Ref<BaseItemTypeDefinition>> Types_;
};

} // namespace Qorv
