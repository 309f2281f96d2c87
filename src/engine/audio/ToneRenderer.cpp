#include "engine/audio/ToneRenderer.h"

#include "engine/math/Math.h"

#include <algorithm>
#include <bit>
#include <cstdint>
#include <numeric>

namespace Engine {
namespace {

constexpr float SampleLength = 1.0f / SynthesisRate;
constexpr float LowestHz = 20;
constexpr float HighestHz = 18000;

// Pitch and cutoff move slowly enough to be worked out only this often.
constexpr std::size_t SamplesPerControlStep = 16;

// A decay or release counts as over at -60 dB, which is this many time constants.
constexpr float TimeConstantsToSilence = 6.9f;

// Starts at a multiple of the value and settles on it, evenly to the ear.
float Settle(float value, float from, float glide, float time) {
    return Math::Clamp(value * std::pow(from, std::exp(-time / std::max(glide, SampleLength))), LowestHz, HighestHz);
}

class Oscillator {
public:
    Oscillator(Wave wave, float hz, std::uint32_t seed) : wave_(wave), noise_(seed | 1) {
        if (wave == Wave::Pluck) PluckString(hz);
    }

    void Tune(float hz) { step_ = hz * SampleLength; }

    float Next() {
        phase_ += step_;
        if (phase_ >= 1) phase_ -= 1;
        switch (wave_) {
        case Wave::Sine: return std::sin(2 * Math::Pi * phase_);
        case Wave::Triangle: return 1 - 4 * std::abs(phase_ - 0.5f);
        case Wave::Square: return Saw(phase_) - Saw(phase_ < 0.5f ? phase_ + 0.5f : phase_ - 0.5f);
        case Wave::Saw: return Saw(phase_);
        case Wave::Noise: return Noise();
        case Wave::Pluck: return String();
        }
        return 0;
    }

private:
    // The jump is rounded off over the samples beside it; a sharp one would fold back as harsh, unrelated tones.
    float Saw(float phase) const {
        const float ramp = 2 * phase - 1;
        if (phase < step_) return ramp + (1 - phase / step_) * (1 - phase / step_);
        if (phase > 1 - step_) return ramp - (1 + (phase - 1) / step_) * (1 + (phase - 1) / step_);
        return ramp;
    }

    float Noise() {
        noise_ = noise_ * 1664525 + 1013904223;
        return float(std::int32_t(noise_)) * 0x1p-31f;
    }

    // A string is one period of a wave that grows duller each time round. It starts as the shape of a string pulled
    // aside near its end, with a little noise for the finger.
    void PluckString(float hz) {
        constexpr float PluckedAt = 0.18f, Roughness = 0.25f;
        string_.resize(std::max<std::size_t>(SampleCountOf(1 / hz), 4));
        for (std::size_t index = 0; index < string_.size(); ++index) {
            const float place = float(index) / float(string_.size());
            string_[index] = (place < PluckedAt ? 1 : -PluckedAt / (1 - PluckedAt)) + Roughness * Noise();
        }
        const float offset = std::accumulate(string_.begin(), string_.end(), 0.0f) / float(string_.size());
        for (float& value : string_)
            value -= offset;
    }

    float String() {
        const std::size_t size = string_.size();
        const std::size_t dulled = dulledCount_++ % size;
        string_[dulled] =
            0.7f * string_[dulled] + 0.15f * (string_[(dulled + size - 1) % size] + string_[(dulled + 1) % size]);

        const float place = phase_ * float(size);
        const auto before = static_cast<std::size_t>(place);
        return Math::LerpUnclamped(string_[before % size], string_[(before + 1) % size], place - float(before));
    }

    Wave wave_;
    std::uint32_t noise_;
    float phase_ = 0, step_ = 0;
    Waveform string_;
    std::size_t dulledCount_ = 0;
};

// A state-variable filter of two poles, in the form that stays stable while its cutoff sweeps.
class Filter {
public:
    Filter(ToneFilter kind, float resonance) : kind_(kind), damping_(1 / std::max(resonance, 0.1f)) {}

    void Tune(float cutoff) { gain_ = std::tan(Math::Pi * cutoff * SampleLength); }

    float Next(float input) {
        if (kind_ == ToneFilter::None) return input;
        const float high = (input - (damping_ + gain_) * band_ - low_) / (1 + gain_ * (gain_ + damping_));
        const float band = band_ + gain_ * high;
        const float low = low_ + gain_ * band;
        band_ = band + gain_ * high;
        low_ = low + gain_ * band;
        return kind_ == ToneFilter::LowPass ? low : kind_ == ToneFilter::BandPass ? band : high;
    }

private:
    ToneFilter kind_;
    float damping_;
    float gain_ = 0, band_ = 0, low_ = 0;
};

class Envelope {
public:
    Envelope(const Tone& tone, float noteLength)
        : tone_(tone), releaseAt_(tone.sustain > 0 ? noteLength : Math::Infinity), decayFactor_(FactorFor(tone.decay)),
          releaseFactor_(FactorFor(tone.release)) {}

    float Next(float time) {
        if (time >= releaseAt_) released_ *= releaseFactor_;
        if (time < tone_.attack) return released_ * time / tone_.attack;
        aboveSustain_ *= decayFactor_;
        return released_ * Math::LerpUnclamped(tone_.sustain, 1, aboveSustain_);
    }

private:
    static float FactorFor(float length) {
        return std::exp(-TimeConstantsToSilence * SampleLength / std::max(length, SampleLength));
    }

    const Tone& tone_;
    float releaseAt_, decayFactor_, releaseFactor_;
    float aboveSustain_ = 1, released_ = 1;
};

float VibratoAt(const Tone& tone, float time) {
    return std::exp2(tone.vibrato / 12 * std::sin(2 * Math::Pi * tone.vibratoHz * time));
}

float Saturate(float value, float drive) {
    return drive > 0 ? std::tanh(value * drive) / std::tanh(drive) : value;
}

} // namespace

void AddTone(Waveform& note, const Tone& tone, float noteHz, float noteLength) {
    const std::size_t start = SampleCountOf(tone.at);
    const std::size_t end = SampleCountOf(tone.Length(noteLength));
    note.resize(std::max(note.size(), end));

    const float hz = Math::Clamp(tone.hz > 0 ? tone.hz : noteHz * tone.ratio, LowestHz, HighestHz);
    Oscillator oscillator(tone.wave, hz, std::bit_cast<std::uint32_t>(hz + tone.cutoff + tone.at));
    Filter filter(tone.filter, tone.resonance);
    Envelope envelope(tone, noteLength);
    for (std::size_t index = 0; start + index < end; ++index) {
        const float time = float(index) * SampleLength;
        if (index % SamplesPerControlStep == 0) {
            oscillator.Tune(Settle(hz * VibratoAt(tone, time), tone.from, tone.glide, time));
            filter.Tune(Settle(tone.cutoff, tone.cutoffFrom, tone.cutoffGlide, time));
        }
        note[start + index] += tone.gain * Saturate(filter.Next(oscillator.Next()) * envelope.Next(time), tone.drive);
    }
}

} // namespace Engine
