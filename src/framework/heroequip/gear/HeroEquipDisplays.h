#pragma once
// The item displays that only hero equipment and its materials have.

#include "framework/currency/CurrencyTypes.h"
#include "framework/heroequip/gear/HeroEquipMaterialItemInstance.h"
#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/displays/AItemInstanceDisplay.h"
#include "framework/inventory/displays/ItemMasterDisplay.h"

namespace Qorv {

class AToggleableBehaviour;
class AttributeValueDisplay;

// Row i shows the piece's attribute i, and the rows that are left over are hidden.
void ShowAttributes(const std::vector<Ref<AttributeValueDisplay>>& rows, const HeroEquipItemRef& piece);

class HeroEquipItemMasterDisplay : public ItemMasterDisplay<IBaseHeroEquipItemInstance> {};
class HeroEquipMaterialDisplay : public ItemMasterDisplay<IHeroEquipMaterialItemInstance> {};

// Shows whether levels are on sale at all, and whether the player can pay for this item's next one. It follows the
// wallet too, since other items are paid from the same blueprints.
class HeroEquipLevelUpStateDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<HeroEquipLevelUpStateDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    void OnCurrencyChange(ACurrencyPocket<>&, const ICurrencyChange&) { HandleItemChanged(ItemInstance()); }

    Ref<AToggleableBehaviour> LevelUpReadyToggle_;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

// Shows the answer of the item's last merge check. A new answer is no change of the item: display the item again.
class HeroEquipIsReadyForMergeDisplay : public AItemInstanceDisplay<IBaseHeroEquipItemInstance> {
public:
    static void Describe(TypeBuilder<HeroEquipIsReadyForMergeDisplay>& type);

protected:
    void HandleItemChanged(const HeroEquipItemRef& item) override;

private:
    Ref<AToggleableBehaviour> IsReadyForMergeToggle_;
};

// Shows what a piece adds to the hero. Other items have no such rows.
class HeroEquipAttributesDisplay : public AItemInstanceDisplay<IBaseHeroEquipItemInstance> {
public:
    static void Describe(TypeBuilder<HeroEquipAttributesDisplay>& type);

protected:
    void HandleItemChanged(const HeroEquipItemRef& item) override { ShowAttributes(AttributeDisplays_, item); }

private:
    std::vector<Ref<AttributeValueDisplay>> AttributeDisplays_;
};

} // namespace Qorv
