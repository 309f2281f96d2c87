#pragma once
// A child display that switches a toggle on while its item sits in a slot of one set. It hears of that only while it is
// shown, and leaves the toggle alone while it has no item.

#include "framework/inventory/displays/AItemInstanceDisplay.h"
#include "framework/inventory/slots/IEquipController.h"

namespace Qorv {

class AToggleableBehaviour;
class BaseEquipmentSetDefinition;

class ItemEquippedStateDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemEquippedStateDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;
    void HandleItemChanged(const Ref<IItemInstance>&) override { UpdateEquippedState(); }

    virtual void UpdateEquippedState();
    virtual void LinkToEquipControllerAndUpdate();
    virtual void UnlinkFromEquipController();

private:
    // Logs why there is none.
    Ref<IEquipController> FindController() const;
    bool HoldsItem(const IEquipController& controller) const;
    void HandleSlotChanged(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item, bool isEquipped);
    void ShowEquipped(bool isEquipped);

    Ref<BaseEquipmentSetDefinition> EquipmentSetDefinition_;
    Ref<AToggleableBehaviour> EquippedToggle_;

    Ref<IEquipController> linkedController_;
};

} // namespace Qorv
