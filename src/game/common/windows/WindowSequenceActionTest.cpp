/*
 * Steps the action by hand with Update while the game runs in between, once for a window that
 * opens and is closed, and once for one that can't load.
 */
#include "game/common/windows/WindowSequenceAction.h"

#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(WindowSequenceAction, LastsUntilItsWindowHasClosedOrFailedToLoad) {
    BootedGame game;
    const auto step = New<WindowSequenceAction>(Assets::Load<WindowDefinition>("windows/confirmation"), "Sure?");
    step->Update(0);
    game.RunSeconds(1);
    step->Update(0);
    EXPECT_FALSE(step->IsCompleted());
    AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    step->Update(0);
    EXPECT_TRUE(step->IsCompleted());

    // An empty definition has no window to load, so the step must end by itself and leave an error
    // behind.
    const auto broken = New<WindowSequenceAction>(Assets::Create<WindowDefinition>());
    broken->Update(0);
    game.RunFrames(2);
    broken->Update(0);
    EXPECT_TRUE(broken->IsCompleted());
    EXPECT_FALSE(game.TakeErrors().empty());
}

} // namespace
} // namespace Entities
