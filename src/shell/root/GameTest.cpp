/*
 * Checks that a registered version is still known to the next game, and that a version differing
 * only in its last number counts as unplayed.
 */
#include <gtest/gtest.h>

#include "core/versions/Version.h"
#include "shell/root/Game.h"
#include "testing/BootedGame.h"

namespace Entities {
namespace {

TEST(GameRootTest, APlayedVersionIsRememberedAfterARestart) {
    const Version played(7, 1, 2, 3);
    {
        // The inner scope destroys this game before the second one boots.
        BootedGame game;
        EXPECT_TRUE(Game::TryRegisterPlayedVersion(played));
    }
    BootedGame game;
    EXPECT_FALSE(Game::TryRegisterPlayedVersion(played));
    EXPECT_FALSE(Game::HasPlayedVersion(Version(7, 1, 2, 4)));
}

} // namespace
} // namespace Entities
