#pragma once
// Plays a clip into a bus. The source itself keeps whether it plays and where it is, by the frame's unscaled clock, and
// the sound card only follows: so the game behaves alike with a card, without one and in tests.

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioMixer.h"
#include "engine/audio/SoundClip.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Engine {

// The ear that hears all sources.
namespace AudioListener {

// While it is paused, all sources stand still but count as playing.
bool Paused();
void Paused(bool paused);

} // namespace AudioListener

class AudioSource : public Component {
public:
    // Another clip stops the source.
    const Ref<SoundClip>& Clip() const { return clip_; }
    void Clip(Ref<SoundClip> clip);

    const Ref<AudioBus>& Bus() const { return bus_; }
    void Bus(Ref<AudioBus> bus) { bus_ = std::move(bus); }

    float Volume() const { return volume_; }
    void Volume(float volume);

    // Also the speed at which the clip goes by.
    float Pitch() const { return pitch_; }
    void Pitch(float pitch);

    bool Loop() const { return loops_; }
    void Loop(bool loops) { loops_ = loops; }

    // Seconds into the clip. Back at 0 once the source has stopped.
    float Time() const { return static_cast<float>(time_); }
    void Time(float seconds);

    // From the clip's start. Without a clip, or on a source that is switched off, it does nothing.
    void Play();
    void Stop();
    void Pause();
    void UnPause();
    bool IsPlaying() const { return state_ == State::Playing; }

    static void Describe(TypeBuilder<AudioSource>& type);

protected:
    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    enum class State { Stopped, Playing, Paused };

    void OnLateFrame() override;
    void Advance(float seconds);
    void UpdateVoice();

    Ref<SoundClip> clip_;
    Ref<AudioBus> bus_;
    float volume_ = 1;
    float pitch_ = 1;
    bool loops_ = false;
    bool playsOnEnable_ = false;

    State state_ = State::Stopped;
    double time_ = 0;
    int startFrame_ = 0;
    std::optional<Voice> voice_;
};

} // namespace Engine
