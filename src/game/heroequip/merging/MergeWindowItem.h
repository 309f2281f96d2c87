#pragma once
// An entry of the merge window's list: an item, and what it is to the merge that is being put together.

#include "framework/heroequip/merging/display/MergeItemStateDisplay.h"
#include "framework/inventory/items/IItemInstance.h"

namespace Entities {

template <class TItem> class MergeWindowItem : public virtual IItemInstanceProvider {
public:
    explicit MergeWindowItem(Ref<TItem> item, MergeItemState state = MergeItemState::Default)
        : item_(std::move(item)), state_(state) {}

    const Ref<TItem>& Item() const { return item_; }
    Ref<IItemInstance> GetItem() override { return item_; }

    MergeItemState State() const { return state_; }
    void State(MergeItemState state) { state_ = state; }

private:
    Ref<TItem> item_;
    MergeItemState state_;
};

} // namespace Entities
