#pragma once
// The window of a skill. It equips nothing: its equip button closes it with the card as the result, and the list that
// opened it puts the card into a slot or takes it out.

#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "game/battle/skills/windows/ACardWindowController.h"

namespace Qorv {
class AModifiedValueDefinitions;
}

namespace Entities {

class SkillDetailWindowController : public ACardWindowController {
public:
    static void Describe(TypeBuilder<SkillDetailWindowController>& type);

    Ref<IEquippedCardItemInstance> Item() const { return Card().As<IEquippedCardItemInstance>(); }
    void RefreshItemDetails() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<ICardItemInstance> AsOwnKind(const Ref<IItemInstance>& item) const override;
    void OnEquipButtonClicked() { CloseWindow(Item()); }

    Ref<Button> EquipButton_;
    Ref<AToggleableBehaviour> EquippedToggle_;
    Ref<AModifiedValueDefinitions> ModifiedValueDefinitions_;
};

} // namespace Entities
