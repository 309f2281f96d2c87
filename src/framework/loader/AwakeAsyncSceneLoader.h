#pragma once
// Loads a scene a frame after its own start, so that its own scene, a splash for one, is seen first.

#include "engine/Engine.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"

namespace Qorv {

class AwakeAsyncSceneLoader : public Component {
public:
    static void Describe(TypeBuilder<AwakeAsyncSceneLoader>& type);

protected:
    void OnStart() override { Load().Forget(); }

private:
    Task<> Load();

    AssetReference SceneToLoad_;
    SceneLoadMode LoadSceneMode_ = SceneLoadMode::Single;
    // Without it, the scene's file is only read ahead.
    bool ActivateOnLoad_ = true;
};

} // namespace Qorv
