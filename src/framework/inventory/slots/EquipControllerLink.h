#pragma once
// Follows one equipment set for its listeners: it waits for the sets module and for the set's controller, and then
// passes on what happens in the slots. Nobody but its owner keeps it alive, and the owner disposes it.

#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/IEquipController.h"

namespace Qorv {

class IInventoryEquipmentSetsModule;

class IEquipControllerListener {
public:
    virtual ~IEquipControllerListener() = default;

    virtual void HandleEquipControllerLinked(const Ref<IEquipmentSetDefinition>& set,
                                             const Ref<IEquipController>& controller) = 0;
    // The link still has the controller during this call.
    virtual void HandleEquipControllerUnlinked(const Ref<IEquipmentSetDefinition>& set,
                                               const Ref<IEquipController>& controller) = 0;
    virtual void HandleEquippedItemChanged(const Ref<IEquipmentSetDefinition>& set,
                                           const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item,
                                           bool isEquipped) = 0;
};

class EquipControllerLink : public Object {
public:
    // What becomes of a controller that is registered before the link first looks for it. A link that had to wait
    // follows all later registrations either way.
    enum class ExistingController { KeepForGood, KeepWhileRegistered };

    explicit EquipControllerLink(const Ref<BaseEquipmentSetDefinition>& targetSet,
                                 ExistingController existing = ExistingController::KeepForGood);
    // The listener may be called before this returns, and so before the owner has stored the link.
    EquipControllerLink(const Ref<BaseEquipmentSetDefinition>& targetSet,
                        const Ref<IEquipControllerListener>& listener);

    const Ref<BaseEquipmentSetDefinition>& TargetEquipmentSet() const { return targetEquipmentSet_; }
    // None while it waits.
    const Ref<IEquipController>& EquipController() const { return equipController_; }

    // While there is a controller, these tell the listener at once that it is linked or unlinked.
    void RegisterListener(const Ref<IEquipControllerListener>& listener);
    void UnregisterListener(const Ref<IEquipControllerListener>& listener);
    void Dispose();

private:
    void Initialize();
    void HandleSetsModule(const Ref<IInventoryEquipmentSetsModule>& module);
    void HandleSetRegistered(const Ref<IEquipmentSetDefinition>& set, const Ref<IEquipController>& controller);
    void HandleSetUnregistered(const Ref<IEquipmentSetDefinition>& set, const Ref<IEquipController>& controller);
    void Link(const Ref<IEquipController>& controller);
    void Unlink();
    void ForwardItemChange(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item, bool isEquipped);
    void LeaveSetsModule();
    template <class Tell> void TellListeners(const Tell& tell) const;

    Ref<BaseEquipmentSetDefinition> targetEquipmentSet_;
    ExistingController existingController_ = ExistingController::KeepForGood;
    std::vector<Ref<IEquipControllerListener>> equipControllerListeners_;
    Ref<IEquipController> equipController_;
    Ref<IInventoryEquipmentSetsModule> equipmentSetsModule_;
};

} // namespace Qorv
