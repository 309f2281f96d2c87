#pragma once
// Counts the items that can level up in the items module on its object, for a red dot. It counts anew at the end of
// each frame in which those items have changed, but not when currency comes or goes.

#include "framework/inventory/items/IInventoryItemsModule.h"

namespace Qorv {
class GlobalNotificationHolder;
}

namespace Entities {

class LevelUpItemsNotificationUpdater : public Component {
public:
    static void Describe(TypeBuilder<LevelUpItemsNotificationUpdater>& type);

protected:
    void OnStart() override;

private:
    void Recount();

    Ref<GlobalNotificationHolder> NotificationHolder_;

    Ref<IInventoryItemsModule> itemsModule_;
};

} // namespace Entities
