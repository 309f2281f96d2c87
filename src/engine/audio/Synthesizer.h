#pragma once
// Turns a recipe into samples. The same recipe always gives the same samples, and any thread may call.

#include "engine/audio/SoundRecipe.h"

#include <cstdint>
#include <vector>

namespace Engine {

struct SoundSamples {
    static constexpr int Channels = 2;

    int rate = 44100;
    std::vector<std::int16_t> values; // Left and right in turn.
};

SoundSamples Synthesize(const SoundRecipe& recipe);

} // namespace Engine
