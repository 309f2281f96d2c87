#pragma once
// A reward that grants one item. It keeps a copy of its own and hands out a further one, so every claim makes a new
// item.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

class ItemRewardInstance : public ARewardInstance {
public:
    static void Describe(TypeBuilder<ItemRewardInstance>& type);

    explicit ItemRewardInstance(const Ref<IItemInstance>& item = nullptr) : Item_(item ? item->GetCopy() : nullptr) {}

    // The reward's own item, for showing it. Both are none for an empty reward.
    const Ref<IItemInstance>& Item() const { return Item_; }
    Ref<IItemInstance> GetItemInstance() const { return Item_ ? Item_->GetCopy() : nullptr; }

    // The item is copied at either depth.
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;
    void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const override;

private:
    Ref<IItemInstance> Item_;
};

} // namespace Qorv
