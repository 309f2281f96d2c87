#pragma once
// Counts the worn pieces whose next level can be paid, for a red dot. It counts anew at the end of each frame in which
// the hero's items have changed, and whenever blueprints come or go.

#include "framework/core/services/AService.h"
#include "framework/currency/CurrencyTypes.h"
#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {
class BaseTypeEquipmentSlotDefinition;
class GlobalNotificationHolder;
class HeroEquipItemsModule;
class ICurrencyManager;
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
    void FollowBlueprints(const Ref<ICurrencyManager>& wallet);
    void OnCurrencyChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change);
    bool CanLevelUpItemIn(const Ref<BaseTypeEquipmentSlotDefinition>& slot) const;

    Ref<InventoryModuleID> ModuleID_;
    Ref<GlobalNotificationHolder> AnyEquippedItemUpgradeAvailableNotification_; // Optional.

    Ref<HeroEquipItemsModule> heroEquipItemsModule_;
};

} // namespace Entities
