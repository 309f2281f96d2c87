#pragma once
// A test world with a running game manager, for whatever needs services, the event bus or end-of-frame calls.
// At its end it runs the reboot steps, so that the next test finds the statics as a new boot would.
//
//   TestGame game;
//   const auto timers = game.Add<LocalTimerManager>();
//   game.Finish(timers->Load({}));

#include "framework/core/game/AGame.h"
#include "testing/TestWorld.h"

namespace Qorv {

class TestGame : public TestWorld {
public:
    TestGame();
    ~TestGame() override;

    // Runs frames until the task is done, and gives its result.
    template <class T> T Finish(const Task<T>& task) {
        if (!RunUntil([&] { return task.IsDone(); })) throw TimeoutException("The task never finished.");
        return task.Result();
    }

    // Runs the reboot steps, unloads the scenes and starts a new game manager. Files and preferences stay.
    virtual void Reboot();

protected:
    struct WithoutGameManager {};
    explicit TestGame(WithoutGameManager) {}

private:
    void StartGameManager();
};

} // namespace Qorv
