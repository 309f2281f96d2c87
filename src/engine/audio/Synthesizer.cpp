/*
 * Renders a recipe into interleaved stereo samples of 16 bits. Each track draws a note once per
 * pitch and held length, then mixes it into two float waveforms wherever it is struck. Echo and
 * room work on each ear, the tail is folded into the loop or faded out, and the loudest value sets
 * the final scale. The waveforms get the ringing length first, which leaves space for what the
 * effects add.
 */
#include "engine/audio/Synthesizer.h"

#include "engine/audio/ToneRenderer.h"
#include "engine/math/Math.h"

#include <algorithm>
#include <array>
#include <limits>
#include <map>

namespace Engine {
namespace {

using Stereo = std::array<Waveform, SoundSamples::Channels>;

// The room: echoes whose lengths share no factor blur into a tail, and the two ears hear slightly different ones.
constexpr std::array<std::size_t, 4> WallDelays{1117, 1277, 1423, 1559};
constexpr std::array<std::size_t, 2> ScatterDelays{557, 347};
constexpr std::size_t DelayBetweenEars = 23;
// Below 1, so that each reflection is weaker than the last and the tail dies.
constexpr float WallReflection = 0.74f;
constexpr float WallDullness = 0.35f;
constexpr float Scatter = 0.5f;

constexpr float FadeOutLength = 0.005f;

void Mix(Waveform& target, const Waveform& source, std::size_t start, float gain) {
    // A start past the end mixes nothing, and a source that reaches over it is cut. The inner min
    // keeps the unsigned subtraction from wrapping round.
    const std::size_t count = std::min(source.size(), target.size() - std::min(start, target.size()));
    for (std::size_t index = 0; index < count; ++index)
        target[start + index] += gain * source[index];
}

void AddTrack(Stereo& mix, const SoundRecipe& recipe, const SoundRecipe::Track& track) {
    if (track.pattern.steps == 0) return;
    // Pan becomes an angle from 0 to a quarter turn. In the middle both ears get 0.71, and the
    // squares of the two gains sum to 1, so the power stays even wherever the sound is placed.
    const float angle = (Math::Clamp(track.pan, -1, 1) + 1) * Math::Pi / 4;
    const int stepsToFill = recipe.RepeatsTracks() ? recipe.Steps() : track.pattern.steps;

    // A song strikes the same few notes over and over.
    std::map<std::pair<float, int>, Waveform> rendered;
    for (const Note& note : track.pattern.notes) {
        // Velocity is not part of the key because it is applied in mixing.
        Waveform& waveform = rendered[{note.hz, note.steps}];
        if (waveform.empty()) {
            for (const Tone& tone : track.tones)
                AddTone(waveform, tone, note.hz, note.steps * recipe.stepLength);
        }
        for (int step = note.step; step < stepsToFill; step += track.pattern.steps) {
            const std::size_t start = SampleCountOf(recipe.StartOf(step));
            Mix(mix[0], waveform, start, track.gain * note.velocity * std::cos(angle));
            Mix(mix[1], waveform, start, track.gain * note.velocity * std::sin(angle));
        }
    }
}

void AddEcho(Waveform& channel, std::size_t delay, float level) {
    // Going forward in place lets echoes feed on earlier ones: at 0.5 a click returns as 0.5,
    // 0.25, 0.125.
    for (std::size_t index = delay; index < channel.size(); ++index)
        channel[index] += level * channel[index - delay];
}

Waveform ReflectionsOf(const Waveform& sound, std::size_t delay) {
    Waveform reflections(sound.size());
    float dulled = 0;
    for (std::size_t index = delay; index < sound.size(); ++index) {
        dulled = Math::LerpUnclamped(sound[index - delay] + reflections[index - delay], dulled, WallDullness);
        reflections[index] = WallReflection * dulled;
    }
    return reflections;
}

// Smears the sound in time and leaves its colour alone.
Waveform Scattered(const Waveform& sound, std::size_t delay) {
    Waveform scattered(sound.size());
    for (std::size_t index = delay; index < sound.size(); ++index)
        scattered[index] = sound[index - delay] + Scatter * (scattered[index - delay] - sound[index]);
    return scattered;
}

void AddRoom(Waveform& channel, std::size_t extraDelay, float level) {
    // The walls each hear the dry channel, so their sum is gathered apart and added only at the
    // end.
    Waveform room(channel.size());
    for (const std::size_t delay : WallDelays)
        Mix(room, ReflectionsOf(channel, delay + extraDelay), 0, 1);
    for (const std::size_t delay : ScatterDelays)
        room = Scattered(room, delay + extraDelay);
    Mix(channel, room, 0, level / 2);
}

// The length must not be 0. The remainder lets a tail pass over the loop more than once: with
// length 100, sample 250 lands on 50. A channel shorter than the loop is filled up with silence.
void WrapAround(Waveform& channel, std::size_t length) {
    for (std::size_t index = length; index < channel.size(); ++index)
        channel[index % length] += channel[index];
    channel.resize(length);
}

// Works from the back: the very last sample becomes 0, so the sound doesn't end in a click.
void FadeOut(Waveform& channel) {
    const std::size_t count = std::min(channel.size(), SampleCountOf(FadeOutLength));
    for (std::size_t index = 0; index < count; ++index)
        channel.rbegin()[index] *= float(index) / float(count);
}

SoundSamples Quantize(const Stereo& mix, float peakDecibels) {
    // Starting above 0 keeps silence from dividing by zero. One scale for both ears keeps their
    // balance, and the clamp keeps a peak above 0 decibels from overflowing 16 bits.
    float loudest = std::numeric_limits<float>::epsilon();
    for (const Waveform& channel : mix) {
        for (const float value : channel)
            loudest = std::max(loudest, std::abs(value));
    }
    const float scale = Math::Clamp01(GainOf(peakDecibels)) * std::numeric_limits<std::int16_t>::max() / loudest;

    SoundSamples samples{.rate = SynthesisRate, .values = std::vector<std::int16_t>(mix.size() * mix[0].size())};
    // The ears alternate: index 5 is sample 2 of the second ear.
    for (std::size_t index = 0; index < samples.values.size(); ++index)
        samples.values[index] = static_cast<std::int16_t>(scale * mix[index % mix.size()][index / mix.size()]);
    return samples;
}

} // namespace

SoundSamples Synthesize(const SoundRecipe& recipe) {
    const std::size_t length = SampleCountOf(recipe.Length());
    // Leaving here also keeps a length of 0 from WrapAround, which divides by it.
    if (length == 0) return {};

    Stereo mix;
    mix.fill(Waveform(SampleCountOf(recipe.RingingLength())));
    for (const SoundRecipe::Track& track : recipe.tracks)
        AddTrack(mix, recipe, track);

    // The order matters: echoes reach the room too, and the tail is wrapped only after both have
    // added to it.
    for (std::size_t ear = 0; ear < mix.size(); ++ear) {
        if (recipe.echo > 0 && recipe.echo < 1) AddEcho(mix[ear], SampleCountOf(recipe.echoDelay), recipe.echo);
        if (recipe.room > 0) AddRoom(mix[ear], ear * DelayBetweenEars, recipe.room);
        if (recipe.loops)
            WrapAround(mix[ear], length);
        else
            FadeOut(mix[ear]);
    }
    return Quantize(mix, recipe.peak);
}

} // namespace Engine
