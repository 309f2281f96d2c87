#pragma once
// The two signals of an IEquipItem, for an item class to inherit beside its base.

#include "framework/inventory/slots/IEquipItem.h"

namespace Qorv {

class AEquipItem : public virtual IEquipItem {
public:
    EquipSignal& OnItemEquippedEvent() final { return onItemEquippedEvent_; }
    EquipSignal& OnItemUnEquippedEvent() final { return onItemUnEquippedEvent_; }

    void HandleEquipStateChange(const Ref<IEquipController>& controller, const Ref<IEquipmentSlotDefinition>& slot,
                                bool isEquipped) final {
        OnEquipStateChange(controller, slot, isEquipped);
        (isEquipped ? onItemEquippedEvent_ : onItemUnEquippedEvent_).Dispatch(this, slot, controller);
    }

protected:
    // The item's own reaction, before its listeners hear of the change.
    virtual void OnEquipStateChange(const Ref<IEquipController>& controller, const Ref<IEquipmentSlotDefinition>& slot,
                                    bool isEquipped) {}

private:
    EquipSignal onItemEquippedEvent_;
    EquipSignal onItemUnEquippedEvent_;
};

} // namespace Qorv
