#pragma once
// The service that owns the player's hero equipment. It also knows the hero's slots, and the chain of its rarities.

#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/inventory/rarities/IRarityOrderResolver.h"

namespace Qorv {

class BaseTypeEquipmentSlotDefinition;

class IHeroEquipItemsModule : public virtual IService,
                              public virtual IInventoryItemsModule,
                              public virtual IRarityOrderResolver {
public:
    virtual std::vector<Ref<BaseTypeEquipmentSlotDefinition>> EquipmentSlotDefinitions() const = 0;
    virtual const RarityList& AllRarityDefinitions() const = 0;
    const RarityList& Rarities() const final { return AllRarityDefinitions(); }
};

// It is no key: `AGame::Service<IHeroEquipItemsModule>().As<IHeroEquipItemsModuleOf<Item>>()` finds it.
template <class TItemInstance>
class IHeroEquipItemsModuleOf : public virtual IHeroEquipItemsModule,
                                public virtual IInventoryItemsModuleOf<TItemInstance> {};

} // namespace Qorv
