/*
 * Keeps the number on a notification in step with the worn pieces that can go up a level. Loading
 * waits for the module with the hero's items, counts once, and then follows two sources of change:
 * the items and the blueprint currency. Both lead to the same full recount, so no running total
 * has to be kept right.
 */
#include "game/inventory/HeroEquipNotificationModule.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/heroequip/gear/BlueprintCurrencyDefinition.h"
#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Entities {

REGISTER_TYPE(HeroEquipNotificationModule);

void HeroEquipNotificationModule::Describe(TypeBuilder<HeroEquipNotificationModule>& type) {
    using Self = HeroEquipNotificationModule;
    type.Base<ABaseLoadableServiceManager>();
    type.Field("ModuleID", &Self::ModuleID_);
    type.Field("AnyEquippedItemUpgradeAvailableNotification", &Self::AnyEquippedItemUpgradeAvailableNotification_);
}

Ref<IInventoryModuleID> HeroEquipNotificationModule::ModuleID() const {
    return ModuleID_;
}

Task<> HeroEquipNotificationModule::LoadRoutine(Action<float> progress) {
    if (const auto& dot = AnyEquippedItemUpgradeAvailableNotification_) dot->OwnNotificationEnabled(false);
    const Ref<IHeroEquipItemsModule> items = co_await AGame::WaitForService<IHeroEquipItemsModule>();
    // The service is awaited by its interface, but the slots and the signal are used through the
    // concrete class. With another implementation the module logs an error and ends its loading
    // without a count or listeners.
    heroEquipItemsModule_ = items.As<HeroEquipItemsModule>();
    if (!heroEquipItemsModule_) {
        Debug::LogError("HeroEquipNotificationModule: not found module of type HeroEquipItemsModule");
        co_return;
    }
    // The signal tells of later changes only, so the state at loading has to be counted here.
    UpdateNotifications();
    heroEquipItemsModule_->InventoryChangedSignal().AddEOFListener(
        Bind<&HeroEquipNotificationModule::UpdateNotifications>(this));
    // Loading doesn't wait for the wallet.
    AGame::OnServiceWeak<ICurrencyManager>(Bind<&HeroEquipNotificationModule::FollowBlueprints>(this));
}

void HeroEquipNotificationModule::FollowBlueprints(const Ref<ICurrencyManager>& wallet) {
    wallet->SignalOnCurrencyChange().AddListener(Bind<&HeroEquipNotificationModule::OnCurrencyChange>(this));
}

void HeroEquipNotificationModule::OnCurrencyChange(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    // Changes of other currencies cause no recount.
    if (pocket.Definition().Is<BlueprintCurrencyDefinition>()) UpdateNotifications();
}

void HeroEquipNotificationModule::UpdateNotifications() {
    // This method is public and may be called before loading has found the items.
    if (!heroEquipItemsModule_ || !AnyEquippedItemUpgradeAvailableNotification_) return;
    int count = 0;
    // A bool adds 0 or 1: with three worn pieces of which two can level up, the count is 2.
    for (const auto& slot : heroEquipItemsModule_->EquipmentSlotDefinitions())
        count += CanLevelUpItemIn(slot);
    AnyEquippedItemUpgradeAvailableNotification_->OwnNotificationsCount(count);
}

bool HeroEquipNotificationModule::CanLevelUpItemIn(const Ref<BaseTypeEquipmentSlotDefinition>& slot) const {
    Ref<HeroEquipItemInstance> item;
    // The item is set only if the slot holds one, so CanLevelUp has to come second; an empty slot
    // counts as no.
    return heroEquipItemsModule_->EquipController()->TryGetEquippedItem(slot, item) && item->CanLevelUp();
}

} // namespace Entities
