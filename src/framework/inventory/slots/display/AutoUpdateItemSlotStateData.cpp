/*
 * Ties a slot state to a set and not to a fixed controller. While auto update is on, it listens to
 * the sets module and starts or stops following as the set's controller is registered or
 * unregistered. The base class then handles the changes inside that controller.
 */
#include "framework/inventory/slots/display/AutoUpdateItemSlotStateData.h"

#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

AutoUpdateItemSlotStateData::AutoUpdateItemSlotStateData(const Ref<IEquipmentSetDefinition>& set,
                                                         const Ref<BaseEquipmentSlotDefinition>& slot,
                                                         Vector3 worldPosition, bool autoUpdate)
    : AFollowingSlotStateData(slot, worldPosition), setDefinition_(set) {
    // A missing module is logged and otherwise tolerated. Both methods that subscribe and
    // unsubscribe return early without it.
    if (!AGame::TryGetService(equipmentSetsModule_))
        Debug::LogError("[IInventoryEquipmentSetsModule] Service not found");
    // The field starts as false, so passing true subscribes here and passing false changes
    // nothing.
    SetAutoUpdate(autoUpdate);
}

void AutoUpdateItemSlotStateData::SetAutoUpdate(bool autoUpdate) {
    // Asking for the present value returns here. Two calls with true in a row therefore subscribe
    // once.
    if (std::exchange(autoUpdate_, autoUpdate) == autoUpdate) return;
    if (autoUpdate)
        StartFollowingSet();
    else
        StopFollowingSet();
}

void AutoUpdateItemSlotStateData::StartFollowingSet() {
    using Self = AutoUpdateItemSlotStateData;
    if (!equipmentSetsModule_) return;
    equipmentSetsModule_->OnEquipmentSetRegistered().AddListener(Bind<&Self::HandleSetRegistered>(this).Weak());
    equipmentSetsModule_->OnEquipmentSetUnregistered().AddListener(Bind<&Self::HandleSetUnregistered>(this).Weak());
    Ref<IEquipController> controller;
    // A controller registered before the subscription won't be announced again, so it is looked up
    // and handled as if it had just arrived.
    if (equipmentSetsModule_->TryGetEquipmentSetController(setDefinition_, controller))
        HandleSetRegistered(setDefinition_, controller);
}

void AutoUpdateItemSlotStateData::HandleSetRegistered(const Ref<IEquipmentSetDefinition>& set,
                                                      const Ref<IEquipController>& controller) {
    // After switching off and on, the same controller may still be followed. Following it anew
    // would call ShowItem and could overwrite an item that was set silently.
    if (set == setDefinition_ && controller != FollowedController()) Follow(controller);
}

void AutoUpdateItemSlotStateData::HandleSetUnregistered(const Ref<IEquipmentSetDefinition>& set,
                                                        const Ref<IEquipController>&) {
    // The last item stays on show. When a controller is replaced, this runs first and
    // HandleSetRegistered then follows the new one.
    if (set == setDefinition_) StopFollowing();
}

void AutoUpdateItemSlotStateData::StopFollowingSet() {
    using Self = AutoUpdateItemSlotStateData;
    if (!equipmentSetsModule_) return;
    equipmentSetsModule_->OnEquipmentSetRegistered().RemoveListener(Bind<&Self::HandleSetRegistered>(this));
    equipmentSetsModule_->OnEquipmentSetUnregistered().RemoveListener(Bind<&Self::HandleSetUnregistered>(this));
}

void AutoUpdateItemSlotStateData::Dispose() {
    // Needs the module to remove the listeners, so it comes before the reference is dropped. Once
    // that is null, switching auto update on again subscribes to nothing.
    StopFollowingSet();
    equipmentSetsModule_ = nullptr;
    AFollowingSlotStateData::Dispose();
}

} // namespace Qorv
