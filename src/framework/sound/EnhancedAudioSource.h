#pragma once
// An audio source that knows whether it is in use: it is stopped from just before the end of its clip, and a paused one
// is not. Sound effects and songs both play on these.

#include "engine/Engine.h"
#include "engine/audio/AudioSource.h"

namespace Qorv {

enum class PlaybackState { Stopped, Paused, Pausing, Playing };

class EnhancedAudioSource : public Component {
public:
    static void Describe(TypeBuilder<EnhancedAudioSource>& type);

    // Added to the object when it is first needed.
    AudioSource& Source();
    PlaybackState GetPlaybackState() const { return playbackState_; }
    void SetPlaybackState(PlaybackState state) { playbackState_ = state; }

    void Play();
    void Stop();
    void Pause();
    void Resume();
    // For the fade before a pause or a stop. The sound goes on.
    void SetPausingState() { playbackState_ = PlaybackState::Pausing; }

    float Progress();
    void Seek(float progress) { SeekTime(Math::Clamp01(progress) * Source().Clip()->Length()); }
    void SeekTime(float seconds) { Source().Time(seconds); }

    // Lasts through pauses, and for as long as the clip loops.
    Wait WaitForEndOfClip(float endOffset, CancellationToken cancellation);

protected:
    void OnDestroy() override { watch_.Cancel(); }

private:
    Task<> WatchForEnd(CancellationToken cancellation);
    bool HasClipEnded(float endOffset) const;

    Ref<AudioSource> source_;
    PlaybackState playbackState_ = PlaybackState::Stopped;
    CancellationSource watch_;
};

} // namespace Qorv
