/*
 * Feeds waves to the player in chosen steps and compares the order of spawns and signals as one
 * string. The same waves run in even and uneven steps, with and without repetition, and then come
 * waves without duration and a unit type that is refused.
 */
#include "game/battle/world/SpawnSequencePlayer.h"

#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using enum UnitType;
using enum SpawnSequencePlayer::Ending;

// What happens in each step: a digit for a unit, "w" and the number of a wave that is armed, "|" between the steps.
std::string Play(std::vector<SequenceEntry> entries, SpawnSequencePlayer::Ending ending, std::vector<float> steps) {
    std::string story;
    SpawnSequencePlayer player(std::move(entries), ending, [&](UnitType type) { story += char('1' + int(type)); });
    // The index is -1 after the last wave, so "w0" marks the end or a repetition. "w1" can't
    // appear, as the constructor arms the first wave before this listener exists.
    player.WaveFinishedSignal().AddListener(
        [&] { story += "(w" + std::to_string(player.CurrentSequenceIndex() + 1) + ")"; });
    for (const float step : steps) {
        player.RemoveDeltaTime(step);
        story += '|';
    }
    return story;
}

TEST(SpawnSequencePlayer, KeepsItsTimingWhateverTheFramesAre) {
    const std::vector<SequenceEntry> waves{{2, Unit1, 2, 1}, {1, Unit2, 0, 5}, {1, Unit3, 2, 0.5f}};
    // Units come at 2 and 3, the empty second wave ends at 4, and the third spawns at 5 and 5.5.
    EXPECT_EQ(Play(waves, Stop, {1, 1, 1, 1, 1, 1, 9}), "|1|1(w2)|(w3)|3|3(w0)||");
    EXPECT_EQ(Play(waves, Stop, {5.25f, 0.25f}), "11(w2)(w3)3|3(w0)|");
    EXPECT_EQ(Play(waves, RepeatLastWave, {5.5f, 1, 2}), "11(w2)(w3)33(w0)|3|3(w0)33(w0)|");
    EXPECT_EQ(Play({}, RepeatLastWave, {9}), "|");
}

TEST(SpawnSequencePlayer, SurvivesWavesThatMakeNoSense) {
    TestWorld world;
    // The gap of 3 in the first entry doesn't count, as a single unit has no gap.
    for (const SequenceEntry instant : {SequenceEntry{0, Unit1, 1, 3}, {-2, Unit1, 1, 0}, {1e-20f, Unit1, 1, 0}}) {
        EXPECT_EQ(Play({instant}, RepeatLastWave, {1, 1}), "1(w0)||");
        EXPECT_EQ(world.TakeErrors().size(), 1u);
    }
    EXPECT_THROW(Play({{1, Hero, 1, 0}}, Stop, {1}), ArgumentOutOfRangeException);
}

} // namespace
} // namespace Entities
