/*
 * Keeps the holder's own count equal to the number of items that say they can level up, by a full
 * recount at the start and after inventory changes.
 */
#include "game/heroequip/dots/LevelUpItemsNotificationUpdater.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Entities {

REGISTER_TYPE(LevelUpItemsNotificationUpdater);

void LevelUpItemsNotificationUpdater::Describe(TypeBuilder<LevelUpItemsNotificationUpdater>& type) {
    type.Base<Component>();
    type.Field("NotificationHolder", &LevelUpItemsNotificationUpdater::NotificationHolder_).Required();
}

void LevelUpItemsNotificationUpdater::OnStart() {
    itemsModule_ = GetComponent<IInventoryItemsModule>();
    itemsModule_->InventoryChangedSignal().AddEOFListener(Bind<&LevelUpItemsNotificationUpdater::Recount>(this));
    Recount();
}

void LevelUpItemsNotificationUpdater::Recount() {
    int count = 0;
    // Items without levels add nothing, and the others add 1 or 0: of five items, two without
    // levels and one that cannot level up now, the count is 2.
    for (const Ref<IItemInstance>& item : itemsModule_->GetAllItems())
        if (const auto levelled = item.As<IItemWithLevelUp>()) count += levelled->CanLevelUp();
    if (count != NotificationHolder_->OwnNotificationsCount()) NotificationHolder_->OwnNotificationsCount(count);
}

} // namespace Entities
