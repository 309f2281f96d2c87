#pragma once
// Finding components up and down the hierarchy, changing whole trees of objects, and finding an object by its path.

#include "engine/Engine.h"

namespace Qorv {

// The scene object that a helper works on, given as itself or as any of its components.
class Receiver {
public:
    Receiver(SceneObject& object) : object_(object) {}
    Receiver(const Component& component) : object_(component.GetObject()) {}
    template <class T> Receiver(const Ref<T>& reference) : Receiver(*reference) {}
    template <class T> Receiver(T* pointer) : Receiver(Ref<T>(pointer)) {}

    SceneObject& operator*() const { return object_; }
    SceneObject* operator->() const { return &object_; }

private:
    SceneObject& object_;
};

namespace StagelExtensions {

template <class T> Ref<T> GetComponentInParent(Receiver object, Search search) {
    return object->GetComponentInParent<T>(search);
}

template <class T> Ref<T> GetComponentInParentExclusive(Receiver object, Search search) {
    const Ref<Transform> parent = object->GetTransform().Parent();
    return parent ? parent->GetComponentInParent<T>(search) : nullptr;
}

// These two don't care what is active.
template <class T> Ref<T> GetComponentInParents(Receiver object) {
    return GetComponentInParent<T>(object, Search::IncludeInactive);
}

template <class T> Ref<T> GetComponentInParentsExclusive(Receiver object) {
    return GetComponentInParentExclusive<T>(object, Search::IncludeInactive);
}

// Those on the object and on its direct children.
template <class T> std::vector<Ref<T>> GetComponentsUpToFirstChildren(Receiver object) {
    std::vector<Ref<T>> found = object->GetComponents<T>();
    for (const Transform* child : object->GetTransform().Children())
        for (Ref<T>& component : child->GetComponents<T>())
            found.push_back(std::move(component));
    return found;
}

// Appends the first on each branch, and doesn't look below it.
template <class T> void GetTopComponentsInChildren(Receiver object, std::vector<Ref<T>>& destList) {
    if (Ref<T> component = object->GetComponent<T>()) return destList.push_back(std::move(component));
    for (const Transform* child : object->GetTransform().Children())
        GetTopComponentsInChildren(*child, destList);
}

template <class T> std::vector<Ref<T>> GetTopComponentsInChildren(Receiver object) {
    std::vector<Ref<T>> found;
    GetTopComponentsInChildren(object, found);
    return found;
}

template <class T> bool TryGetComponentInChildren(Receiver object, Search search, Ref<T>& component) {
    component = object->GetComponentInChildren<T>(search);
    return component != nullptr;
}

template <class T>
bool TryGetComponentInChildrenWithTag(Receiver object, std::string_view tag, Search search, Ref<T>& component) {
    const std::vector<Ref<T>> all = object->GetComponentsInChildren<T>(search);
    const auto tagged = std::ranges::find_if(
        all, [&](const Ref<T>& candidate) { return candidate.template As<Component>()->GetObject().Tag() == tag; });
    component = tagged != all.end() ? *tagged : nullptr;
    return component != nullptr;
}

template <class T> bool TryGetComponentInParent(Receiver object, Search search, Ref<T>& component) {
    component = object->GetComponentInParent<T>(search);
    return component != nullptr;
}

// Looks for a T, which may be an interface, and adds a Concrete if there is none.
template <class T, std::derived_from<T> Concrete = T> Ref<T> GetOrAddComponent(Receiver object, bool& newlyAdded) {
    const Ref<T> existing = object->GetComponent<T>();
    newlyAdded = !existing;
    return existing ? existing : Ref<T>(object->AddComponent<Concrete>());
}

template <class T, std::derived_from<T> Concrete = T> Ref<T> GetOrAddComponent(Receiver object) {
    bool newlyAdded = false;
    return GetOrAddComponent<T, Concrete>(object, newlyAdded);
}

Ref<Component> GetOrAddComponent(Receiver object, const Type& type);

void SetLayer(Receiver parent, int layer, bool includeChildren);
// On the object itself too, depth first.
void RunOnChildrenRecursive(const Ref<SceneObject>& object, const Action<SceneObject&>& action, Search search);
void SetActive(std::span<const Ref<SceneObject>> objects, bool active);
void ApplyHideFlagsRecursively(Receiver object, int hideFlags);

// A path names every object from a root of the scene down, separated by slashes or backslashes.
Ref<Transform> FindIncludingInactiveInAnyOpenedScene(std::string_view path);
Ref<Transform> FindIncludingInactiveInScene(std::string_view path, const Ref<Scene>& scene);
Ref<Transform> FindIncludingInactiveInScene(std::string_view path, std::string_view scenePath);

} // namespace StagelExtensions

namespace SceneExtensionMethods {

// Looks at the root objects only, in their order.
template <class T> bool TryGetComponentOnRootGO(const Scene& scene, Ref<T>& component) {
    component = nullptr;
    for (const Ref<SceneObject>& root : scene.Roots())
        if ((component = root->GetComponent<T>())) return true;
    return false;
}

} // namespace SceneExtensionMethods
} // namespace Qorv
