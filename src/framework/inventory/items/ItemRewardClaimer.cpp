/*
 * Moves the item of an item reward into the inventory and then marks the reward as claimed. The
 * checks run from the service through the reward to its item, and the mark is set only after the
 * inventory has taken the item. A refused reward thus stays unclaimed and can be tried again.
 */
#include "framework/inventory/items/ItemRewardClaimer.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ItemRewardClaimer);

bool ItemRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) {
    const auto inventory = AGame::Service<IInventoryManager>();
    if (!inventory) return Refuse(Log::I(this) + "Unable to get IInventoryManager");

    Ref<ItemRewardInstance> itemReward;
    // A reward of another kind or one claimed already isn't an error here, so it skips Refuse.
    if (!TryCastToTargetInstance(reward, itemReward) || itemReward->IsClaimed()) return false;

    // This is a further copy, so the reward's own item never enters the inventory.
    const auto item = itemReward->GetItemInstance();
    if (!item) return Refuse(Format("[{0}].TryClaim() Item instance is null!", TypeName()));

    // The inventory would answer true for an invalid item of a class that it knows, and yet not take it.
    if (!item->IsValid() || !inventory->TryAddItem(item)) {
        const auto definition = item->BaseDefinition();
        return Refuse(Format("{0}IInventoryManager is unable to add '{1}' ({2})", Log::I(this),
                             definition ? definition->UniqueID() : "", item.AsObject()->TypeName()));
    }
    itemReward->IsClaimed(true);
    return true;
}

bool ItemRewardClaimer::Refuse(std::string_view message) const {
    Debug::LogError(message, this);
    return false;
}

} // namespace Qorv
