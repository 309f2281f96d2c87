#pragma once
// The sound card, through OpenAL; nothing else in the program calls that. Whoever wants to hear the game holds one
// device. Without one, as in tests and headless runs, sources play on in silence and no clip is ever synthesised.

#include "engine/audio/Synthesizer.h"

#include <memory>

namespace Engine {

class AudioDevice {
public:
    // A missing sound card is a warning, after which the device is simply not open.
    AudioDevice();
    AudioDevice(const AudioDevice&) = delete;
    ~AudioDevice();

    static bool IsOpen();

    // Holds all sound while the application is in the background.
    void Suspend(bool suspended);

private:
    bool isSuspended_ = false;
};

// Samples that the open device holds.
class SoundBuffer {
public:
    explicit SoundBuffer(const SoundSamples& samples);
    SoundBuffer(const SoundBuffer&) = delete;
    ~SoundBuffer();

private:
    friend class Voice;
    unsigned name_ = 0;
};

// A buffer that sounds, from a given second on, for as long as the voice exists. Beyond the card's number of voices it
// is mute.
class Voice {
public:
    struct Settings {
        float gain = 1;
        float pitch = 1;
        bool loops = false;

        bool operator==(const Settings&) const = default;
    };

    Voice(std::shared_ptr<const SoundBuffer> buffer, float startTime, Settings settings);
    Voice(const Voice&) = delete;
    ~Voice();

    void Adjust(Settings settings);

private:
    std::shared_ptr<const SoundBuffer> buffer_;
    Settings settings_;
    unsigned name_ = 0;
};

} // namespace Engine
