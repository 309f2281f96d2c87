/*
 * Keeps the loaded scenes, the active one and a lasting one, and moves root objects between them.
 * Merge, KeepAcrossLoads and the end of Unload all move objects through Adopt, which updates the
 * object's scene and the list of roots together. A scene lists only its root transforms;
 * everything deeper is reached through them.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/scene/LifeCycle.h"

namespace Engine {
namespace {

std::vector<Ref<Scene>> loadedScenes;
Ref<Scene> activeScene;
Ref<Scene> lastingScene; // Not among the loaded ones, so that nothing unloads it by chance.

} // namespace

Ref<Scene> Scene::Create(std::string name) {
    return loadedScenes.emplace_back(new Scene(std::move(name)));
}

std::vector<Ref<Scene>> Scene::Loaded() {
    return loadedScenes;
}

Ref<Scene> Scene::Find(std::string_view name) {
    for (const Ref<Scene>& scene : loadedScenes)
        if (scene->name_ == name) return scene;
    return nullptr;
}

Ref<Scene> Scene::Active() {
    // Chosen only when asked for: the first loaded scene, or a new one, which Create also puts on
    // the list.
    if (!activeScene) activeScene = loadedScenes.empty() ? Create("Untitled") : loadedScenes.front();
    return activeScene;
}

void Scene::Active(const Ref<Scene>& scene) {
    if (!scene) throw ArgumentException("A scene that isn't loaded can't be the active one.");
    activeScene = scene;
}

void Scene::KeepAcrossLoads(SceneObject& root) {
    if (!lastingScene) lastingScene = new Scene("Lasting");
    lastingScene->Adopt(root);
}

void Scene::UnloadAll() {
    // Both are looked at afresh each round, because destroy hooks may create objects and with them
    // a new scene. The lasting scene's turn comes when no other is loaded.
    while (!loadedScenes.empty() || lastingScene)
        (loadedScenes.empty() ? lastingScene : loadedScenes.back())->Unload();
}

std::vector<Ref<SceneObject>> Scene::Roots() const {
    std::vector<Ref<SceneObject>> roots;
    for (const Transform* root : roots_)
        roots.emplace_back(&root->GetObject());
    return roots;
}

void Scene::Adopt(SceneObject& root) {
    Transform& transform = root.GetTransform();
    if (transform.parent_) throw ArgumentException(Format("{0} is no root object.", root.Path()));
    // Adopting a root that is already here changes nothing, so it keeps its position among the
    // roots.
    if (root.scene_ == this) return;
    // Has to come before scene_ changes, so that it still finds the old scene there.
    transform.Detach();
    root.scene_ = this;
    roots_.push_back(&transform);
    transform.MarkMoved();
    transform.OnAttached();
}

void Scene::Merge(Scene& other) {
    if (&other == this) return;
    // Roots returns a copy, so the loop isn't disturbed when Adopt takes objects out of the other
    // scene.
    for (const Ref<SceneObject>& root : other.Roots())
        Adopt(*root);
    other.Unload();
}

void Scene::Unload() {
    // Off the list first, so that what the destroy hooks create lands elsewhere.
    std::erase(loadedScenes, Ref(this));
    // Makes the next call of Active pick or create another scene, for the hooks as well as for the
    // latecomers below.
    if (activeScene == this) activeScene = nullptr;
    LifeCycle::DestroyNow(Roots());
    for (const Ref<SceneObject>& latecomer : Roots())
        Active()->Adopt(*latecomer);
    Graveyard::Bury(*this);
}

std::vector<Ref<SceneObject>> Scene::AllRoots(Search search) {
    std::vector<Ref<Scene>> scenes = loadedScenes;
    if (lastingScene) scenes.push_back(lastingScene);
    std::vector<Ref<SceneObject>> roots;
    for (const Ref<Scene>& scene : scenes)
        for (Ref<SceneObject>& root : scene->Roots())
            if (search == Search::IncludeInactive || root->ActiveSelf()) roots.push_back(std::move(root));
    return roots;
}

} // namespace Engine
