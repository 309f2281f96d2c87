/*
 * Carries the events of one equipment set from the sets module and the set's controller to the
 * listeners. Initialize asks for the module, HandleSetsModule looks for the controller and
 * subscribes to registrations where needed, and Link and Unlink attach to and detach from the
 * controller's signal. equipController_ is set before listeners hear of a link and cleared only
 * after they have heard of its end. The subscriptions are weak, so they don't prolong the life of
 * the link.
 */
#include "framework/inventory/slots/EquipControllerLink.h"

#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"

namespace Qorv {

EquipControllerLink::EquipControllerLink(const Ref<BaseEquipmentSetDefinition>& targetSet, ExistingController existing)
    : targetEquipmentSet_(targetSet), existingController_(existing) {
    Initialize();
}

EquipControllerLink::EquipControllerLink(const Ref<BaseEquipmentSetDefinition>& targetSet,
                                         const Ref<IEquipControllerListener>& listener)
    : targetEquipmentSet_(targetSet), equipControllerListeners_{listener} {
    // Comes after the listener is in the list, so that a controller found at once is announced to
    // it.
    Initialize();
}

void EquipControllerLink::Initialize() {
    AGame::OnServiceWeak<IInventoryEquipmentSetsModule>(Bind<&EquipControllerLink::HandleSetsModule>(this));
}

void EquipControllerLink::HandleSetsModule(const Ref<IInventoryEquipmentSetsModule>& module) {
    equipmentSetsModule_ = module;
    Ref<IEquipController> controller;
    module->TryGetEquipmentSetController(targetEquipmentSet_, controller);
    // With KeepForGood and a controller already there, nothing is subscribed, and a later
    // registration for the same set goes unnoticed.
    if (!controller || existingController_ == ExistingController::KeepWhileRegistered) {
        module->OnEquipmentSetRegistered().AddListener(Bind<&EquipControllerLink::HandleSetRegistered>(this).Weak());
        module->OnEquipmentSetUnregistered().AddListener(
            Bind<&EquipControllerLink::HandleSetUnregistered>(this).Weak());
    }
    if (controller) Link(controller);
}

void EquipControllerLink::HandleSetRegistered(const Ref<IEquipmentSetDefinition>& set,
                                              const Ref<IEquipController>& controller) {
    if (set != targetEquipmentSet_) return;
    // A set can get a new controller without losing the old one first. Without this, the link
    // would go on hearing the old one as well.
    Unlink();
    Link(controller);
}

void EquipControllerLink::HandleSetUnregistered(const Ref<IEquipmentSetDefinition>& set, const Ref<IEquipController>&) {
    if (set == targetEquipmentSet_) Unlink();
}

void EquipControllerLink::Link(const Ref<IEquipController>& controller) {
    equipController_ = controller;
    // Attached before the listeners are told, so that a change one of them makes in response is
    // passed on too.
    controller->OnEquippedItemChangeEvent().AddListener(Bind<&EquipControllerLink::ForwardItemChange>(this).Weak());
    TellListeners([&](auto& listener) { listener.HandleEquipControllerLinked(targetEquipmentSet_, controller); });
}

void EquipControllerLink::Unlink() {
    // A copy, because the listeners and RemoveListener still need the controller, whatever happens
    // to the member meanwhile.
    const Ref<IEquipController> controller = equipController_;
    if (!controller) return;
    TellListeners([&](auto& listener) { listener.HandleEquipControllerUnlinked(targetEquipmentSet_, controller); });
    controller->OnEquippedItemChangeEvent().RemoveListener(Bind<&EquipControllerLink::ForwardItemChange>(this));
    equipController_ = nullptr;
}

void EquipControllerLink::ForwardItemChange(const Ref<IEquipmentSlotDefinition>& slot, const Ref<IItemInstance>& item,
                                            bool isEquipped) {
    TellListeners(
        [&](auto& listener) { listener.HandleEquippedItemChanged(targetEquipmentSet_, slot, item, isEquipped); });
}

// Walks over a copy of the list, so a listener may register or unregister during the call. One
// that is removed midway is still told this once, and one that is added is not.
template <class Tell> void EquipControllerLink::TellListeners(const Tell& tell) const {
    for (const auto& listener : std::vector(equipControllerListeners_))
        if (listener) tell(*listener);
}

void EquipControllerLink::RegisterListener(const Ref<IEquipControllerListener>& listener) {
    equipControllerListeners_.push_back(listener);
    if (equipController_) listener->HandleEquipControllerLinked(targetEquipmentSet_, equipController_);
}

void EquipControllerLink::UnregisterListener(const Ref<IEquipControllerListener>& listener) {
    if (equipControllerListeners_.empty()) return;
    // Takes out one entry only, so a listener that was registered twice has to be unregistered
    // twice.
    const auto found = std::ranges::find(equipControllerListeners_, listener);
    if (found != equipControllerListeners_.end()) equipControllerListeners_.erase(found);
    if (equipController_ && listener) listener->HandleEquipControllerUnlinked(targetEquipmentSet_, equipController_);
}

void EquipControllerLink::Dispose() {
    // Each listener hears of the unlinking while the controller is still known, the last one
    // first. The Ref made for the call keeps the listener alive after its entry is erased.
    while (!equipControllerListeners_.empty())
        UnregisterListener(Ref(equipControllerListeners_.back()));
    // Comes before Unlink, so that no new registration can link it again. Unlink then has nobody
    // left to tell and just detaches from the controller.
    LeaveSetsModule();
    Unlink();
    targetEquipmentSet_ = nullptr;
}

void EquipControllerLink::LeaveSetsModule() {
    // Matters for a link that is still waiting for the module.
    AGame::CancelOnServiceWeak<IInventoryEquipmentSetsModule>(Bind<&EquipControllerLink::HandleSetsModule>(this));
    const auto module = std::exchange(equipmentSetsModule_, nullptr);
    if (!module) return;
    module->OnEquipmentSetRegistered().RemoveListener(Bind<&EquipControllerLink::HandleSetRegistered>(this));
    module->OnEquipmentSetUnregistered().RemoveListener(Bind<&EquipControllerLink::HandleSetUnregistered>(this));
}

} // namespace Qorv
