/*
 * Runs a reboot as one coroutine: black scene, reboot steps, first scene. A single flag spans the
 * whole run, and a later request waits for it to fall instead of starting a second run. A failed
 * step is caught one by one, so the first scene is loaded regardless.
 */
#include "framework/core/game/GameRebootUtility.h"

#include "engine/assets/SceneLoader.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::GameRebootUtility {
namespace {

bool isRebooting = false;

void ShowBlackScene() {
    constexpr float InFrontOfAll = 100;
    Scene::Active(Scene::Create("Reboot"));
    const auto camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->BackgroundColor(Color::Black());
    // With an empty mask the camera draws no objects, only its black background.
    camera->CullingMask({});
    camera->Depth(InFrontOfAll);
}

} // namespace

void Reboot() {
    RebootAsync().Forget();
}

Task<> RebootAsync() {
    if (std::exchange(isRebooting, true)) co_return co_await Wait::While(IsRebooting);
    // Lowers the flag on every way out, exceptions included; otherwise joined requests would wait
    // for ever.
    const Finally end([] { isRebooting = false; });
    co_await Wait::NextFrame();
    ShowBlackScene();
    // Gives the black scene a frame before the steps begin.
    co_await Wait::NextFrame();
    co_await InvokeRebootSteps();
    co_await SceneLoader::LoadAsync(SceneLoader::FirstSceneID());
}

bool IsRebooting() {
    return isRebooting;
}

Task<> InvokeRebootSteps() {
    for (const RebootStep& step : RebootSteps::InOrder()) {
        try {
            if (step.start)
                co_await step.start();
            else
                step.run();
        } catch (...) {
            Debug::LogException(std::current_exception());
        }
    }
}

} // namespace Qorv::GameRebootUtility
