#pragma once
// The voice of the synthesiser: plays one tone through its oscillator, filter and envelope.

#include "engine/audio/SoundRecipe.h"

#include <vector>

namespace Engine {

inline constexpr int SynthesisRate = 44100;

// One channel of samples, nominally between -1 and 1.
using Waveform = std::vector<float>;

inline std::size_t SampleCountOf(float seconds) {
    return seconds > 0 ? static_cast<std::size_t>(double(seconds) * SynthesisRate + 0.5) : 0;
}

// Adds the tone to the waveform of a note, which grows as needed.
void AddTone(Waveform& note, const Tone& tone, float noteHz, float noteLength);

} // namespace Engine
