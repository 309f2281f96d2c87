/*
 * Checks clip lengths worked out from asset recipes, and the decoding of a small WAV file, with
 * other bytes refused.
 */
#include "engine/audio/SoundClip.h"

#include "engine/device/Encoding.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

TEST(SoundClip, AnAssetKnowsItsLengthFromItsRecipe) {
    TestWorld world;
    Assets::Define("test/bell", R"({"$type": "Instrument", "tones": [{"attack": 0, "decay": 1}]})");
    // Tempo 60 with four steps a beat makes a step 0.25 seconds. E4 on step 2 starts at 0.5 and
    // decays for 1, hence 1.5; the looping song lasts just its four steps, hence 1.
    const std::string rest = R"("tempo": 60, "tracks": [{"instrument": "test/bell", "notes": ["C4 .", "E4 ."]}]})";
    Assets::Define("test/jingle", R"({"$type": "SoundClip", )" + rest);
    Assets::Define("test/song", R"({"$type": "SoundClip", "loops": true, )" + rest);

    EXPECT_EQ(Assets::Load<SoundClip>("test/jingle")->Length(), 1.5f);
    EXPECT_EQ(Assets::Load<SoundClip>("test/song")->Length(), 1);
}

TEST(SoundClip, DecodesAWavFileToStereo) {
    const std::string monoWav =
        Encoding::FromBase64("UklGRigAAABXQVZFZm10IBAAAAABAAEAQB8AAIA+AAACABAAZGF0YQQAAAAAQADA");
    const SoundSamples samples = SoundClip::DecodeWav(monoWav);
    EXPECT_EQ(samples.rate, 8000);
    const auto near = [](int value) { return testing::AllOf(testing::Ge(value - 2), testing::Le(value + 2)); };
    // Each of the two mono samples appears once for each ear; the margin of 2 allows for rounding
    // in the conversion.
    EXPECT_THAT(samples.values, testing::ElementsAre(near(16384), near(16384), near(-16384), near(-16384)));
    EXPECT_THROW(SoundClip::DecodeWav("<html>"), InvalidDataException);
}

} // namespace
} // namespace Engine
