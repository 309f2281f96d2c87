/*
 * Registers, saves, copies and reports a reward that holds one item.
 */
#include "framework/inventory/items/ItemRewardInstance.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IItemWithStack.h"

namespace Qorv {

REGISTER_TYPE_AS("RewInst_Item", ItemRewardInstance);

void ItemRewardInstance::Describe(TypeBuilder<ItemRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Field("Item", &ItemRewardInstance::Item_).Saved("itm");
}

Ref<IRewardInstance> ItemRewardInstance::GetCopy(CopyDepth depth) const {
    // The constructor copies the item, so the two rewards share none. The claimed mark isn't
    // carried over, so the copy of a claimed reward can be claimed again.
    return New<ItemRewardInstance>(Item_);
}

void ItemRewardInstance::PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const {
    const auto definition = Item_ ? Item_->BaseDefinition() : nullptr;
    const auto stack = Item_.As<IItemWithStack>();
    // An item without a stack counts as one unit.
    entries.push_back({definition ? definition->AnalyticsID().ID() : "", stack ? stack->StackCount() : 1});
}

} // namespace Qorv
