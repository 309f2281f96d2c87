#pragma once
// The base of components that follow one equipment set, from their start hook until they are destroyed, through every
// change of its controller. A subclass that overrides OnStart or OnDestroy calls the base first.

#include "framework/inventory/slots/EquipControllerLink.h"

namespace Qorv {

class AEquipControllerListenerBehaviour : public Component {
public:
    static void Describe(TypeBuilder<AEquipControllerListenerBehaviour>& type);

    const Ref<BaseEquipmentSetDefinition>& TargetEquipmentSet() const { return TargetEquipmentSet_; }
    Ref<IEquipController> EquipController() const { return link_ ? link_->EquipController() : nullptr; }
    // Whether it has a controller.
    bool IsActive() const { return bool(EquipController()); }

protected:
    void OnStart() override;
    void OnDestroy() override;

    virtual void HandleEquipControllerLinked(const Ref<IEquipController>& controller) = 0;
    // The component is still active during this call.
    virtual void HandleEquipControllerUnlinked(const Ref<IEquipController>& controller) = 0;
    virtual void HandleEquippedItemChanged(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item,
                                           bool isEquipped) = 0;

private:
    class Listener;

    Ref<BaseEquipmentSetDefinition> TargetEquipmentSet_;

    Ref<EquipControllerLink> link_;
};

} // namespace Qorv
