/*
 * Joins a definition to its behaviour for the typed containers. The container's signal is separate
 * from the behaviour's: nothing here forwards one to the other, and NotifyStateUpdated is what
 * dispatches it.
 */
#pragma once
// Holds a definition and owns the behaviour that was made from it. Whoever has asked for a container disposes it.

#include "game/battle/abilities/behaviours/IModifiableBehaviour.h"

namespace Entities {

template <class TDefinition>
class AModifiableBehaviourContainer : public Object, public virtual IModifiableBehaviourContainer<TDefinition> {
public:
    AModifiableBehaviourContainer(Ref<TDefinition> definition, Ref<IModifiableBehaviourInstance> behaviourInstance)
        : definition_(std::move(definition)), behaviourInstance_(std::move(behaviourInstance)) {}

    const Ref<TDefinition>& Definition() const override { return definition_; }
    const Ref<IModifiableBehaviourInstance>& BehaviourInstance() const override { return behaviourInstance_; }
    Signal<>& StateUpdated() override { return stateUpdated_; }

    virtual void NotifyStateUpdated() { stateUpdated_.Dispatch(); }
    // The container's listeners go first, so they hear nothing while the behaviour is torn down.
    void Dispose() override {
        stateUpdated_.RemoveAllListeners();
        if (behaviourInstance_) behaviourInstance_->Dispose();
    }

private:
    // Reached when a caller holds an untyped interface, whose Definition() isn't virtual; both
    // ways lead to the same definition_.
    Ref<IModifiableBehaviourDefinition> UntypedDefinition() const final { return definition_; }

    Ref<TDefinition> definition_;
    Ref<IModifiableBehaviourInstance> behaviourInstance_;
    Signal<> stateUpdated_;
};

} // namespace Entities
