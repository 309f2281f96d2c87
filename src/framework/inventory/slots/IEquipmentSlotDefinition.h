#pragma once
// A slot is a named place for one item, and a set is a group of slots with one equip controller. Both are compared by
// identity.

#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

class IEquipmentSlotDefinition {
public:
    virtual ~IEquipmentSlotDefinition() = default;
    virtual bool IsItemEquippable(const Ref<IItemInstance>& item) const = 0;
};

class IEquipmentSetDefinition {
public:
    virtual ~IEquipmentSetDefinition() = default;
};

} // namespace Qorv
