/*
 * Keeps the list of containers and reports their events through one signal. Append stores a
 * container, links its behaviour and reports Added; after that, each StateUpdated of the behaviour
 * comes back through OnContainerUpdated as Updated, until UnlinkContainer undoes the link and
 * reports Removed. updateListeners_ remembers the listener of each linked behaviour so that the
 * same one can be taken off again. OnCreate must have run before a behaviour is linked, since
 * linking uses modifierManager_.
 */
#include "game/battle/abilities/behaviours/ModifiableBehaviourManager.h"

#include "engine/reflection/Describe.h"
#include "framework/modifiers/ModifierManager.h"

namespace Entities {

REGISTER_TYPE(ModifiableBehaviourManager);

void ModifiableBehaviourManager::Describe(TypeBuilder<ModifiableBehaviourManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IDependencyOwner, ILoadInterface>();
}

TypeSet ModifiableBehaviourManager::GetDependencies() const {
    return TypeSet::Of<ModifierManager>();
}

void ModifiableBehaviourManager::OnCreate() {
    AServiceManager::OnCreate();
    modifierManager_ = AGame::Service<ModifierManager>();
}

ModifiableBehaviourManager::ContainerRef ModifiableBehaviourManager::Add(const DefinitionRef& definition) {
    // The template arguments are spelled out because they can't be deduced from a member pointer.
    // With the untyped container as the class, a container of any class counts as the definition's
    // existing one.
    return Add<IModifiableBehaviourDefinition, IModifiableBehaviourContainer<>>(
        definition, &IModifiableBehaviourDefinition::GenerateContainer);
}

void ModifiableBehaviourManager::AddRange(const std::vector<DefinitionRef>& definitions) {
    for (const DefinitionRef& definition : definitions)
        Add(definition);
}

void ModifiableBehaviourManager::Append(const ContainerRef& container) {
    containers_.push_back(container);
    // Linking comes before the report, so whoever hears Added finds the container listed and its
    // behaviour already known to the modifier manager.
    if (container->BehaviourInstance()) LinkBehaviour(container);
    systemUpdateRequest_.Dispatch(container, ModifiableBehaviourChangeType::Added);
}

void ModifiableBehaviourManager::LinkBehaviour(const ContainerRef& container) {
    // The container owns the behaviour that keeps this listener, so the listener must not own the container.
    const Action<> listener = [self = Ref(this), updated = WeakRef<IModifiableBehaviourContainer<>>(container)] {
        if (self) self->OnContainerUpdated(updated.Lock());
    };
    const Ref<IModifiableBehaviourInstance>& behaviour = container->BehaviourInstance();
    // The key is the instance's address, so a behaviour can have one listener at most; emplace
    // leaves an existing entry as it was.
    if (!updateListeners_.emplace(behaviour.Get(), listener).second)
        throw ArgumentException("The behaviour belongs to another container already.");
    behaviour->StateUpdated().AddListener(listener);
    modifierManager_->AddReceiver(behaviour);
}

bool ModifiableBehaviourManager::Remove(const ContainerRef& container) {
    return container && container->Definition() && Remove(container->Definition());
}

bool ModifiableBehaviourManager::Remove(const DefinitionRef& definition) {
    // Walks from the back: with containers of definitions A, B, A, removing A takes index 2 and
    // leaves index 0.
    for (int index = static_cast<int>(containers_.size()) - 1; index >= 0; --index) {
        if (containers_[index]->Definition() != definition) continue;
        RemoveAt(index);
        return true;
    }
    return false;
}

bool ModifiableBehaviourManager::RemoveAt(int index) {
    if (index < 0 || index >= std::ssize(containers_)) return false;
    // This reference keeps the container alive after the list has dropped its own.
    const ContainerRef container = containers_[index];
    containers_.erase(containers_.begin() + index);
    return UnlinkContainer(container);
}

void ModifiableBehaviourManager::RemoveAll() {
    // Listeners may change the list, so a copy is walked.
    for (const ContainerRef& container : std::vector(containers_))
        UnlinkContainer(container);
    updateListeners_.clear();
    containers_.clear();
}

bool ModifiableBehaviourManager::UnlinkContainer(const ContainerRef& container) {
    if (!container || !container->BehaviourInstance()) return false;
    const Ref<IModifiableBehaviourInstance>& behaviour = container->BehaviourInstance();
    // The listener goes before the receiver does, so if losing its modifiers changes the
    // behaviour's variables, no Updated is reported for a container that is leaving.
    if (const auto entry = updateListeners_.extract(behaviour.Get()))
        behaviour->StateUpdated().RemoveListener(entry.mapped());
    modifierManager_->RemoveReceiver(behaviour);
    systemUpdateRequest_.Dispatch(container, ModifiableBehaviourChangeType::Removed);
    return true;
}

void ModifiableBehaviourManager::OnContainerUpdated(const ContainerRef& container) {
    systemUpdateRequest_.Dispatch(container, ModifiableBehaviourChangeType::Updated);
}

} // namespace Entities
