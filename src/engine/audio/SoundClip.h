#pragma once
// A sound effect or a song. Its asset is a short recipe, from which the length is known at once; the samples are
// synthesised on another thread, and only if there is a device to play them. See docs/engine/sound.md.

#include "engine/assets/DataAsset.h"
#include "engine/audio/Synthesizer.h"

#include <future>
#include <memory>

namespace Engine {

class SoundBuffer;

// Tones that several clips play their notes on.
class Instrument : public DataAsset {
public:
    const std::vector<Tone>& Tones() const { return tones_; }

    static void Describe(TypeBuilder<Instrument>& type);

private:
    std::vector<Tone> tones_;
};

class SoundClip : public DataAsset {
public:
    SoundClip() = default;
    explicit SoundClip(SoundSamples samples);

    // For a downloaded sound. Throws an InvalidDataException for anything but a WAV file.
    static SoundSamples DecodeWav(std::string_view bytes);

    float Length() const { return length_; }
    SoundRecipe Recipe() const;

    // None without a device, and until the samples are there. Never waits.
    std::shared_ptr<const SoundBuffer> Buffer();
    // Whether the open device still waits for the samples.
    bool IsBeingMade() const;

    static void Describe(TypeBuilder<SoundClip>& type);

protected:
    void OnCreate() override;

private:
    struct Track {
        Ref<Instrument> instrument;
        std::vector<Tone> tones;
        NotePattern notes;
        float gain = 1;
        float pan = 0;

        static void Describe(TypeBuilder<Track>& type);
    };

    std::vector<Tone> tones_; // Struck once, for an effect that needs no notes.
    std::vector<Track> tracks_;
    float tempo_ = 120;
    int stepsPerBeat_ = 4;
    float swing_ = 0;
    bool repeats_ = false;
    bool loops_ = false;
    float echo_ = 0;
    float echoDelay_ = 0.12f;
    float room_ = 0;
    float peak_ = -6;

    float length_ = 0;
    std::future<SoundSamples> samples_;
    std::shared_ptr<const SoundBuffer> buffer_;
};

} // namespace Engine
