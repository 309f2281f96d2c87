/*
 * Reads a scene's objects, puts them into a new scene and brings them to life, in place of the
 * loaded scenes or beside them. LoadAsync only chooses the frame and then calls Load. The first
 * ID, the priority and the frame of the last load are shared by all loads; Reset clears these
 * three but keeps the hooks.
 */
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
LoadPriority loadPriority = LoadPriority::High;
int frameOfLastLoad = -1;

// A static inside the function exists by its first use, so static AfterFirstScene objects in other
// files can register in whatever order they are constructed.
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
REGISTER_ENUM(LoadPriority, Low, BelowNormal, Normal, High);

std::string SceneLoader::IDOf(const std::string& name) {
    return name.find('/') == std::string::npos ? "scenes/" + name : name;
}

Ref<Scene> SceneLoader::Load(const std::string& id, SceneLoadMode mode) {
    // Reading comes before anything is replaced, so when it throws, the old scenes are still
    // there.
    const std::vector<Ref<SceneObject>> roots = TreeReader::ReadScene(id);
    // "scenes/Menu" gives "Menu". Without a slash, npos + 1 wraps to 0 and the whole ID is kept.
    const Ref<Scene> scene = Scene::Create(id.substr(id.rfind('/') + 1));
    if (mode == SceneLoadMode::Single) ReplaceAllBy(scene);
    for (const Ref<SceneObject>& root : roots)
        scene->Adopt(*root);

    const bool isFirst = firstSceneID.empty() && mode == SceneLoadMode::Single;
    // Set before the objects come to life, so that their code can already ask for it.
    if (isFirst) firstSceneID = id;
    ObjectAssembly::BringToLife(roots);
    if (isFirst)
        for (const auto& [order, run] : FirstSceneHooks())
            Logger::Guard(run);
    return scene;
}

Task<Ref<Scene>> SceneLoader::LoadAsync(std::string id, SceneLoadMode mode) {
    // Waits for at least one frame start. Below High it waits again while another LoadAsync has
    // taken this frame, so three waiting loads spread over three frames.
    do
        co_await Wait::For(FramePoint::FrameStart);
    while (loadPriority < LoadPriority::High && frameOfLastLoad == Time::FrameCount());
    frameOfLastLoad = Time::FrameCount();
    co_return Load(id, mode);
}

Task<> SceneLoader::UnloadAsync(Ref<Scene> scene) {
    if (scene) co_await Wait::For(FramePoint::FrameStart);
    if (scene) scene->Unload();
}

LoadPriority SceneLoader::Priority() {
    return loadPriority;
}

void SceneLoader::Priority(LoadPriority priority) {
    loadPriority = priority;
}

const std::string& SceneLoader::FirstSceneID() {
    return firstSceneID;
}

void SceneLoader::Reset() {
    firstSceneID.clear();
    loadPriority = LoadPriority::High;
    frameOfLastLoad = -1;
}

AfterFirstScene::AfterFirstScene(void (*run)(), int order) {
    FirstSceneHooks().emplace(order, run);
}

} // namespace Engine
