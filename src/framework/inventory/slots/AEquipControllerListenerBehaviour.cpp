/*
 * Ties a component to the controller of its equipment set. OnStart makes a link for the set and
 * registers a private listener with it, the listener hands each call on to the component's own
 * handlers, and OnDestroy disposes of the link.
 */
#include "framework/inventory/slots/AEquipControllerListenerBehaviour.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

// Passes the link's calls on without the set, which the component knows.
class AEquipControllerListenerBehaviour::Listener : public Object, public virtual IEquipControllerListener {
public:
    explicit Listener(AEquipControllerListenerBehaviour* owner) : owner_(owner) {}

    void HandleEquipControllerLinked(const Ref<IEquipmentSetDefinition>&,
                                     const Ref<IEquipController>& controller) override {
        owner_->HandleEquipControllerLinked(controller);
    }
    void HandleEquipControllerUnlinked(const Ref<IEquipmentSetDefinition>&,
                                       const Ref<IEquipController>& controller) override {
        owner_->HandleEquipControllerUnlinked(controller);
    }
    void HandleEquippedItemChanged(const Ref<IEquipmentSetDefinition>&, const Ref<IEquipmentSlotDefinition>& slot,
                                   const Ref<IItemInstance>& item, bool isEquipped) override {
        owner_->HandleEquippedItemChanged(slot, item, isEquipped);
    }

private:
    // The component holds the link, and the link is given this listener, so a strong reference
    // back to the component could close a cycle that keeps them all alive.
    WeakRef<AEquipControllerListenerBehaviour> owner_;
};

REGISTER_TYPE(AEquipControllerListenerBehaviour);

void AEquipControllerListenerBehaviour::Describe(TypeBuilder<AEquipControllerListenerBehaviour>& type) {
    type.Base<Component>();
    // Only the set comes from data. The link is made anew at each start and is left out here.
    type.Field("TargetEquipmentSet", &AEquipControllerListenerBehaviour::TargetEquipmentSet_);
}

// The listener comes second, so that the component is active by the time it hears of a controller.
void AEquipControllerListenerBehaviour::OnStart() {
    link_ = New<EquipControllerLink>(TargetEquipmentSet_, EquipControllerLink::ExistingController::KeepWhileRegistered);
    link_->RegisterListener(New<Listener>(this));
}

void AEquipControllerListenerBehaviour::OnDestroy() {
    // There is no link if the start hook never ran. The pointer isn't cleared, so
    // EquipController() goes on asking the link after this.
    if (link_) link_->Dispose();
}

} // namespace Qorv
