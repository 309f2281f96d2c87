/*
 * Decides which items may be consumed for a target, and what is given back for them. Both rules
 * read type and rarity through InventoryUtils, so pieces and materials are compared alike. The
 * same-type rule derives one required rarity from the target and uses it both to accept items and
 * to find the refund, which keeps the two in agreement.
 */
#include "framework/heroequip/merging/MergeComponents.h"

#include "framework/heroequip/gear/HeroEquipMaterialModule.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/inventory/rarities/RarityGradeUtils.h"

namespace Qorv {

REGISTER_ENUM(MergeComponentType, SameType, SameItem);
REGISTER_TYPE(AMergeComponent);
REGISTER_TYPE(SameItemMergeComponent);
REGISTER_TYPE(SameTypeMergeComponent);

// Unlike the selection in MergePattern, this does not pass over the target, so a list that holds
// it can give it back as its own match.
bool AMergeComponent::TryGetFirstCompatible(const Ref<IItemInstance>& target, const ItemList& others,
                                            Ref<IItemInstance>& firstCompatible) const {
    const auto found = std::ranges::find_if(others, [&](const auto& other) { return IsCompatible(target, other); });
    firstCompatible = found == others.end() ? nullptr : *found;
    return found != others.end();
}

bool SameItemMergeComponent::IsCompatible(const Ref<IItemInstance>& target, const Ref<IItemInstance>& other) const {
    if (!target || !other || target->BaseDefinition() != other->BaseDefinition()) return false;
    const RarityRef rarity = InventoryUtils::GetRarity(target);
    // The first test keeps two items without a rarity from matching, as none equals none.
    return rarity && rarity == InventoryUtils::GetRarity(other);
}

Ref<IRewardInstance> SameItemMergeComponent::GetRefundInstance(const Ref<IItemInstance>& item) const {
    return New<ItemRewardInstance>(item);
}

bool SameTypeMergeComponent::IsCompatible(const Ref<IItemInstance>& target, const Ref<IItemInstance>& other) const {
    const auto type = InventoryUtils::GetType(target);
    if (!type || type != InventoryUtils::GetType(other)) return false;
    // For an epic-plus target this is epic, so another epic-plus piece does not fit, while an epic
    // piece or material of the type does.
    const RarityRef required = GetRequiredRarity(target);
    return required && required == InventoryUtils::GetRarity(other);
}

Ref<IRewardInstance> SameTypeMergeComponent::GetRefundInstance(const Ref<IItemInstance>& item) const {
    const auto materials = AGame::Service<HeroEquipMaterialModule>();
    if (!materials) throw Exception("Unable to find HeroEquipMaterialModule service");
    const RarityRef rarity = GetRequiredRarity(item);
    const auto type = InventoryUtils::GetType(item);
    // Without a rarity or type to look for there is no refund, which is not an error; a missing
    // service is.
    if (!rarity || !type) return nullptr;

    // The first definition that matches both rarity and type wins.
    for (const Ref<HeroEquipMaterialDefinition>& material : materials->MaterialDefinitions())
        if (material && material->Rarity() == rarity && material->Type() == type)
            return New<ItemRewardInstance>(New<HeroEquipMaterialItemInstance>(material));
    return nullptr;
}

Ref<IRarityDefinition> SameTypeMergeComponent::GetRequiredRarity(const Ref<IItemInstance>& target) const {
    const auto order = AGame::Service<IRarityOrderInventoryModule>();
    if (!order) throw Exception("Unable to find IRarityOrderInventoryModule service");
    // This stays none if the target has no rarity or no base grade is found, and callers take that
    // as no match and no refund.
    RarityRef baseGrade;
    if (const RarityRef rarity = InventoryUtils::GetRarity(target))
        RarityGradeUtils::TryGetBaseGradeRarity(*order, rarity, baseGrade);
    return baseGrade;
}

} // namespace Qorv
