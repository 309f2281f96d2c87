#include "testing/TestGame.h"

#include "engine/app/Frame.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/DefaultGame.h"
#include "framework/core/game/GameRebootUtility.h"

namespace Qorv {
namespace {

class FirstSessionGame : public DefaultGame {
public:
    bool IsFirstOpenInCurrentVersion() override { return true; }
    bool IsFirstOpen() override { return true; }
};
REGISTER_SUBTYPE(FirstSessionGame, DefaultGame);

void UnloadScenes() {
    for (const Ref<Scene>& scene : Scene::Loaded())
        if (scene) scene->Unload();
}

} // namespace

TestGame::TestGame() {
    StartGameManager();
}

TestGame::~TestGame() {
    // The test's objects go first, while they still find the services that they want to take leave of.
    UnloadScenes();
    Logger::Guard([this] { Finish(GameRebootUtility::InvokeRebootSteps()); });
    ShutDownEngine();
    // The old bus would keep its listeners alive into the next test.
    AGame::GlobalEventAggregator()->Dispose();
}

void TestGame::Reboot() {
    Finish(GameRebootUtility::InvokeRebootSteps());
    UnloadScenes();
    StartGameManager();
}

void TestGame::StartGameManager() {
    Add<FirstSessionGame>("Game");
    RunFrames();
}

} // namespace Qorv
