#pragma once
// The master display for the items of one class or interface. Without an argument it accepts anything, also none.
// Declare fields as AItemMasterDisplay, so that both kinds fit.

#include "framework/inventory/displays/AItemMasterDisplay.h"

namespace Qorv {

template <class TItem = void> class ItemMasterDisplay : public AItemMasterDisplay {
public:
    bool CanDisplay(const Ref<IItemInstance>& item) const override {
        if constexpr (std::is_void_v<TItem>)
            return true;
        else
            return item.Is<TItem>();
    }
};

} // namespace Qorv
