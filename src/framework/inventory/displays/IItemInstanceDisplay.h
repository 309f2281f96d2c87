#pragma once
// Whatever shows an item, or one aspect of it. A master display holds the item and hands it to its child displays.

#include "framework/inventory/items/IItemInstance.h"

#include <span>

namespace Qorv {

class IItemInstanceDisplay {
public:
    virtual ~IItemInstanceDisplay() = default;
    virtual bool CanDisplay(const Ref<IItemInstance>& item) const = 0;
    // The item may be none.
    virtual void DisplayItemInstance(const Ref<IItemInstance>& item) = 0;
};

class IItemMasterDisplay : public virtual IItemInstanceDisplay {
public:
    virtual Transform& RootTransform() const = 0;
    virtual Ref<IItemInstance> Item() const = 0;
    virtual bool AutoUpdateOnItemChangeEnabled() const = 0;
    virtual void AutoUpdateOnItemChangeEnabled(bool isEnabled) = 0;
    virtual std::span<const Ref<Component>> ChildDisplays() const = 0;

    // Finds the first that is a T.
    template <class T> bool TryGetChildDisplay(Ref<T>& child) const {
        child = nullptr;
        for (const Ref<Component>& candidate : ChildDisplays())
            if ((child = candidate.As<T>())) return true;
        return false;
    }
};

} // namespace Qorv
