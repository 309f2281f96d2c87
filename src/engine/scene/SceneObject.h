#pragma once
// A named thing in a scene: a transform, which holds its place and its children, and the components that give it
// behaviour. Its scene or its parent owns it; everybody else holds a Ref.

#include "engine/objects/Ref.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Component;
class Scene;
class Transform;
class Type;
template <class T> class TypeBuilder;

enum class Search { ActiveOnly, IncludeInactive };

class SceneObject final : public Object {
public:
    static constexpr int LayerCount = 32;

    // A new root object of the active scene, with a plain transform or one of the given kind.
    static Ref<SceneObject> Create(std::string name);
    template <class KindOfTransform> static Ref<SceneObject> Create(std::string name) {
        return Create(std::move(name), *new KindOfTransform);
    }
    SceneObject(const SceneObject&) = delete;

    const std::string& Name() const { return name_; }
    void Name(std::string name) { name_ = std::move(name); }
    // "/Canvas/Window/Button"
    std::string Path() const;
    std::string ToString() const override { return Path(); }

    const std::string& Tag() const { return tag_; }
    void Tag(std::string tag) { tag_ = std::move(tag); }
    int Layer() const { return layer_; }
    void Layer(int layer);
    int HideFlags() const { return hideFlags_; }
    void HideFlags(int flags) { hideFlags_ = flags; }

    // Hooks run inside this call, for every component below whose effective state changes.
    void SetActive(bool active);
    bool ActiveSelf() const { return isActiveSelf_; }
    bool ActiveInHierarchy() const { return isActiveInHierarchy_; }

    Transform& GetTransform() const { return *transform_; }
    // None for a template, which is in no scene and never active in the hierarchy.
    Ref<Scene> GetScene() const;
    bool IsTemplate() const { return !GetScene(); }

    // Its companions come first. On an active object the creation and enable hooks run inside the call.
    template <class T> Ref<T> AddComponent();
    Ref<Component> AddComponent(const Type& type);

    // T is a class or an interface. The object itself always comes first, then its parents, nearest first, or its
    // descendants, depth first. "Active only" passes over those that are switched off, and over their descendants.
    template <class T> Ref<T> GetComponent() const { return Find<T>(Scope::Self, Search::IncludeInactive); }
    template <class T> Ref<T> GetComponentInParent(Search search = Search::ActiveOnly) const {
        return Find<T>(Scope::Parents, search);
    }
    template <class T> Ref<T> GetComponentInChildren(Search search = Search::ActiveOnly) const {
        return Find<T>(Scope::Children, search);
    }
    template <class T> std::vector<Ref<T>> GetComponents() const {
        return FindAll<T>(Scope::Self, Search::IncludeInactive);
    }
    template <class T> std::vector<Ref<T>> GetComponentsInParent(Search search = Search::ActiveOnly) const {
        return FindAll<T>(Scope::Parents, search);
    }
    template <class T> std::vector<Ref<T>> GetComponentsInChildren(Search search = Search::ActiveOnly) const {
        return FindAll<T>(Scope::Children, search);
    }
    Ref<Component> GetComponent(const Type& wanted) const;
    // The transform first. Valid until a component is added or destroyed.
    std::span<Component* const> Components() const { return components_; }

private:
    friend class LifeCycle;
    friend class ObjectAssembly;
    friend class Scene;
    friend class Transform;

    enum class Scope { Self, Parents, Children };
    // Returns true to end the walk.
    using Visitor = bool (*)(Object& component, void* result);

    SceneObject(std::string name, Transform& transform);
    static Ref<SceneObject> Create(std::string name, Transform& transform);

    void Attach(Component& component, const Type* type);
    void AttachAndWake(Component& component);
    bool Visit(Scope scope, Search search, Visitor visitor, void* result) const;
    bool VisitUpwards(Search search, Visitor visitor, void* result) const;
    template <class T> Ref<T> Find(Scope scope, Search search) const;
    template <class T> std::vector<Ref<T>> FindAll(Scope scope, Search search) const;

    std::string name_;
    std::string tag_;
    std::vector<Component*> components_;
    Transform* transform_;
    Scene* scene_ = nullptr; // Set on root objects only.
    int layer_ = 0;
    int hideFlags_ = 0;
    bool isActiveSelf_ = true;
    bool isActiveInHierarchy_ = false;
    bool isDying_ = false;
};

// Marks the object, with all below it, for the frame's destruction point; until then it still counts as present.
void Destroy(const Ref<SceneObject>& object);
// Runs the disable and destroy hooks inside the call.
void DestroyNow(const Ref<SceneObject>& object);

template <class T> Ref<T> SceneObject::AddComponent() {
    const Ref<T> component = new T;
    AttachAndWake(*component);
    return component;
}

template <class T> Ref<T> SceneObject::Find(Scope scope, Search search) const {
    Ref<T> found;
    const Visitor keepFirst = [](Object& component, void* result) {
        T* match = dynamic_cast<T*>(&component);
        if (match) *static_cast<Ref<T>*>(result) = Ref<T>(match, &component.GetLife());
        return match != nullptr;
    };
    Visit(scope, search, keepFirst, &found);
    return found;
}

template <class T> std::vector<Ref<T>> SceneObject::FindAll(Scope scope, Search search) const {
    std::vector<Ref<T>> found;
    const Visitor keepAll = [](Object& component, void* result) {
        if (T* match = dynamic_cast<T*>(&component))
            static_cast<std::vector<Ref<T>>*>(result)->emplace_back(match, &component.GetLife());
        return false;
    };
    Visit(scope, search, keepAll, &found);
    return found;
}

} // namespace Engine
