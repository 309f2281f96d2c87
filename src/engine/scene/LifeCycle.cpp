/*
 * Decides when the hooks of components run. Refresh works out which objects are active, then
 * creates and enables or disables the components concerned; new ones wait for RunStartHooks, which
 * also puts them on the lists that Run walks. Destruction marks its victims as dying, runs their
 * last hooks and only then buries them. Hooks may change the scene while they run, so the loops
 * around them walk lists of their own and check each component again before its turn.
 */
#include "engine/scene/LifeCycle.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace Engine {
namespace {

std::vector<Ref<Component>> waitingForStart;
std::vector<Ref<Object>> condemned;

// The result is a separate list, so hooks may change the hierarchy while a caller walks it.
std::vector<Ref<Component>> ComponentsBelow(const SceneObject& root) {
    return root.GetComponentsInChildren<Component>(Search::IncludeInactive);
}

} // namespace

// The components that want one of the regular hooks. Those that no longer do are dropped when the walk meets them.
struct LifeCycle::HookList {
    // The order is kept here, so that checking it doesn't fetch every component from memory.
    struct Entry {
        Ref<Component> component;
        // Taken when the component is listed; a later change of its own order doesn't move the
        // entry.
        int executionOrder;
    };

    // This list's bit in a component's wantedHooks_ and listedHooks_.
    Component::RegularHook flag;
    void (Component::*hook)();
    std::vector<Entry> entries;
    // Cleared by List, so that Run checks the order only after additions.
    bool isSorted = true;
};

LifeCycle::HookList LifeCycle::physicsStepList_{Component::PhysicsStepHook, &Component::OnPhysicsStep};
LifeCycle::HookList LifeCycle::frameList_{Component::FrameHook, &Component::OnFrame};
LifeCycle::HookList LifeCycle::lateFrameList_{Component::LateFrameHook, &Component::OnLateFrame};

void LifeCycle::Place(SceneObject& root) {
    for (const Ref<Component>& component : ComponentsBelow(root))
        if (component) Place(*component);
}

void LifeCycle::Place(Component& component) {
    Logger::Guard([&] { component.OnPlaced(); }, &component);
}

// Finishes each pass for all roots before the next: active states, then OnCreate, then OnEnable or
// OnDisable. An OnEnable thus finds the components that woke with it already created.
void LifeCycle::Refresh(std::span<const Ref<SceneObject>> roots) {
    Components changed;
    for (const Ref<SceneObject>& root : roots) {
        if (!root) continue;
        const Transform* parent = root->transform_->parent_;
        // Without a parent, an object can be active only if it belongs to a scene.
        UpdateActiveStates(*root, parent ? parent->GetObject().isActiveInHierarchy_ : root->scene_ != nullptr, changed);
    }
    SortByExecutionOrder(changed);
    for (const Ref<Component>& component : changed)
        if (component) Create(*component);
    for (const Ref<Component>& component : changed)
        if (component) EnableOrDisable(*component);
}

void LifeCycle::Refresh(SceneObject& root) {
    Refresh(std::array{Ref(&root)});
}

void LifeCycle::Refresh(Component& component) {
    if (!component.object_) return;
    // Has to come first, as EnableOrDisable doesn't enable what isn't created.
    Create(component);
    EnableOrDisable(component);
}

void LifeCycle::UpdateActiveStates(SceneObject& object, bool isParentActive, Components& changed) {
    const bool isActive = isParentActive && object.isActiveSelf_ && !object.isDying_;
    // If this state stays the same, nothing changes below either: switching an object under an
    // inactive parent ends here.
    if (std::exchange(object.isActiveInHierarchy_, isActive) == isActive) return;
    changed.insert(changed.end(), object.components_.begin(), object.components_.end());
    for (const Transform* child : object.transform_->children_)
        UpdateActiveStates(child->GetObject(), isActive, changed);
}

void LifeCycle::SortByExecutionOrder(Components& components) {
    const auto order = [](const Ref<Component>& component) { return component ? component->executionOrder_ : 0; };
    // A stable sort keeps parents before their children where the order is equal.
    if (!std::ranges::is_sorted(components, {}, order)) std::ranges::stable_sort(components, {}, order);
}

void LifeCycle::Create(Component& component) {
    if (component.isCreated_ || component.isDying_ || !component.object_->isActiveInHierarchy_) return;
    // Set before the hook, so that a Refresh from within OnCreate doesn't run it again.
    component.isCreated_ = true;
    Logger::Guard([&] { component.OnCreate(); }, &component);
}

void LifeCycle::EnableOrDisable(Component& component) {
    const bool isAwake = !component.isDying_ && component.object_ && component.object_->isActiveInHierarchy_;
    // Stands before the return below, because a disabled component can have routines although its
    // running state doesn't change.
    if (!isAwake) component.StopAllRoutines();
    const bool shouldRun = isAwake && component.isCreated_ && component.isEnabled_;
    // Hooks run only on a difference, so repeated calls do no harm. The new state is stored first,
    // for hooks that lead back here.
    if (std::exchange(component.isRunning_, shouldRun) == shouldRun) return;
    if (!shouldRun) return Logger::Guard([&] { component.OnDisable(); }, &component);

    // Run may have dropped a started component while it was off. One that hasn't started is listed
    // by RunStartHooks, so that no regular hook comes before OnStart.
    if (component.isStarted_)
        List(component);
    else
        waitingForStart.emplace_back(&component);
    Logger::Guard([&] { component.OnEnable(); }, &component);
}

template <class Hook> void LifeCycle::TellCreated(const Components& components, Hook hook) {
    for (const Ref<Component>& component : components)
        if (component && component->isCreated_ && !component->isDying_)
            Logger::Guard([&] { hook(*component); }, component.Get());
}

void LifeCycle::TellParentChange(SceneObject& root) {
    TellCreated(ComponentsBelow(root), [](Component& component) { component.OnParentChange(); });
}

void LifeCycle::TellChildrenChange(SceneObject& parent) {
    // A copy, since a hook may add or remove components.
    TellCreated({parent.components_.begin(), parent.components_.end()},
                [](Component& component) { component.OnChildrenChange(); });
}

void LifeCycle::RunStartHooks() {
    // OnStart may enable further components. They join a new queue, and the loop starts them in
    // this same call.
    while (!waitingForStart.empty()) {
        Components starting = std::exchange(waitingForStart, {});
        SortByExecutionOrder(starting);
        for (const Ref<Component>& component : starting) {
            // A component enabled twice before its start is queued twice, and the exchange lets it
            // through once. One that is off now stays unstarted, and enabling it queues it again.
            if (!component || !component->isRunning_ || std::exchange(component->isStarted_, true)) continue;
            List(*component);
            Logger::Guard([&] { component->OnStart(); }, component.Get());
        }
    }
}

void LifeCycle::List(Component& component) {
    for (HookList* list : {&physicsStepList_, &frameList_, &lateFrameList_}) {
        // A component switched off and on between two walks is still on the list, and the second
        // test keeps it from being added twice.
        if (!(component.wantedHooks_ & list->flag) || (component.listedHooks_ & list->flag)) continue;
        component.listedHooks_ |= list->flag;
        list->entries.push_back({&component, component.executionOrder_});
        list->isSorted = false;
    }
}

void LifeCycle::RunPhysicsStepHooks() {
    Run(physicsStepList_);
}

void LifeCycle::RunFrameHooks() {
    Run(frameList_);
}

void LifeCycle::RunLateFrameHooks() {
    Run(lateFrameList_);
}

void LifeCycle::Run(HookList& list) {
    RunStartHooks();
    constexpr auto order = &HookList::Entry::executionOrder;
    if (!std::exchange(list.isSorted, true) && !std::ranges::is_sorted(list.entries, {}, order))
        std::ranges::stable_sort(list.entries, {}, order);

    // What hooks add during the walk lies beyond this count and waits for the next one. Such
    // additions can move the entries in memory, hence the access by index.
    const std::size_t count = list.entries.size();
    // Entries that stay close the gaps: if B of A, B, C is dropped, C moves to index 1, kept ends
    // at 2, and the erase below removes index 2.
    std::size_t kept = 0;
    for (std::size_t index = 0; index < count; ++index) {
        Component* component = list.entries[index].component.Get();
        if (!component) continue;
        if (component->isRunning_) Logger::Guard([&] { (component->*list.hook)(); }, component);
        // Tested after the hook, which may have disabled the component or, if not overridden,
        // cleared its wanted bit. Clearing the listed bit lets List add it again.
        if (!component->isRunning_ || !(component->wantedHooks_ & list.flag))
            component->listedHooks_ &= ~list.flag;
        else if (kept++ != index)
            list.entries[kept - 1] = std::move(list.entries[index]);
    }
    list.entries.erase(list.entries.begin() + kept, list.entries.begin() + count);
}

void LifeCycle::TellAppPause(bool isPaused) {
    TellCreated(Scene::FindAllComponents<Component>(), [&](Component& component) { component.OnAppPause(isPaused); });
}

void LifeCycle::TellAppFocus(bool hasFocus) {
    TellCreated(Scene::FindAllComponents<Component>(), [&](Component& component) { component.OnAppFocus(hasFocus); });
}

void LifeCycle::TellAppQuit() {
    TellCreated(Scene::FindAllComponents<Component>(), [](Component& component) { component.OnAppQuit(); });
}

void LifeCycle::Condemn(Ref<Object> objectOrComponent) {
    condemned.push_back(std::move(objectOrComponent));
}

void LifeCycle::DestroyCondemned() {
    // Last hooks may condemn more, which then goes in this same call.
    while (!condemned.empty()) {
        for (const Ref<Object>& victim : std::exchange(condemned, {})) {
            Engine::DestroyNow(victim.As<SceneObject>());
            // For a transform this throws; the guard lets the remaining victims go all the same.
            Logger::Guard([&] { Engine::DestroyNow(victim.As<Component>()); });
        }
    }
}

// Marks all, runs all last hooks, then buries all, so that a hook can still read the objects that
// go along with its own.
void LifeCycle::DestroyNow(std::span<const Ref<SceneObject>> roots) {
    // Who is marked here goes, even if a hook moves it to another parent.
    std::vector<Ref<SceneObject>> objects;
    Components components;
    for (const Ref<SceneObject>& root : roots)
        if (root) MarkDying(*root, objects, components);
    RunLastHooks(components);
    // Bury takes children along, so a later entry may be gone already.
    for (const Ref<SceneObject>& object : objects)
        if (object) Bury(*object);
}

void LifeCycle::DestroyNow(Component& component) {
    if (component.isDying_) return;
    const Ref<SceneObject> object = component.object_;
    if (&component == object->transform_)
        throw InvalidOperationException("A transform can only be destroyed together with its object.");
    // Makes EnableOrDisable see the component as no longer awake, and a second DestroyNow from one
    // of its hooks return at once.
    component.isDying_ = true;
    RunLastHooks({&component});
    if (object) std::erase(object->components_, &component);
    Graveyard::Bury(component);
}

void LifeCycle::MarkDying(SceneObject& object, std::vector<Ref<SceneObject>>& objects, Components& components) {
    // What is dying already is skipped, here and among the components, so last hooks don't run
    // twice.
    if (std::exchange(object.isDying_, true)) return;
    object.isActiveInHierarchy_ = false;
    objects.emplace_back(&object);
    for (Component* component : object.components_)
        if (!std::exchange(component->isDying_, true)) components.emplace_back(component);
    for (const Transform* child : object.transform_->children_)
        MarkDying(child->GetObject(), objects, components);
}

// Expects the components to be marked as dying. All of them are disabled before the first
// OnDestroy runs.
void LifeCycle::RunLastHooks(const Components& components) {
    for (const Ref<Component>& component : components)
        if (component) EnableOrDisable(*component);
    for (const Ref<Component>& component : components)
        if (component && component->isCreated_) Logger::Guard([&] { component->OnDestroy(); }, component.Get());
}

void LifeCycle::Bury(SceneObject& object) {
    Transform& transform = *object.transform_;
    // Burying a child detaches it from this list, so the last one is fetched anew each time. One
    // that isn't marked goes through DestroyNow to get its last hooks.
    while (!transform.children_.empty()) {
        SceneObject& child = transform.children_.back()->GetObject();
        // A hook may have put a child here after the marking.
        if (child.isDying_)
            Bury(child);
        else
            Engine::DestroyNow(Ref(&child));
    }
    // Fetched before Detach cuts the link, for the notice at the end.
    const Ref<SceneObject> parent = transform.parent_ ? &transform.parent_->GetObject() : nullptr;
    transform.Detach();
    for (Component* component : std::exchange(object.components_, {}))
        Graveyard::Bury(*component);
    Graveyard::Bury(object);
    // A dying parent isn't told, so burying a whole tree tells only the parent that remains above
    // it.
    if (parent && !parent->isDying_) TellChildrenChange(*parent);
}

} // namespace Engine
