#pragma once
// On a root object of a screen's scene, it pulls further scenes into that one during its set-up. Their objects then are
// part of the screen, and are unloaded with it. The loader removes itself when it is done.

#include "engine/Engine.h"

namespace Qorv {

class ScreenDefinition;

class IAdditionalSceneLoader {
public:
    virtual ~IAdditionalSceneLoader() = default;
    virtual Task<> LoadAdditionalScenes(Ref<Scene> destinationScene, std::vector<Any> paramList) = 0;

    // Those on the scene's root objects, one after another.
    static Task<> RunAllOf(Ref<Scene> scene, Ref<Scene> destinationScene);
};

class AdditionalScenesLoader : public Component, public virtual IAdditionalSceneLoader {
public:
    static void Describe(TypeBuilder<AdditionalScenesLoader>& type);

    // First the named scenes, whose own loaders run too, then those of the definitions.
    Task<> LoadAdditionalScenes(Ref<Scene> destinationScene, std::vector<Any> paramList) override;

protected:
    virtual void OnSceneLoadingComplete(std::span<const Any> paramList) {}

private:
    bool DestroyStagelWhenDone_ = false;
    std::vector<Ref<ScreenDefinition>> AdditionalSceneDefinitions_;
    std::vector<std::string> AdditionalScenes_;
};

} // namespace Qorv
