/*
 * Pulls further scenes into a screen's scene while it is being set up. RunAllOf finds the loaders
 * on the root objects, and LoadAdditionalScenes calls it again for each named scene, so loaders
 * can nest.
 */
#include "framework/view/screens/AdditionalScenesLoader.h"

#include "engine/reflection/Describe.h"
#include "framework/view/screens/ScreenDefinition.h"

namespace Qorv {
namespace {

// A scene that a failure has kept from being merged would belong to nobody.
void UnloadIfLeftOver(const Task<Ref<Scene>>& load) {
    // The load may still be running when another one fails, so the clean-up waits for its end.
    load.OnDone([load] {
        if (!load.IsFailed() && load.Result()) load.Result()->Unload();
    });
}

} // namespace

REGISTER_TYPE(AdditionalScenesLoader);

Task<> IAdditionalSceneLoader::RunAllOf(Ref<Scene> scene, Ref<Scene> destinationScene) {
    // A copy, because loaders merge new roots into the scene and may destroy their own object
    // during the walk.
    const std::vector<Ref<SceneObject>> roots = scene->Roots();
    for (const Ref<SceneObject>& root : roots)
        if (const auto loader = root ? root->GetComponent<IAdditionalSceneLoader>() : nullptr)
            co_await loader->LoadAdditionalScenes(destinationScene, {});
}

void AdditionalScenesLoader::Describe(TypeBuilder<AdditionalScenesLoader>& type) {
    type.Base<Component>();
    type.Implements<IAdditionalSceneLoader>();
    type.Field("DestroyStagelWhenDone", &AdditionalScenesLoader::DestroyStagelWhenDone_);
    type.Field("AdditionalSceneDefinitions", &AdditionalScenesLoader::AdditionalSceneDefinitions_);
    type.Field("AdditionalScenes", &AdditionalScenesLoader::AdditionalScenes_);
}

Task<> AdditionalScenesLoader::LoadAdditionalScenes(Ref<Scene> destinationScene, std::vector<Any> paramList) {
    std::vector<Task<Ref<Scene>>> loads;
    try {
        // All named loads are requested up front but merged in list order, whichever arrives
        // first.
        for (const std::string& name : AdditionalScenes_)
            loads.push_back(SceneLoader::LoadAsync(SceneLoader::IDOf(name), SceneLoadMode::Additive));
        for (const Task<Ref<Scene>>& load : loads) {
            const Ref<Scene> scene = co_await load;
            // Nested loaders merge straight into the destination, before the scene that holds them
            // does.
            co_await RunAllOf(scene, destinationScene);
            destinationScene->Merge(*scene);
        }
        for (const Ref<ScreenDefinition>& definition : AdditionalSceneDefinitions_) {
            // These load one at a time. Each is added to loads so that the handler below covers it
            // as well.
            const Ref<Scene> scene = co_await loads.emplace_back(definition->LoadScene(SceneLoadMode::Additive));
            destinationScene->Merge(*scene);
        }
    } catch (...) {
        std::ranges::for_each(loads, UnloadIfLeftOver);
        throw;
    }

    OnSceneLoadingComplete(paramList);
    if (DestroyStagelWhenDone_)
        Destroy(Ref(&GetObject()));
    else
        Destroy(Ref<Component>(this));
}

} // namespace Qorv
