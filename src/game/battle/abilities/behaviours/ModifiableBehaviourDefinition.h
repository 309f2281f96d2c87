#pragma once
// The asset from which a behaviour is made, and the base that it shares with the definitions of abilities.

#include "framework/data/definitions/SavedDefinition.h"
#include "game/battle/abilities/behaviours/AModifiableBehaviourContainer.h"

namespace Entities {

class AUniqueModifiableBehaviourDefinition : public SavedDefinition, public virtual IModifiableBehaviourDefinition {
public:
    static void Describe(TypeBuilder<AUniqueModifiableBehaviourDefinition>& type);

    std::string EntityName() const override { return BehaviourEntityName(); }
    Ref<IModifiableBehaviourContainer<>> GenerateContainer() override { return GenerateBehaviourContainer(); }

protected:
    virtual std::string BehaviourEntityName() const = 0;
    virtual Ref<IModifiableBehaviourContainer<>> GenerateBehaviourContainer() = 0;

    // The behaviour listens to its variables already. Without a template there is none.
    Ref<IModifiableBehaviourInstance> GenerateBehaviour(const Ref<IModifiableBehaviourTemplate>& behaviourTemplate);
};

class ModifiableBehaviourDefinition : public AUniqueModifiableBehaviourDefinition {
public:
    static void Describe(TypeBuilder<ModifiableBehaviourDefinition>& type);

private:
    std::string BehaviourEntityName() const override { return "BehaviourInstance (" + UniqueID() + ")"; }
    Ref<IModifiableBehaviourContainer<>> GenerateBehaviourContainer() override;

    Ref<IModifiableBehaviourTemplate> Template_;
};

class ModifiableBehaviourContainer : public AModifiableBehaviourContainer<ModifiableBehaviourDefinition> {
public:
    using AModifiableBehaviourContainer::AModifiableBehaviourContainer;
};

} // namespace Entities
