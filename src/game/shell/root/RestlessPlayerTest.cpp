#include "testing/RestlessPlayer.h"

#include <gtest/gtest.h>

#include <sstream>

namespace Entities {
namespace {

// `./bench fingers` hunts for faults; these only notice when it would find one at every turn.
void ExpectSoundPlay(const RestlessPlayer::Habits& habits) {
    std::ostringstream diary;
    EXPECT_EQ(RestlessPlayer(habits, diary).Play(3), "") << diary.str();
}

TEST(RestlessPlayer, FindsNoFaultInANewGame) {
    ExpectSoundPlay({.seed = 1});
}

TEST(RestlessPlayer, FindsNoFaultInAVeteransGame) {
    ExpectSoundPlay({.seed = 2, .isVeteran = true});
}

} // namespace
} // namespace Entities
