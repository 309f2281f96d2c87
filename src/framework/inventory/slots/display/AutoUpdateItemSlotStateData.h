#pragma once
// A slot state that follows one slot of an equipment set, through every change of the set's controller. With none for
// the set and the slot, it is a plain state.

#include "framework/inventory/slots/display/AFollowingSlotStateData.h"

namespace Qorv {

class BaseEquipmentSlotDefinition;
class IInventoryEquipmentSetsModule;

class AutoUpdateItemSlotStateData : public AFollowingSlotStateData {
public:
    AutoUpdateItemSlotStateData(const Ref<IEquipmentSetDefinition>& set, const Ref<BaseEquipmentSlotDefinition>& slot,
                                Vector3 worldPosition, bool autoUpdate);

    const Ref<IEquipmentSetDefinition>& SetDefinition() const { return setDefinition_; }
    const Ref<IEquipmentSlotDefinition>& SlotDefinition() const { return BaseSlotDefinition(); }
    bool AutoUpdate() const { return autoUpdate_; }
    void AutoUpdate(bool autoUpdate) { SetAutoUpdate(autoUpdate); }

    // Switched off, it no longer hears of controllers that come and go, but it still follows the one that it has.
    void SetAutoUpdate(bool autoUpdate);
    void Dispose() override;

private:
    void StartFollowingSet();
    void HandleSetRegistered(const Ref<IEquipmentSetDefinition>& set, const Ref<IEquipController>& controller);
    void HandleSetUnregistered(const Ref<IEquipmentSetDefinition>& set, const Ref<IEquipController>& controller);
    void StopFollowingSet();

    Ref<IEquipmentSetDefinition> setDefinition_;
    Ref<IInventoryEquipmentSetsModule> equipmentSetsModule_;
    bool autoUpdate_ = false;
};

} // namespace Qorv
