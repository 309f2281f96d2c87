#pragma once
// One thing in the inventory: a piece of equipment, a card, a stack of materials. Whatever else an item has, such as a
// rarity or a level, is a small interface of its own, for which callers ask: `item.As<IItemWithLevel>()`.

#include "framework/core/signals/SignalWithEOF.h"
#include "framework/inventory/items/IItemDefinition.h"

#include <functional>

namespace Qorv {

class ICondition;
class IItemInstance;

using ItemList = std::vector<Ref<IItemInstance>>;
// An empty filter lets everything pass.
template <class T = IItemInstance> using ItemFilter = std::function<bool(const Ref<T>&)>;

class IItemInstance {
public:
    virtual ~IItemInstance() = default;

    // An item that has no ID yet draws one now. Without an inventory manager that is an error, and gives -1.
    virtual int UniqueID() const = 0;
    virtual Ref<IItemDefinition> BaseDefinition() const = 0;
    // False once the definition, or anything else that the item needs, has left the game.
    virtual bool IsValid() const = 0;
    // Dispatched whenever the item's saved state changes.
    virtual SignalWithEOF<const Ref<IItemInstance>&>& OnItemChangeSignal() = 0;
    // Another item of the same class, which has no ID and no listeners yet.
    virtual Ref<IItemInstance> GetCopy() const = 0;

    template <class T> Ref<T> GetCopyAs() const { return GetCopy().As<T>(); }
};

template <class TDefinition> class IItemInstanceOf : public virtual IItemInstance {
public:
    // May be none for an item that is not valid.
    virtual const Ref<TDefinition>& Definition() const = 0;
};

// An entry of a list that stands for an item. Every item stands for itself.
class IItemInstanceProvider {
public:
    virtual ~IItemInstanceProvider() = default;
    virtual Ref<IItemInstance> GetItem() = 0;
};

class IItemWithUnlock {
public:
    virtual ~IItemWithUnlock() = default;
    // May be none.
    virtual Ref<ICondition> UnlockCondition() const = 0;
};

} // namespace Qorv
