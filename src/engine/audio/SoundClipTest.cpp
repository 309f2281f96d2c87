#include "engine/audio/SoundClip.h"

#include "engine/base/Exceptions.h"
#include "engine/device/Encoding.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

TEST(SoundClip, DecodesAWavFileToStereo) {
    const std::string monoWav =
        Encoding::FromBase64("UklGRigAAABXQVZFZm10IBAAAAABAAEAQB8AAIA+AAACABAAZGF0YQQAAAAAQADA");
    const SoundSamples samples = SoundClip::DecodeWav(monoWav);
    EXPECT_EQ(samples.rate, 8000);
    const auto near = [](int value) { return testing::AllOf(testing::Ge(value - 2), testing::Le(value + 2)); };
    EXPECT_THAT(samples.values, testing::ElementsAre(near(16384), near(16384), near(-16384), near(-16384)));
    EXPECT_THROW(SoundClip::DecodeWav("<html>"), InvalidDataException);
}

} // namespace
} // namespace Engine
