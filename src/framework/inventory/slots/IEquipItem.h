#pragma once
// An item that wants to hear when it enters or leaves a slot. Items can be equipped without it.

#include "framework/inventory/slots/IEquipmentSlotDefinition.h"

namespace Qorv {

class IEquipController;

class IEquipItem {
public:
    using EquipSignal =
        Signal<const Ref<IEquipItem>&, const Ref<IEquipmentSlotDefinition>&, const Ref<IEquipController>&>;

    virtual ~IEquipItem() = default;

    virtual EquipSignal& OnItemEquippedEvent() = 0;
    virtual EquipSignal& OnItemUnEquippedEvent() = 0;
    // The controller calls this. The item reacts first, and then dispatches one of the two signals.
    virtual void HandleEquipStateChange(const Ref<IEquipController>& controller,
                                        const Ref<IEquipmentSlotDefinition>& slot, bool isEquipped) = 0;
};

} // namespace Qorv
