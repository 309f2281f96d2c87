/*
 * Checks that a source keeps its place by unscaled time, pitch and pauses, and that bus gains
 * multiply through parents.
 */
#include "engine/audio/AudioSource.h"

#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

Ref<AudioSource> PlayOneSecond(TestWorld& world) {
    // 200 values are 100 for each of two ears, which at a rate of 100 last one second.
    const Ref<AudioSource> source = world.Add<AudioSource>();
    source->Clip(New<SoundClip>(SoundSamples{.rate = 100, .values = std::vector<std::int16_t>(200)}));
    source->Play();
    return source;
}

TEST(AudioSource, TimeFollowsThePitchAndNotTheGamesTimeScale) {
    TestWorld world;
    Time::Scale(0);
    const Ref<AudioSource> once = PlayOneSecond(world), looping = PlayOneSecond(world);
    once->Pitch(2);
    looping->Loop(true);

    // At 60 frames a second, 15 frames are 0.25 seconds, doubled by the pitch. After 75 frames the
    // looping source has gone 1.25 seconds and is back at 0.25.
    world.RunFrames(15);
    EXPECT_NEAR(once->Time(), 0.5, 0.001);
    world.RunFrames(60);
    EXPECT_FALSE(once->IsPlaying());
    EXPECT_TRUE(looping->IsPlaying());
    EXPECT_NEAR(looping->Time(), 0.25, 0.001);

    looping->GetObject().SetActive(false);
    EXPECT_FALSE(looping->IsPlaying());
}

TEST(AudioSource, PausesHoldThePlaceAndOnlyItsOwnCountsAsNotPlaying) {
    TestWorld world;
    const Ref<AudioSource> source = PlayOneSecond(world);
    source->Time(0.5f);

    // Two seconds would run past the clip's end if either pause let time go by. The six frames at
    // the end add 0.1 to the 0.5 that was held.
    AudioListener::Paused(true);
    world.RunSeconds(2);
    EXPECT_TRUE(source->IsPlaying());
    AudioListener::Paused(false);

    source->Pause();
    world.RunSeconds(2);
    EXPECT_FALSE(source->IsPlaying());
    source->UnPause();
    world.RunFrames(6);
    EXPECT_NEAR(source->Time(), 0.6, 0.001);

    source->Stop();
    source->UnPause();
    EXPECT_FALSE(source->IsPlaying());
}

TEST(AudioMixer, AnExposedBusScalesAllThatFeedsIt) {
    const Ref<AudioBus> master = New<AudioBus>(), music = New<AudioBus>();
    music->Parent(master);
    music->Decibels(-20);
    const Ref<AudioMixer> mixer = New<AudioMixer>();
    mixer->Expose("Master", master);

    EXPECT_TRUE(mixer->SetFloat("Master", -20));
    EXPECT_NEAR(music->Gain(), 0.01, 1e-6);
    // Silence in the parent mutes the child, though its own level is still -20.
    mixer->SetFloat("Master", -80);
    EXPECT_EQ(music->Gain(), 0);
    EXPECT_FALSE(mixer->SetFloat("Other", 0));
}

} // namespace
} // namespace Engine
