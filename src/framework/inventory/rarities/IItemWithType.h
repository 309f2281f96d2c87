#pragma once
// An item's type, such as weapon or helmet, decides which slots take it. Types are compared by identity.

#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

class IItemTypeDefinition : public virtual IUniqueDefinition {
public:
    // False for the placeholder of a type that has left the game.
    virtual bool IsValid() const = 0;
};

// An item, or a slot for items of one type.
class IItemWithType {
public:
    virtual ~IItemWithType() = default;
    virtual Ref<IItemTypeDefinition> Type() const = 0;
};

class IItemInstanceWithType : public virtual IItemInstance, public virtual IItemWithType {};

} // namespace Qorv
