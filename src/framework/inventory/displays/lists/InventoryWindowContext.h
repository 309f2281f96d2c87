#pragma once
// What the window with the details of an item is opened with.

#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

template <class TItemInstance = IItemInstance> class InventoryWindowContext : public Object {
public:
    InventoryWindowContext(Ref<TItemInstance> item, bool showButtons)
        : itemInstance_(std::move(item)), showButtons_(showButtons) {}

    const Ref<TItemInstance>& ItemInstance() const { return itemInstance_; }
    // False for a window that only informs.
    bool ShowButtons() const { return showButtons_; }

private:
    Ref<TItemInstance> itemInstance_;
    bool showButtons_;
};

} // namespace Qorv
