#pragma once
// A display of an item that hands one of the item's definitions on to atomic displays, which show its name or look.

#include "framework/inventory/displays/AItemInstanceDisplay.h"
#include "framework/ui/atomic/IAtomicDisplay.h"

namespace Qorv {

template <class TItemInstance = IItemInstance>
class AItemInstanceAtomicDisplay : public AItemInstanceDisplay<TItemInstance> {
public:
    static void Describe(TypeBuilder<AItemInstanceAtomicDisplay>& type) {
        type.template Base<AItemInstanceDisplay<TItemInstance>>();
        type.Field("ChildDisplays", &AItemInstanceAtomicDisplay::ChildDisplays_);
    }

    virtual void DisplayObject(const Any& object) {
        for (const Ref<Component>& child : ChildDisplays_)
            if (const auto display = child.template As<IAtomicDisplay<>>()) display->DisplayObject(object);
    }

private:
    std::vector<Ref<Component>> ChildDisplays_;
};

} // namespace Qorv
