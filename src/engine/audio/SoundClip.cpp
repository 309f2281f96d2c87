/*
 * Turns an asset's description into a recipe, the recipe into samples on another thread, and the
 * samples into a buffer for the sound card. OnCreate sets the length and starts the synthesis; the
 * future in samples_ carries the result to Buffer, which takes it out once and keeps the buffer
 * for later calls. A clip made from finished samples fills the same future at once and joins that
 * path there.
 */
#include "engine/audio/SoundClip.h"

#include "engine/async/Futures.h"
#include "engine/audio/AudioDevice.h"
#include "engine/base/Finally.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

#include <SDL_audio.h>

namespace Engine {
namespace {

void DescribeTone(TypeBuilder<Tone>& type) {
    type.Field("wave", &Tone::wave);
    type.Field("gain", &Tone::gain);
    type.Field("at", &Tone::at);
    type.Field("hz", &Tone::hz);
    type.Field("ratio", &Tone::ratio);
    type.Field("from", &Tone::from);
    type.Field("glide", &Tone::glide);
    type.Field("vibrato", &Tone::vibrato);
    type.Field("vibratoHz", &Tone::vibratoHz);
    type.Field("attack", &Tone::attack);
    type.Field("decay", &Tone::decay);
    type.Field("sustain", &Tone::sustain);
    type.Field("release", &Tone::release);
    type.Field("filter", &Tone::filter);
    type.Field("cutoff", &Tone::cutoff);
    type.Field("cutoffFrom", &Tone::cutoffFrom);
    type.Field("cutoffGlide", &Tone::cutoffGlide);
    type.Field("resonance", &Tone::resonance);
    type.Field("drive", &Tone::drive);
}

// One text, or a list of texts to be played one after another.
NotePattern ReadPattern(const JsonValue& json) {
    if (!json.IsArray()) return NotePattern::Parse(json.AsString());
    // The added space keeps the last word of a line apart from the first of the next: "C4 ." and
    // "E4 ." become four steps.
    std::string text;
    for (const JsonValue& line : json.Items())
        text += line.AsString() + " ";
    return NotePattern::Parse(text);
}

void DescribePattern(TypeBuilder<NotePattern>& type) {
    type.Converted(ReadPattern, [](const NotePattern& pattern) { return JsonValue(pattern.text); });
}

} // namespace

REGISTER_ENUM(Wave, Sine, Triangle, Square, Saw, Noise, Pluck);
REGISTER_ENUM(ToneFilter, None, LowPass, BandPass, HighPass);
REGISTER_VALUE(Tone, DescribeTone);
REGISTER_VALUE(NotePattern, DescribePattern);

REGISTER_TYPE(Instrument);
void Instrument::Describe(TypeBuilder<Instrument>& type) {
    type.Base<DataAsset>();
    type.Field("tones", &Instrument::tones_);
}

void SoundClip::Track::Describe(TypeBuilder<Track>& type) {
    type.Field("instrument", &Track::instrument);
    type.Field("tones", &Track::tones);
    type.Field("notes", &Track::notes);
    type.Field("gain", &Track::gain);
    type.Field("pan", &Track::pan);
}

REGISTER_TYPE(SoundClip);
void SoundClip::Describe(TypeBuilder<SoundClip>& type) {
    type.Base<DataAsset>();
    type.Field("tones", &SoundClip::tones_);
    type.Field("tracks", &SoundClip::tracks_);
    type.Field("tempo", &SoundClip::tempo_);
    type.Field("stepsPerBeat", &SoundClip::stepsPerBeat_);
    type.Field("swing", &SoundClip::swing_);
    type.Field("repeats", &SoundClip::repeats_);
    type.Field("loops", &SoundClip::loops_);
    type.Field("echo", &SoundClip::echo_);
    type.Field("echoDelay", &SoundClip::echoDelay_);
    type.Field("room", &SoundClip::room_);
    type.Field("peak", &SoundClip::peak_);
}

// The length is read before the samples move into the promise. Values count both ears, hence the
// division by the channels.
SoundClip::SoundClip(SoundSamples samples)
    : length_(float(samples.values.size() / SoundSamples::Channels) / float(samples.rate)) {
    std::promise<SoundSamples> ready;
    ready.set_value(std::move(samples));
    samples_ = ready.get_future();
}

SoundSamples SoundClip::DecodeWav(std::string_view bytes) {
    SDL_AudioSpec format;
    Uint8* data = nullptr;
    Uint32 size = 0;
    const auto require = [](bool holds) {
        if (!holds) throw InvalidDataException(std::string("The sound cannot be decoded: ") + SDL_GetError());
    };
    // Passing true makes SDL close the memory stream, also on failure. A failure here throws
    // before there is anything to release.
    require(SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), true, &format, &data, &size));
    SDL_AudioStream* converter = SDL_NewAudioStream(format.format, format.channels, format.freq, AUDIO_S16SYS,
                                                    SoundSamples::Channels, format.freq);
    // Stands before the next check, so that both are freed when that throws.
    const Finally release([&] {
        SDL_FreeAudioStream(converter);
        SDL_FreeWAV(data);
    });
    // Without the flush the converter could keep back its last samples, waiting for more input.
    require(converter && SDL_AudioStreamPut(converter, data, int(size)) == 0 && SDL_AudioStreamFlush(converter) == 0);

    const int convertedSize = SDL_AudioStreamAvailable(converter);
    SoundSamples samples{.rate = format.freq,
                         .values = std::vector<std::int16_t>(convertedSize / sizeof(std::int16_t))};
    SDL_AudioStreamGet(converter, samples.values.data(), convertedSize);
    return samples;
}

SoundRecipe SoundClip::Recipe() const {
    // At 120 beats a minute and 4 steps a beat, a step is 60 / 480 = 0.125 seconds. The lower
    // bound of 1 keeps a tempo of 0 or less from giving endless or negative steps.
    SoundRecipe recipe{.stepLength = 60 / std::max(tempo_ * float(stepsPerBeat_), 1.0f),
                       .swing = swing_,
                       .repeats = repeats_,
                       .loops = loops_,
                       .echo = echo_,
                       .echoDelay = echoDelay_,
                       .room = room_,
                       .peak = peak_};
    // The single hit "x" strikes the clip's own tones once at 440 Hz, beside any tracks.
    if (!tones_.empty()) recipe.tracks.push_back({tones_, NotePattern::Parse("x")});
    for (const Track& track : tracks_) {
        // An instrument takes precedence over the track's own tones.
        const std::vector<Tone>& tones = track.instrument ? track.instrument->Tones() : track.tones;
        recipe.tracks.push_back({tones, track.notes, track.gain, track.pan});
    }
    return recipe;
}

std::shared_ptr<const SoundBuffer> SoundClip::Buffer() {
    // get() empties the future, so this happens once, and it rethrows whatever the synthesis
    // threw. Without a device the samples stay in the future.
    if (IsReady(samples_) && AudioDevice::IsOpen()) buffer_ = std::make_shared<SoundBuffer>(samples_.get());
    return buffer_;
}

// The device is asked too, because a clip made from samples keeps its future full when there is
// none, and a source would wait for it forever.
bool SoundClip::IsBeingMade() const {
    return AudioDevice::IsOpen() && samples_.valid();
}

void SoundClip::OnCreate() {
    // The length is needed before the recipe moves to the thread. A future from std::async waits
    // in its destructor, so destroying the clip early blocks until the synthesis is done.
    SoundRecipe recipe = Recipe();
    length_ = recipe.Length();
    if (AudioDevice::IsOpen()) samples_ = std::async(std::launch::async, Synthesize, std::move(recipe));
}

} // namespace Engine
