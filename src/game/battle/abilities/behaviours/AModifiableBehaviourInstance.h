#pragma once
// What a new kind of behaviour derives from: a template, which holds its numbers in a definition's file, and an
// instance, which lists the variables that modifiers may change.

#include "game/battle/abilities/behaviours/ModifiableBehaviourDefinition.h"

namespace Entities {

class AModifiableBehaviourTemplate : public Object, public virtual IModifiableBehaviourTemplate {
public:
    static void Describe(TypeBuilder<AModifiableBehaviourTemplate>& type);
};

// A behaviour that another brings along.
struct AttachedBehaviour {
    static void Describe(TypeBuilder<AttachedBehaviour>& type);

    Ref<ModifiableBehaviourDefinition> Definition;
    Ref<IModifiableBehaviourContainer<>> Container = nullptr;
};

class AModifiableBehaviourInstance : public Object, public virtual IModifiableBehaviourInstance {
public:
    AModifiableBehaviourInstance(const IModifiableBehaviourTemplate&, Ref<IModifiableBehaviourDefinition> definition)
        : definition_(std::move(definition)) {}

    Signal<>& StateUpdated() override { return stateUpdated_; }
    void RegisterListeners() override;
    void UnregisterListeners() override;
    ModifiableVariableList GetAllModifiableVariables() override;
    std::vector<AttachedBehaviour*> GetAttachedBehaviours();
    void Dispose() override;

protected:
    virtual void PopulateAttachedBehaviours(std::vector<AttachedBehaviour*>& behaviours) {}
    virtual void PopulateModifiableVariables(ModifiableVariableList& variables) {}

private:
    Ref<IModifiableBehaviourDefinition> UntypedDefinition() const final { return definition_; }
    void OnVariableChanged() { stateUpdated_.Dispatch(); }

    Ref<IModifiableBehaviourDefinition> definition_;
    Signal<> stateUpdated_;
};

} // namespace Entities
