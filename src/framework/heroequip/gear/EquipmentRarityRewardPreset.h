#pragma once
// The record by which a chest gives equipment: so many items of one rarity, each drawn anew from a collection.
//   {"$type": "EquipmentRarityRewardPreset", "Rarity": "inventory/rarities/rare",
//    "ItemCollection": "inventory/collections/equipment", "Amount": 2}

#include "framework/heroequip/gear/BaseHeroEquipRarityDefinition.h"
#include "framework/heroequip/gear/ItemCollection.h"
#include "framework/inventory/items/SavedDefinitionRef.h"
#include "framework/rewards/generators/RewardPresets.h"

namespace Qorv {

class AEquipmentRarityRewardPreset : public AModifiedRewardPreset {
public:
    static void Describe(TypeBuilder<AEquipmentRarityRewardPreset>& type);

    const Ref<BaseHeroEquipRarityDefinition>& Rarity() const { return Rarity_.Get(); }
    const Ref<Qorv::ItemCollection>& ItemCollection() const { return ItemCollection_; }
    int Amount() const { return Amount_; }

    // Gives a multi reward, which the preset's modifier doesn't change. False if no item of the collection comes in
    // that rarity.
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

protected:
    virtual Ref<IItemInstance> CreateItemInstance(const Ref<ABaseHeroEquipItemDefinition>& definition,
                                                  const Ref<BaseHeroEquipRarityDefinition>& rarity) const = 0;

private:
    SavedDefinitionRef<BaseHeroEquipRarityDefinition, BaseRarityDefinition> Rarity_;
    Ref<Qorv::ItemCollection> ItemCollection_;
    int Amount_ = 1;
};

// Its items are of level 1.
class EquipmentRarityRewardPreset : public AEquipmentRarityRewardPreset {
protected:
    Ref<IItemInstance> CreateItemInstance(const Ref<ABaseHeroEquipItemDefinition>& definition,
                                          const Ref<BaseHeroEquipRarityDefinition>& rarity) const override;
};

} // namespace Qorv
