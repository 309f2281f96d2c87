/*
 * Renders small recipes and measures the finished samples: pitch by counting zero crossings,
 * loudness as the highest value in a span of seconds. The last test instead feeds broken note text
 * to the parser, which has to throw.
 */
#include "engine/audio/Synthesizer.h"

#include "engine/base/Exceptions.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

constexpr std::size_t ValuesPerSecond = 44100 * SoundSamples::Channels;

int LoudestBetween(const SoundSamples& samples, double from, double to) {
    int loudest = 0;
    for (auto index = std::size_t(from * ValuesPerSecond); index < std::size_t(to * ValuesPerSecond); ++index)
        loudest = std::max(loudest, std::abs(samples.values.at(index)));
    return loudest;
}

int RisesThroughZeroIn(const SoundSamples& samples, int second) {
    int rises = 0;
    // Looks at the left channel alone. Starting one pair in keeps index - 2 inside the same
    // second.
    for (std::size_t index = second * ValuesPerSecond + 2; index < (second + 1) * ValuesPerSecond; index += 2)
        rises += samples.values.at(index - 2) < 0 && samples.values.at(index) >= 0;
    return rises;
}

TEST(Synthesizer, EveryWavePlaysTheWrittenNotesAtTheWantedPeak) {
    for (const Wave wave : {Wave::Sine, Wave::Triangle, Wave::Square, Wave::Saw, Wave::Pluck}) {
        // The low-pass at 150 Hz weakens the overtones, which could add zero crossings of their
        // own to a period.
        const Tone tone{.wave = wave, .sustain = 1, .release = 0.001f, .filter = ToneFilter::LowPass, .cutoff = 150};
        const SoundSamples samples =
            Synthesize({.tracks = {{{tone}, NotePattern::Parse("A2 - | Bb2 - .")}}, .stepLength = 0.5f, .peak = -6});
        EXPECT_NEAR(RisesThroughZeroIn(samples, 0), 110, 2);
        EXPECT_NEAR(RisesThroughZeroIn(samples, 1), 116.5, 2);
        // A peak of -6 dB is 10^(-6/20), about 0.501 of full scale.
        EXPECT_NEAR(LoudestBetween(samples, 0, 2), 32767 * 0.501, 10);
    }
}

TEST(Synthesizer, ShortTracksRepeatAndALoopWrapsItsTail) {
    // With steps of 0.25 s the hits fall at 0.25 s and 0.75 s, and the track of four rests makes
    // the loop one second long.
    SoundRecipe recipe{
        .tracks = {{{Tone{.decay = 0.05f}}, NotePattern::Parse(". x")}, {{}, NotePattern::Parse(". . . .")}},
        .stepLength = 0.25f,
        .loops = true,
        .echo = 0.5f,
        .echoDelay = 0.3f};
    const SoundSamples samples = Synthesize(recipe);

    EXPECT_EQ(samples.values.size(), ValuesPerSecond);
    const int firstHit = LoudestBetween(samples, 0.25, 0.27);
    EXPECT_NEAR(LoudestBetween(samples, 0.75, 0.77), firstHit, firstHit * 0.02);
    // The hit at 0.75 s echoes 0.3 s later, at 1.05 s, which wraps round to 0.05 s at half the
    // level.
    EXPECT_NEAR(LoudestBetween(samples, 0.05, 0.07), firstHit * 0.5, firstHit * 0.05) << "the last hit's echo";

    recipe.loops = false;
    recipe.repeats = true;
    EXPECT_NEAR(recipe.Length(), 0.75 + 0.053 + 8 * 0.3, 0.001) << "the last hit and its echoes";
    const SoundSamples ringing = Synthesize(recipe);
    // Without the loop no tail wraps, so nothing sounds before the first hit.
    EXPECT_EQ(LoudestBetween(ringing, 0, 0.24), 0);
    EXPECT_NEAR(LoudestBetween(ringing, 1.05, 1.07), LoudestBetween(ringing, 0.55, 0.57), 1) << "the last hit's echo";
}

TEST(Synthesizer, UnreadableNotesAreRefused) {
    for (const char* text : {"H4", "C", "C#", "c4", "C4+", "!", "C44"})
        EXPECT_THROW(NotePattern::Parse(text), FormatException) << text;
}

} // namespace
} // namespace Engine
