/*
 * Changes whole trees of objects and finds objects by path. The searches walk the hierarchy
 * themselves, from the scene's roots through Match, so inactive objects are found as well. Where
 * several objects fit a path, the first in scene and sibling order wins.
 */
#include "framework/utils/extensions/StagelExtensions.h"

namespace Qorv::StagelExtensions {
namespace {

constexpr std::string_view Splitters = "/\\";

// Compares the first name of the path with this transform and hands the rest to its children. A
// child that fails further down doesn't end the search, so siblings may share a name: with two A
// under Root, "Root/A/Y" tries both.
Ref<Transform> Match(Transform& transform, std::string_view path) {
    const std::size_t split = path.find_first_of(Splitters);
    if (transform.Name() != path.substr(0, split)) return nullptr;
    if (split == std::string_view::npos) return &transform;
    for (Transform* child : transform.Children())
        if (Ref<Transform> found = Match(*child, path.substr(split + 1))) return found;
    return nullptr;
}

} // namespace

Ref<Component> GetOrAddComponent(Receiver object, const Type& type) {
    const Ref<Component> existing = object->GetComponent(type);
    return existing ? existing : object->AddComponent(type);
}

void SetLayer(Receiver parent, int layer, bool includeChildren) {
    parent->Layer(layer);
    if (!includeChildren) return;
    for (const Transform* child : parent->GetTransform().Children())
        SetLayer(*child, layer, true);
}

void RunOnChildrenRecursive(const Ref<SceneObject>& object, const Action<SceneObject&>& action, Search search) {
    if (!object) return;
    // The list is complete before the first action runs. An action may destroy objects further on
    // in it, and the check skips those.
    for (const Ref<Transform>& transform : object->GetComponentsInChildren<Transform>(search))
        if (transform) action(transform->GetObject());
}

void SetActive(std::span<const Ref<SceneObject>> objects, bool active) {
    for (const Ref<SceneObject>& object : objects)
        object->SetActive(active);
}

void ApplyHideFlagsRecursively(Receiver object, int hideFlags) {
    object->HideFlags(hideFlags);
    for (const Transform* child : object->GetTransform().Children())
        ApplyHideFlagsRecursively(*child, hideFlags);
}

Ref<Transform> FindIncludingInactiveInAnyOpenedScene(std::string_view path) {
    for (const Ref<Scene>& scene : Scene::Loaded())
        if (Ref<Transform> found = FindIncludingInactiveInScene(path, scene)) return found;
    return nullptr;
}

Ref<Transform> FindIncludingInactiveInScene(std::string_view path, const Ref<Scene>& scene) {
    if (path.empty() || !scene) return nullptr;
    // Drops one leading splitter, so "/Root/A" and "Root/A" are the same path. A second one would
    // stand for an empty name.
    if (path.find_first_of(Splitters) == 0) path.remove_prefix(1);
    for (const Ref<SceneObject>& root : scene->Roots())
        if (Ref<Transform> found = Match(root->GetTransform(), path)) return found;
    return nullptr;
}

Ref<Transform> FindIncludingInactiveInScene(std::string_view path, std::string_view scenePath) {
    return FindIncludingInactiveInScene(path, Scene::Find(scenePath));
}

} // namespace Qorv::StagelExtensions
