#include "engine/audio/AudioDevice.h"

#include "engine/base/Logger.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <utility>
#include <vector>

namespace Engine {
namespace {

// The limiter keeps a crowded battle from clipping.
constexpr ALCint ContextAttributes[] = {ALC_STEREO_SOURCES, 128, ALC_MONO_SOURCES, 0, ALC_OUTPUT_LIMITER_SOFT,
                                        ALC_TRUE,           0};

// The library has one current context for the whole process.
ALCdevice* device = nullptr;
ALCcontext* context = nullptr;

// The mix leaves this much room; what little goes over, the limiter takes.
constexpr float MasterGain = 1.58f;

// A source that is deleted in the midst of its sound clicks, so it falls silent first.
struct FadingSource {
    ALuint name;
    std::shared_ptr<const SoundBuffer> buffer;
    std::chrono::steady_clock::time_point end;
};
std::vector<FadingSource> fadingSources;

void DeleteFadedSources(std::chrono::steady_clock::time_point now) {
    std::erase_if(fadingSources, [now](const FadingSource& source) {
        if (source.end > now) return false;
        alDeleteSources(1, &source.name);
        return true;
    });
}

// Without a card the system's sound libraries print a page of complaints, where our one line says it all.
ALCdevice* OpenQuietly() {
    const int errorOutput = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    ALCdevice* opened = alcOpenDevice(nullptr);
    dup2(errorOutput, STDERR_FILENO);
    close(nowhere);
    close(errorOutput);
    return opened;
}

} // namespace

AudioDevice::AudioDevice() {
    device = OpenQuietly();
    if (device) context = alcCreateContext(device, ContextAttributes);
    if (!context) {
        Logger::Warning("No sound card could be opened: the game is silent.");
        return;
    }
    alcMakeContextCurrent(context);
    alListenerf(AL_GAIN, MasterGain);
}

AudioDevice::~AudioDevice() {
    if (context) DeleteFadedSources(std::chrono::steady_clock::time_point::max());
    alcMakeContextCurrent(nullptr);
    if (context) alcDestroyContext(std::exchange(context, nullptr));
    if (device) alcCloseDevice(std::exchange(device, nullptr));
}

bool AudioDevice::IsOpen() {
    return context;
}

void AudioDevice::Suspend(bool suspended) {
    if (!context || std::exchange(isSuspended_, suspended) == suspended) return;
    (suspended ? alcDevicePauseSOFT : alcDeviceResumeSOFT)(device);
}

SoundBuffer::SoundBuffer(const SoundSamples& samples) {
    alGenBuffers(1, &name_);
    alBufferData(name_, AL_FORMAT_STEREO16, samples.values.data(),
                 ALsizei(samples.values.size() * sizeof(std::int16_t)), samples.rate);
}

SoundBuffer::~SoundBuffer() {
    if (context) alDeleteBuffers(1, &name_);
}

Voice::Voice(std::shared_ptr<const SoundBuffer> buffer, float startTime, Settings settings)
    : buffer_(std::move(buffer)) {
    DeleteFadedSources(std::chrono::steady_clock::now());
    alGenSources(1, &name_);
    if (name_ == 0) return;
    alSourcei(name_, AL_BUFFER, ALint(buffer_->name_));
    alSourcei(name_, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    alSourcef(name_, AL_SEC_OFFSET, startTime);
    Adjust(settings);
    alSourcePlay(name_);
}

Voice::~Voice() {
    constexpr auto FadeLength = std::chrono::milliseconds(100);
    if (!context || name_ == 0) return;
    alSourcef(name_, AL_GAIN, 0);
    fadingSources.push_back({name_, std::move(buffer_), std::chrono::steady_clock::now() + FadeLength});
}

void Voice::Adjust(Settings settings) {
    if (name_ == 0 || std::exchange(settings_, settings) == settings) return;
    alSourcef(name_, AL_GAIN, settings.gain);
    alSourcef(name_, AL_PITCH, settings.pitch);
    alSourcei(name_, AL_LOOPING, settings.loops);
}

} // namespace Engine
