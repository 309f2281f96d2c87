#pragma once
// The service that lists the live behaviours, lets modifiers reach them, and reports whatever happens to them through
// one signal. It never disposes a container.

#include "framework/core/services/AService.h"
#include "game/battle/abilities/behaviours/IModifiableBehaviour.h"

#include <functional>
#include <map>

namespace Qorv {
class ModifierManager;
}

namespace Entities {

enum class ModifiableBehaviourChangeType { Updated, Added, Removed };

class ModifiableBehaviourManager : public AServiceManager<ModifiableBehaviourManager>, public virtual IDependencyOwner {
public:
    using ContainerRef = Ref<IModifiableBehaviourContainer<>>;
    using DefinitionRef = Ref<IModifiableBehaviourDefinition>;
    template <class TDefinition, class TContainer> using Generator = std::function<Ref<TContainer>(TDefinition&)>;

    static void Describe(TypeBuilder<ModifiableBehaviourManager>& type);

    const std::vector<ContainerRef>& Containers() const { return containers_; }
    // A container without a behaviour is reported as it comes, but not as it goes.
    Signal<const ContainerRef&, ModifiableBehaviourChangeType>& SystemUpdateRequest() { return systemUpdateRequest_; }
    TypeSet GetDependencies() const override;

    // A definition that has a container of that class already gets no second one.
    ContainerRef Add(const DefinitionRef& definition);
    template <class TDefinition, class TContainer>
    Ref<TContainer> Add(const Ref<TDefinition>& definition, const Generator<TDefinition, TContainer>& generator);
    void AddRange(const std::vector<DefinitionRef>& definitions);
    template <class TDefinition, class TContainer>
    void AddRange(const std::vector<Ref<TDefinition>>& definitions,
                  const Generator<TDefinition, TContainer>& generator) {
        for (const Ref<TDefinition>& definition : definitions)
            Add(definition, generator);
    }

    // Both take the last container of the definition.
    bool Remove(const ContainerRef& container);
    bool Remove(const DefinitionRef& definition);
    bool RemoveAt(int index);
    template <class TContainer> void RemoveRange(std::vector<Ref<TContainer>> containers) {
        for (const ContainerRef container : containers)
            std::erase(containers_, container);
        for (const ContainerRef container : containers)
            UnlinkContainer(container);
    }
    void RemoveAll();

    bool UnlinkContainer(const ContainerRef& container);
    void OnContainerUpdated(const ContainerRef& container);

private:
    void OnCreate() override;
    void Append(const ContainerRef& container);
    void LinkBehaviour(const ContainerRef& container);

    Ref<ModifierManager> modifierManager_;
    std::map<const IModifiableBehaviourInstance*, Action<>> updateListeners_;
    Signal<const ContainerRef&, ModifiableBehaviourChangeType> systemUpdateRequest_;
    std::vector<ContainerRef> containers_;
};

template <class TDefinition, class TContainer>
Ref<TContainer> ModifiableBehaviourManager::Add(const Ref<TDefinition>& definition,
                                                const Generator<TDefinition, TContainer>& generator) {
    if (!definition) return nullptr;
    if (!generator) throw ArgumentNullException("generator");
    for (const ContainerRef& container : containers_)
        if (container.Is<TContainer>() && container->Definition() == DefinitionRef(definition))
            return container.As<TContainer>();

    const Ref<TContainer> container = generator(*definition);
    if (container) Append(container);
    return container;
}

} // namespace Entities
