#pragma once
// Behaviours whose numbers modifiers can change. A definition makes a container, which holds the instance that the
// definition's template has made, if it has one. See docs/game/abilities.md.

#include "framework/modifiers/IModifier.h"

namespace Entities {

template <class TDefinition = void> class IModifiableBehaviourContainer;

class IModifiableBehaviourDefinition {
public:
    virtual ~IModifiableBehaviourDefinition() = default;
    virtual std::string EntityName() const = 0;
    virtual Ref<IModifiableBehaviourContainer<>> GenerateContainer() = 0;
};

class IModifiableBehaviourDefinitionOwner {
public:
    virtual ~IModifiableBehaviourDefinitionOwner() = default;
    // It isn't virtual, so that an owner can hide it with one of a narrower type.
    Ref<IModifiableBehaviourDefinition> Definition() const { return UntypedDefinition(); }

protected:
    virtual Ref<IModifiableBehaviourDefinition> UntypedDefinition() const = 0;
};

class IModifiableBehaviourInstance : public virtual IModifiableBehaviourDefinitionOwner,
                                     public virtual IModifierReceiver {
public:
    virtual Signal<>& StateUpdated() = 0;
    // Between these two, every change of a modifiable variable raises StateUpdated.
    virtual void RegisterListeners() = 0;
    virtual void UnregisterListeners() = 0;
    virtual void Dispose() = 0;
};

class IModifiableBehaviourTemplate {
public:
    virtual ~IModifiableBehaviourTemplate() = default;
    virtual Ref<IModifiableBehaviourInstance>
    GenerateInstance(const Ref<IModifiableBehaviourDefinition>& definition) = 0;
};

template <> class IModifiableBehaviourContainer<void> : public virtual IModifiableBehaviourDefinitionOwner {
public:
    // None if the definition has no template.
    virtual const Ref<IModifiableBehaviourInstance>& BehaviourInstance() const = 0;
    virtual Signal<>& StateUpdated() = 0;
    virtual void Dispose() = 0;
};

template <class TDefinition> class IModifiableBehaviourContainer : public virtual IModifiableBehaviourContainer<> {
public:
    virtual const Ref<TDefinition>& Definition() const = 0;
};

} // namespace Entities
