#include "engine/assets/SceneLoader.h"

#include "engine/assets/TreeReader.h"
#include "engine/async/Time.h"
#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/ObjectAssembly.h"

#include <map>

namespace Engine {
namespace {

std::string firstSceneID;

std::multimap<int, void (*)()>& FirstSceneHooks() {
    static std::multimap<int, void (*)()> hooks;
    return hooks;
}

void ReplaceAllBy(const Ref<Scene>& scene) {
    Scene::Active(scene);
    for (const Ref<Scene>& other : Scene::Loaded())
        if (other && other != scene) other->Unload();
    Time::MarkSceneLoad();
}

} // namespace

REGISTER_ENUM(SceneLoadMode, Single, Additive);

Ref<Scene> SceneLoader::Load(const std::string& id, SceneLoadMode mode) {
    const std::vector<Ref<SceneObject>> roots = TreeReader::ReadScene(id);
    const Ref<Scene> scene = Scene::Create(id.substr(id.rfind('/') + 1));
    if (mode == SceneLoadMode::Single) ReplaceAllBy(scene);
    for (const Ref<SceneObject>& root : roots)
        scene->Adopt(*root);

    const bool isFirst = firstSceneID.empty() && mode == SceneLoadMode::Single;
    if (isFirst) firstSceneID = id;
    ObjectAssembly::BringToLife(roots);
    if (isFirst)
        for (const auto& [order, run] : FirstSceneHooks())
            Logger::Guard(run);
    return scene;
}

Task<Ref<Scene>> SceneLoader::LoadAsync(std::string id, SceneLoadMode mode) {
    co_await Wait::For(FramePoint::FrameStart);
    co_return Load(id, mode);
}

Task<> SceneLoader::UnloadAsync(Ref<Scene> scene) {
    if (scene) co_await Wait::For(FramePoint::FrameStart);
    if (scene) scene->Unload();
}

const std::string& SceneLoader::FirstSceneID() {
    return firstSceneID;
}

void SceneLoader::Reset() {
    firstSceneID.clear();
}

AfterFirstScene::AfterFirstScene(void (*run)(), int order) {
    FirstSceneHooks().emplace(order, run);
}

} // namespace Engine
