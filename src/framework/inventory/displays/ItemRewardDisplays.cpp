/*
 * Lets an item reward be shown by the same master displays as any item, by unpacking the item and
 * passing it on.
 */
#include "framework/inventory/displays/ItemRewardDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/items/ItemRewardInstance.h"

namespace Qorv {

REGISTER_TYPE(ItemRewardInstanceDisplay);
REGISTER_TYPE(ItemInstanceRewardDisplay);

void ItemRewardInstanceDisplay::Describe(TypeBuilder<ItemRewardInstanceDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    // Required, since the methods below use the display without checking for null.
    type.Field("Display", &ItemRewardInstanceDisplay::Display_).Required();
}

void ItemInstanceRewardDisplay::Describe(TypeBuilder<ItemInstanceRewardDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Field("ItemMasterDisplay", &ItemInstanceRewardDisplay::Display_).Required();
}

bool AItemRewardDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    const auto itemReward = reward.As<ItemRewardInstance>();
    // The master has the last word, so one made for stacks turns down a reward that holds another
    // kind of item.
    return itemReward && Display_->CanDisplay(itemReward->Item());
}

void AItemRewardDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    // Any other reward leaves the master showing what it had.
    if (const auto itemReward = reward.As<ItemRewardInstance>()) Display_->DisplayItemInstance(itemReward->Item());
}

} // namespace Qorv
