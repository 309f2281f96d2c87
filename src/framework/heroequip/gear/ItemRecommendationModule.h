#pragma once
// Keeps the recommendations for one set. It waits for the hero equipment module that has its ID, and then looks at all
// types at the end of a frame in which those items have changed, and at one type when one of its slots changes.

#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "framework/heroequip/gear/IItemRecommendationModule.h"
#include "framework/inventory/items/AInventoryModule.h"
#include "framework/inventory/slots/EquipControllerLink.h"

namespace Qorv {

class BaseTypeEquipmentSlotDefinition;
class IHeroEquipItemsModule;

class AItemRecommendationModule : public AInventoryModule,
                                  public virtual IItemRecommendationModule,
                                  public virtual IEquipControllerListener {
public:
    static void Describe(TypeBuilder<AItemRecommendationModule>& type);

    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    Ref<IEquipmentSetDefinition> EquipmentSetDefinition() const override { return EquipmentSetDefinition_; }
    InfoSignal& OnEquipmentInfoChangedEvent() override { return onEquipmentInfoChanged_; }
    bool TryGetEquipmentTypeInfo(const Ref<IItemTypeDefinition>& type, EquipmentTypeCachedInfo& info) const override;

    void HandleEquipControllerLinked(const Ref<IEquipmentSetDefinition>& set,
                                     const Ref<IEquipController>& controller) override;
    void HandleEquipControllerUnlinked(const Ref<IEquipmentSetDefinition>& set,
                                       const Ref<IEquipController>& controller) override;
    void HandleEquippedItemChanged(const Ref<IEquipmentSetDefinition>& set, const Ref<IEquipmentSlotDefinition>& slot,
                                   const Ref<IItemInstance>& item, bool isEquipped) override;

    // Of all types; of the slot's type.
    virtual void RefreshEquipmentSlotInfo(const IEquipController& controller);
    virtual void RefreshEquipmentSlotInfo(const IEquipController& controller,
                                          const BaseTypeEquipmentSlotDefinition& slot);

protected:
    void OnCreate() override { WaitForModules(); }
    void OnDestroy() override;
    void HandleModuleAvailable(const Ref<IInventoryModule>& module) override;

    // The item as equipment, or none if it isn't of the class that this module is about.
    virtual HeroEquipItemRef AsEquipment(const Ref<IItemInstance>& item) const = 0;

private:
    struct Entry {
        Ref<IItemTypeDefinition> Type;
        EquipmentTypeCachedInfo Info;
    };

    void HandleInventoryChanged();
    Entry& EntryOf(const Ref<IItemTypeDefinition>& type);
    void Recount(Entry& entry, const IEquipController& controller, const ItemList& owned) const;
    void CountWorn(EquipmentTypeCachedInfo& info, const Ref<IItemInstance>& item) const;
    HeroEquipItemRef AsValidEquipment(const Ref<IItemInstance>& item) const;
    ItemList OwnedItems() const;

    Ref<InventoryModuleID> ModuleID_;
    Ref<BaseEquipmentSetDefinition> EquipmentSetDefinition_;

    Ref<IHeroEquipItemsModule> heroEquipItemsModule_;
    Ref<EquipControllerLink> equipControllerLink_;
    std::vector<Entry> cachedEquipmentTypeInfo_; // In the order of the slots.
    InfoSignal onEquipmentInfoChanged_;
};

template <class TItem> class ItemRecommendationModule : public AItemRecommendationModule {
    HeroEquipItemRef AsEquipment(const Ref<IItemInstance>& item) const override { return item.As<TItem>(); }
};

class HeroEquipItemRecommendationModule : public ItemRecommendationModule<HeroEquipItemInstance> {};

} // namespace Qorv
