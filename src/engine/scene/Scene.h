#pragma once
// A named set of root objects that come and go together, and the list of those that are loaded.
// New objects without a parent land in the active scene. Scenes are loaded from files by the SceneLoader.

#include "engine/scene/Transform.h"

namespace Engine {

class Scene final : public Object {
public:
    static Ref<Scene> Create(std::string name);
    // In the order of loading.
    static std::vector<Ref<Scene>> Loaded();
    static Ref<Scene> Find(std::string_view name);

    // There always is one: with nothing loaded, an empty scene is made.
    static Ref<Scene> Active();
    static void Active(const Ref<Scene>& scene);

    // Moves a root object into a scene that no load replaces.
    static void KeepAcrossLoads(SceneObject& root);
    static void UnloadAll();

    const std::string& Name() const { return name_; }
    std::string ToString() const override { return name_; }
    std::vector<Ref<SceneObject>> Roots() const;

    // Takes a root object out of its scene into this one.
    void Adopt(SceneObject& root);
    // Takes all of the other's objects and unloads it.
    void Merge(Scene& other);
    // Destroys all its objects inside the call; references to the scene then read as none.
    void Unload();

    // All components of a class or interface in all scenes, in the order of the hierarchy.
    template <class T> static std::vector<Ref<T>> FindAllComponents(Search search = Search::ActiveOnly);
    template <class T> static Ref<T> FindComponent(Search search = Search::ActiveOnly);

private:
    friend class Transform;

    explicit Scene(std::string name) : name_(std::move(name)) {}
    static std::vector<Ref<SceneObject>> AllRoots(Search search);

    std::string name_;
    std::vector<Transform*> roots_;
};

template <class T> std::vector<Ref<T>> Scene::FindAllComponents(Search search) {
    std::vector<Ref<T>> found;
    for (const Ref<SceneObject>& root : AllRoots(search))
        for (Ref<T>& component : root->GetComponentsInChildren<T>(search))
            found.push_back(std::move(component));
    return found;
}

template <class T> Ref<T> Scene::FindComponent(Search search) {
    for (const Ref<SceneObject>& root : AllRoots(search))
        if (Ref<T> component = root->GetComponentInChildren<T>(search)) return component;
    return nullptr;
}

} // namespace Engine
