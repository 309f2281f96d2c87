/*
 * After one frame, either loads the chosen scene or just asks for its document and drops the
 * result.
 */
#include "framework/loader/AwakeAsyncSceneLoader.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AwakeAsyncSceneLoader);

void AwakeAsyncSceneLoader::Describe(TypeBuilder<AwakeAsyncSceneLoader>& type) {
    type.Base<Component>();
    type.Field("SceneToLoad", &AwakeAsyncSceneLoader::SceneToLoad_);
    type.Field("LoadSceneMode", &AwakeAsyncSceneLoader::LoadSceneMode_);
    type.Field("ActivateOnLoad", &AwakeAsyncSceneLoader::ActivateOnLoad_);
}

Task<> AwakeAsyncSceneLoader::Load() {
    co_await Wait::NextFrame();
    // LoadSceneMode_ counts only when the scene is activated; reading ahead ignores it.
    if (ActivateOnLoad_)
        co_await SceneLoader::LoadAsync(SceneToLoad_.ID(), LoadSceneMode_);
    else
        Assets::Document(SceneToLoad_.ID());
}

} // namespace Qorv
