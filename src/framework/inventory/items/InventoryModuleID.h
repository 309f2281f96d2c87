#pragma once
// An asset that stands for one inventory module. Only its identity counts, never its text. Modules that belong
// together, such as a list of items and its tags, carry the same one.

#include "framework/data/definitions/SavedDefinition.h"

namespace Qorv {

class IInventoryModuleID {
public:
    virtual ~IInventoryModuleID() = default;
};

class InventoryModuleID : public SavedDefinition, public virtual IInventoryModuleID {
public:
    static void Describe(TypeBuilder<InventoryModuleID>& type);
};

} // namespace Qorv
