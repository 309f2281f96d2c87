#pragma once
// Counts the worn pieces whose next level can be paid, for a red dot. It counts anew at the end of each frame in which
// the hero's items have changed.

#include "framework/core/services/AService.h"
#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {
class BaseTypeEquipmentSlotDefinition;
class GlobalNotificationHolder;
class HeroEquipItemsModule;
class InventoryModuleID;
} // namespace Qorv

namespace Entities {

class HeroEquipNotificationModule : public ALoadableServiceManager<HeroEquipNotificationModule>,
                                    public virtual IInventoryModule {
public:
    static void Describe(TypeBuilder<HeroEquipNotificationModule>& type);

    Ref<IInventoryModuleID> ModuleID() const override;
    void UpdateNotifications();

protected:
    Task<> LoadRoutine(Action<float> progress) override;

private:
    bool CanLevelUpItemIn(const Ref<BaseTypeEquipmentSlotDefinition>& slot) const;

    Ref<InventoryModuleID> ModuleID_;
    Ref<GlobalNotificationHolder> AnyEquippedItemUpgradeAvailableNotification_; // Optional.

    Ref<HeroEquipItemsModule> heroEquipItemsModule_;
};

} // namespace Entities
