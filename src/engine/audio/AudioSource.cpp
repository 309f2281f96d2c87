/*
 * Moves a source through its clip by counting frame time, and makes a voice on the sound card
 * follow. Play, UnPause and the late frame end in UpdateVoice, which creates, adjusts or drops the
 * voice to match the state. Seeking and stopping throw the voice away, because a voice takes its
 * starting point only when it is made.
 */
#include "engine/audio/AudioSource.h"

#include "engine/async/Time.h"
#include "engine/math/Math.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

constexpr float HighestPitch = 3;

bool isListenerPaused = false;

} // namespace

bool AudioListener::Paused() {
    return isListenerPaused;
}

void AudioListener::Paused(bool paused) {
    isListenerPaused = paused;
}

REGISTER_TYPE(AudioSource);
void AudioSource::Describe(TypeBuilder<AudioSource>& type) {
    type.Base<Component>();
    type.Field("clip", &AudioSource::clip_);
    type.Field("bus", &AudioSource::bus_);
    type.Property("volume", &AudioSource::Volume, &AudioSource::Volume);
    type.Property("pitch", &AudioSource::Pitch, &AudioSource::Pitch);
    type.Field("loop", &AudioSource::loops_);
    type.Field("playOnEnable", &AudioSource::playsOnEnable_);
    type.Method<&AudioSource::Play>("Play");
    type.Method<&AudioSource::Stop>("Stop");
}

void AudioSource::Clip(Ref<SoundClip> clip) {
    if (clip != clip_) Stop();
    clip_ = std::move(clip);
}

void AudioSource::Volume(float volume) {
    volume_ = Math::Clamp01(volume);
}

void AudioSource::Pitch(float pitch) {
    pitch_ = Math::Clamp(pitch, 0, HighestPitch);
}

void AudioSource::Time(float seconds) {
    time_ = Math::Clamp(seconds, 0, clip_ ? clip_->Length() : 0);
    voice_.reset();
}

void AudioSource::Play() {
    Stop();
    if (!clip_ || !IsActiveAndEnabled()) return;
    // UnPause acts only on a paused source, so Play passes through that state to share its start.
    state_ = State::Paused;
    UnPause();
}

void AudioSource::Stop() {
    state_ = State::Stopped;
    Time(0);
}

void AudioSource::Pause() {
    if (state_ == State::Playing) state_ = State::Paused;
    UpdateVoice();
}

void AudioSource::UnPause() {
    if (state_ != State::Paused) return;
    state_ = State::Playing;
    startFrame_ = Time::FrameCount();
    UpdateVoice();
}

void AudioSource::OnEnable() {
    if (playsOnEnable_) Play();
}

void AudioSource::OnLateFrame() {
    if (!IsPlaying()) return;
    // The time of the frame in which it started had passed before it did.
    if (!isListenerPaused && Time::FrameCount() != startFrame_) Advance(Time::UnscaledDeltaTime());
    UpdateVoice();
}

void AudioSource::Advance(float seconds) {
    if (clip_ && clip_->IsBeingMade()) return; // Or its first notes would pass unheard.
    // Past the end a loop keeps the remainder, so a one-second clip at 1.25 goes on from 0.25. A
    // clip of length 0 stops even if it loops, as fmod by 0 gives no number.
    const double length = clip_ ? clip_->Length() : 0;
    time_ += seconds * pitch_;
    if (time_ < length) return;
    if (loops_ && length > 0)
        time_ = std::fmod(time_, length);
    else
        Stop();
}

void AudioSource::UpdateVoice() {
    // Dropping the voice loses nothing, since time_ holds the place from which the next one
    // starts.
    if (!IsPlaying() || isListenerPaused || !clip_) return voice_.reset();

    const Voice::Settings settings{.gain = volume_ * (bus_ ? bus_->Gain() : 1), .pitch = pitch_, .loops = loops_};
    // While the clip has no buffer yet, each late frame tries again.
    if (voice_)
        voice_->Adjust(settings);
    else if (auto buffer = clip_->Buffer())
        voice_.emplace(std::move(buffer), Time(), settings);
}

} // namespace Engine
