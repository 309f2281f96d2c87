/*
 * Plays a row of pauses and resumes, and checks after each that clock and sound agree.
 */
#include "game/shell/webpage/WebGLManager.h"

#include "engine/audio/AudioSource.h"
#include "game/battle/world/TimeScale.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(WebGLManager, NestedPausesNeedAsManyResumesAndAStrayResumeLosesNoPause) {
    TestGame game;
    const auto bridge = game.Add<WebGLManager>();
    // P pauses and R resumes. The count runs 1, 2, 1, 0, -1, 0, -1, so the third resume is the
    // stray one.
    const std::string calls = "PPRRRPR";
    std::string paused;
    for (const char call : calls) {
        call == 'P' ? bridge->OnGamePaused() : bridge->OnGameResumed();
        paused += TimeScale::IsPaused() ? 'x' : '-';
        EXPECT_EQ(AudioListener::Paused(), TimeScale::IsPaused());
    }
    EXPECT_EQ(paused, "xxx--x-");
}

} // namespace
} // namespace Entities
