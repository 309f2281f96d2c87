#include "framework/heroequip/gear/HeroEquipDisplays.h"

#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemMasterDisplay);
REGISTER_TYPE(HeroEquipMaterialDisplay);
REGISTER_TYPE(HeroEquipLevelUpStateDisplay);
REGISTER_TYPE(HeroEquipIsReadyForMergeDisplay);

void HeroEquipLevelUpStateDisplay::Describe(TypeBuilder<HeroEquipLevelUpStateDisplay>& type) {
    type.Base<AItemInstanceDisplay>();
    type.Field("LevelUpReadyToggle", &HeroEquipLevelUpStateDisplay::LevelUpReadyToggle_);
    type.Field("AvailableToggle", &HeroEquipLevelUpStateDisplay::AvailableToggle_);
}

void HeroEquipLevelUpStateDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    if (AvailableToggle_) AvailableToggle_->State(levels != nullptr);
    if (!levels || !LevelUpReadyToggle_) return;

    const auto piece = item.As<IBaseHeroEquipItemInstance>();
    LevelUpReadyToggle_->State(piece && levels->IsLevelUpAvailable(piece));
}

void HeroEquipIsReadyForMergeDisplay::Describe(TypeBuilder<HeroEquipIsReadyForMergeDisplay>& type) {
    type.Base<AItemInstanceDisplay>();
    type.Field("IsReadyForMergeToggle", &HeroEquipIsReadyForMergeDisplay::IsReadyForMergeToggle_);
}

void HeroEquipIsReadyForMergeDisplay::HandleItemChanged(const HeroEquipItemRef& item) {
    if (IsReadyForMergeToggle_) IsReadyForMergeToggle_->State(item && item->IsReadyForMerge());
}

} // namespace Qorv
