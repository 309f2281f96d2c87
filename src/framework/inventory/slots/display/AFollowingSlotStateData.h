#pragma once
// The base of the slot states that show what an equip controller has in their slot. A subclass finds the controller.

#include "framework/inventory/slots/IEquipController.h"
#include "framework/inventory/slots/display/ItemSlotStateData.h"

namespace Qorv {

class AFollowingSlotStateData : public ItemSlotStateData {
public:
    void Dispose() override;

protected:
    using ItemSlotStateData::ItemSlotStateData;

    const Ref<IEquipController>& FollowedController() const { return equipController_; }
    // Shows the controller's item at once. If its slot is empty, the state goes on showing what it showed.
    void Follow(const Ref<IEquipController>& controller);
    void StopFollowing();

private:
    void HandleSlotChanged(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item, bool isEquipped);

    Ref<IEquipController> equipController_;
};

} // namespace Qorv
