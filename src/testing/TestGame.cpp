#include "testing/TestGame.h"

#include "core/game/DefaultGame.h"
#include "core/game/GameRebootUtility.h"

namespace Qorv {

TestGame::TestGame() {
    StartGameManager();
}

TestGame::~TestGame() {
    Logger::Guard([this] { Finish(GameRebootUtility::InvokeRebootSteps()); });
    // The old bus would keep its listeners alive into the next test.
    AGame::GlobalEventAggregator()->Dispose();
}

void TestGame::Reboot() {
    Finish(GameRebootUtility::InvokeRebootSteps());
    StartGameManager();
}

void TestGame::StartGameManager() {
    Add<DefaultGame>("Game");
    RunFrames();
}

} // namespace Qorv
