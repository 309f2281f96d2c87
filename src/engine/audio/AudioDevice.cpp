#include "engine/audio/AudioDevice.h"

#include "engine/base/Logger.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <utility>

namespace Engine {
namespace {

// The limiter keeps a crowded battle from clipping.
constexpr ALCint ContextAttributes[] = {ALC_STEREO_SOURCES, 128, ALC_MONO_SOURCES, 0, ALC_OUTPUT_LIMITER_SOFT,
                                        ALC_TRUE,           0};

// The library has one current context for the whole process.
ALCdevice* device = nullptr;
ALCcontext* context = nullptr;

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
    if (context)
        alcMakeContextCurrent(context);
    else
        Logger::Warning("No sound card could be opened: the game is silent.");
}

AudioDevice::~AudioDevice() {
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
    alGenSources(1, &name_);
    if (name_ == 0) return;
    alSourcei(name_, AL_BUFFER, ALint(buffer_->name_));
    alSourcei(name_, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    alSourcef(name_, AL_SEC_OFFSET, startTime);
    Adjust(settings);
    alSourcePlay(name_);
}

Voice::~Voice() {
    if (context && name_ != 0) alDeleteSources(1, &name_);
}

void Voice::Adjust(Settings settings) {
    if (name_ == 0 || std::exchange(settings_, settings) == settings) return;
    alSourcef(name_, AL_GAIN, settings.gain);
    alSourcef(name_, AL_PITCH, settings.pitch);
    alSourcei(name_, AL_LOOPING, settings.loops);
}

} // namespace Engine
