/*
 * Turns an item into the state of toggles and attribute rows. The HandleItemChanged overrides get
 * the item to show and set their toggles from the level module or from the item's last merge
 * answer. The level display also listens to the wallet between OnShow and OnHide, and then judges
 * the same item again.
 */
#include "framework/heroequip/gear/HeroEquipDisplays.h"

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/inventory/stats/AttributeValueDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemMasterDisplay);
REGISTER_TYPE(HeroEquipMaterialDisplay);
REGISTER_TYPE(HeroEquipLevelUpStateDisplay);
REGISTER_TYPE(HeroEquipIsReadyForMergeDisplay);
REGISTER_TYPE(HeroEquipAttributesDisplay);

// Without a piece or a definition the rows are all hidden. With three rows and two attributes,
// rows 0 and 1 are filled and row 2 goes off; attributes beyond the last row are not shown. A null
// row is skipped but keeps its index, so the rows after it still match their attributes.
void ShowAttributes(const std::vector<Ref<AttributeValueDisplay>>& rows, const HeroEquipItemRef& piece) {
    const auto definition = piece ? piece->HeroEquipItemDefinition() : nullptr;
    for (std::size_t index = 0; index < rows.size(); ++index) {
        if (!rows[index]) continue;
        const bool hasPreset = definition && index < definition->GetAttributes().size();
        rows[index]->GetObject().SetActive(hasPreset);
        if (hasPreset) rows[index]->SetAttribute(definition->GetAttributes()[index], piece);
    }
}

void HeroEquipLevelUpStateDisplay::Describe(TypeBuilder<HeroEquipLevelUpStateDisplay>& type) {
    type.Base<AItemInstanceDisplay>();
    type.Field("LevelUpReadyToggle", &HeroEquipLevelUpStateDisplay::LevelUpReadyToggle_);
    type.Field("AvailableToggle", &HeroEquipLevelUpStateDisplay::AvailableToggle_);
}

void HeroEquipLevelUpStateDisplay::OnShow() {
    AItemInstanceDisplay::OnShow();
    if (const auto wallet = AGame::Service<ICurrencyManager>())
        wallet->SignalOnCurrencyChange().AddListener(Bind<&HeroEquipLevelUpStateDisplay::OnCurrencyChange>(this));
}

void HeroEquipLevelUpStateDisplay::OnHide() {
    AItemInstanceDisplay::OnHide();
    // Names the same method and object as OnShow, which is how the listener is found again.
    if (const auto wallet = AGame::Service<ICurrencyManager>())
        wallet->SignalOnCurrencyChange().RemoveListener(Bind<&HeroEquipLevelUpStateDisplay::OnCurrencyChange>(this));
}

void HeroEquipLevelUpStateDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    if (AvailableToggle_) AvailableToggle_->State(levels != nullptr);
    if (!levels || !LevelUpReadyToggle_) return;

    // Materials are items too, but the cast gives null for them. The toggle then goes off without
    // asking the module, which would read the level through the reference.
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

void HeroEquipAttributesDisplay::Describe(TypeBuilder<HeroEquipAttributesDisplay>& type) {
    type.Base<AItemInstanceDisplay>();
    type.Field("AttributeDisplays", &HeroEquipAttributesDisplay::AttributeDisplays_);
}

} // namespace Qorv
