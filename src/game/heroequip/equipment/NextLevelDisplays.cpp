/*
 * Shows an item's level as a share of its highest, and an attribute beside its value one level on.
 */
#include "game/heroequip/equipment/NextLevelDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/ui/progress/AProgressBarController.h"

namespace Entities {

REGISTER_TYPE(ItemLevelBarDisplay);
REGISTER_TYPE(NextLevelAttributeDisplay);

void ItemLevelBarDisplay::Describe(TypeBuilder<ItemLevelBarDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("Bar", &ItemLevelBarDisplay::Bar_).Required();
}

void ItemLevelBarDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    const auto levelled = item.As<IItemWithMaxLevel>();
    // Level 15 of 60 fills a quarter of the bar. An item without a highest level leaves it empty.
    Bar_->Progress(levelled ? Math::InverseLerp(0, levelled->MaxLevel(), levelled->Level()) : 0);
}

void NextLevelAttributeDisplay::SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& item) {
    // The level is raised on a copy, so the real piece stays as it is. If that is refused, the
    // attribute appears without a next value.
    const auto next = item->GetCopyAs<IBaseHeroEquipItemInstance>();
    if (next && next->TrySetLevel(next->Level() + 1))
        AttributeUpgradeDisplay::SetAttribute(preset, item, next);
    else
        AttributeUpgradeDisplay::SetAttribute(preset, item);
}

} // namespace Entities
