/*
 * Restarts the game inside its running process. A black scene takes over the view, the reboot
 * steps run one after another, and then the first scene loads again.
 */
#include "core/game/GameRebootUtility.h"

#include "engine/assets/SceneLoader.h"
#include "engine/rendering/Camera.h"
#include "utils/logging/Debug.h"

namespace Qorv::GameRebootUtility {
namespace {

void ShowBlackScene() {
    constexpr float InFrontOfAll = 100;
    Scene::Active(Scene::Create("Reboot"));
    const auto camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->BackgroundColor(Color::Black());
    camera->Depth(InFrontOfAll);
}

} // namespace

void Reboot() {
    RebootAsync().Forget();
}

Task<> RebootAsync() {
    co_await Wait::NextFrame();
    ShowBlackScene();
    // Gives the black scene a frame before the steps begin to take things apart.
    co_await Wait::NextFrame();
    co_await InvokeRebootSteps();
    co_await SceneLoader::LoadAsync(SceneLoader::FirstSceneID());
}

Task<> InvokeRebootSteps() {
    for (const RebootStep& step : RebootSteps::InOrder()) {
        try {
            // A step with a start is awaited to its end, so later steps can rely on it.
            if (step.start)
                co_await step.start();
            else
                step.run();
        } catch (...) {
            // A step that throws is only logged, since the remaining steps and the first scene
            // must still follow.
            Debug::LogException(std::current_exception());
        }
    }
}

} // namespace Qorv::GameRebootUtility
