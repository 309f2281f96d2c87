/*
 * Plays a clip and keeps a playback state beside the engine's source. Play starts a watch that
 * sets the state to stopped near the end of the clip; pausing and resuming keep that same watch.
 */
#include "framework/sound/EnhancedAudioSource.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(EnhancedAudioSource);

void EnhancedAudioSource::Describe(TypeBuilder<EnhancedAudioSource>& type) {
    type.Base<Component>();
    type.Field("source", &EnhancedAudioSource::source_);
}

AudioSource& EnhancedAudioSource::Source() {
    if (!source_) source_ = GetObject().AddComponent<AudioSource>();
    return *source_;
}

void EnhancedAudioSource::Play() {
    // Set before the watch starts, since a stopped state counts as ended and would finish the wait
    // at once.
    playbackState_ = PlaybackState::Playing;
    Source().Play();
    // Swaps in a fresh source before cancelling the old one, so only the newest watch goes on.
    std::exchange(watch_, {}).Cancel();
    WatchForEnd(watch_.Token()).Forget();
}

void EnhancedAudioSource::Stop() {
    playbackState_ = PlaybackState::Stopped;
    Source().Stop();
}

void EnhancedAudioSource::Pause() {
    playbackState_ = PlaybackState::Paused;
    Source().Pause();
}

void EnhancedAudioSource::Resume() {
    playbackState_ = PlaybackState::Playing;
    Source().UnPause();
}

float EnhancedAudioSource::Progress() {
    // The epsilon avoids dividing by zero for a clip without length.
    return Source().Clip() ? Source().Time() / (Source().Clip()->Length() + Math::Epsilon) : 0;
}

Wait EnhancedAudioSource::WaitForEndOfClip(float endOffset, CancellationToken cancellation) {
    return Wait::Until([self = Ref(this), endOffset] { return !self || self->HasClipEnded(endOffset); })
        .At(FramePoint::AfterLateUpdate)
        .Unless(std::move(cancellation));
}

Task<> EnhancedAudioSource::WatchForEnd(CancellationToken cancellation) {
    co_await WaitForEndOfClip(0.01f, cancellation);
    if (source_) playbackState_ = PlaybackState::Stopped;
}

bool EnhancedAudioSource::HasClipEnded(float endOffset) const {
    // The state is asked before IsPlaying, so a silent paused source is not taken for ended.
    if (!source_ || !source_->Clip() || playbackState_ == PlaybackState::Stopped) return true;
    // One that ends during the fade before a pause has ended once it is resumed.
    if (playbackState_ == PlaybackState::Paused || playbackState_ == PlaybackState::Pausing) return false;
    if (!source_->IsPlaying()) return true;
    // With an offset of 0.01, a clip of 3 seconds has ended from 2.99 on.
    return !source_->Loop() && source_->Time() >= source_->Clip()->Length() - endOffset;
}

} // namespace Qorv
