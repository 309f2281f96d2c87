/*
 * Turns a record into a reward of several items. The collection is first narrowed to the
 * definitions that can come in the record's rarity, then the amount is drawn from those, with
 * repeats, and a virtual method makes each item.
 */
#include "framework/heroequip/gear/EquipmentRarityRewardPreset.h"

#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/utils/random/RandomHelper.h"

namespace Qorv {

REGISTER_TYPE(AEquipmentRarityRewardPreset);
REGISTER_TYPE_AS("RewPres_EqptRarity", EquipmentRarityRewardPreset);

void AEquipmentRarityRewardPreset::Describe(TypeBuilder<AEquipmentRarityRewardPreset>& type) {
    type.Base<AModifiedRewardPreset>();
    type.Field("Rarity", &AEquipmentRarityRewardPreset::Rarity_).Saved();
    type.Field("ItemCollection", &AEquipmentRarityRewardPreset::ItemCollection_).Saved();
    type.Field("Amount", &AEquipmentRarityRewardPreset::Amount_).Saved("Amt");
}

bool AEquipmentRarityRewardPreset::TryGenerateReward(Simplify, const GeneratorContext&,
                                                     Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    if (!Rarity() || !ItemCollection_) return false;
    // A piece that starts at rare is left out of a draw for fine, but stays in for rare and epic.
    const auto candidates = ItemCollection_->GetItemDefinitions(
        [&](const Ref<ABaseHeroEquipItemDefinition>& item) { return item->StartingRarity() <= Rarity(); });
    // Comes before the draws, so even an amount of 0 fails if nothing fits the rarity.
    if (candidates.empty()) return false;

    const auto items = New<MultiRewardInstance>();
    // With an amount of 0 the reward is empty, and the call still succeeds.
    for (int drawn = 0; drawn < Amount_; ++drawn)
        items->AddReward(New<ItemRewardInstance>(CreateItemInstance(RandomHelper::RandomItem(candidates), Rarity())));
    reward = items;
    return true;
}

Ref<IItemInstance>
EquipmentRarityRewardPreset::CreateItemInstance(const Ref<ABaseHeroEquipItemDefinition>& definition,
                                                const Ref<BaseHeroEquipRarityDefinition>& rarity) const {
    return definition->GenerateItemInstance(rarity, /*level=*/1);
}

} // namespace Qorv
