/*
 * Declares the playlist data, two levels of playback control and the controller that implements
 * them. Callers that just start and stop can do with ISimplePlaybackControls; IPlaybackControls
 * adds pausing and stepping. The controller can't play until OnCreate has set both sources: before
 * that its state reads as Stopped, and PlayItem logs an error. PlayItem changes currentClipIndex_
 * and the front source together, so that both stand for the same song.
 */
#pragma once
// Plays the music on two sources, which change places at every song: the front one fades in while the back one fades
// out. A song's name is that of its clip.

#include "framework/sound/EnhancedAudioSource.h"
#include "framework/sound/PlaybackOptions.h"

namespace Qorv {

using OptionalPlaybackOptions = std::optional<PlaybackOptions>;

class ISimplePlaybackControls {
public:
    virtual ~ISimplePlaybackControls() = default;
    virtual PlaybackState GetPlaybackState() const = 0;
    virtual bool IsInitialized() const = 0;
    virtual void Play(const OptionalPlaybackOptions& options = {}) = 0;
    virtual void Stop(const OptionalPlaybackOptions& options = {}) = 0;
};

// Virtual inheritance lets a class take both interfaces and still have one set of the simple
// controls.
class IPlaybackControls : public virtual ISimplePlaybackControls {
public:
    virtual void Pause(const OptionalPlaybackOptions& options = {}) = 0;
    virtual void Resume(const OptionalPlaybackOptions& options = {}) = 0;
    virtual void PlayPrevious(const OptionalPlaybackOptions& options = {}) = 0;
    virtual void PlayNext(const OptionalPlaybackOptions& options = {}) = 0;
};

struct PlaylistItem {
    static void Describe(TypeBuilder<PlaylistItem>& type);

    Ref<SoundClip> AudioClip;
    float Volume = 1;
    Ref<AudioBus> MixerGroup;
    bool LoopUntilSkipped = false;
    // Autoplay passes such an item over; Play, PlaySong and stepping still reach it.
    bool HideFromAutoplay = false;
    // Has an effect when RandomStartPoints isn't empty and the options don't force the beginning.
    bool RandomizeStartPoints = false;
    std::vector<float> RandomStartPoints; // Seconds into the song.
};

// Without options a song starts from its beginning with the start transition, and pauses and stops are cuts.
class PlaylistController : public Component, public virtual IPlaybackControls {
public:
    static void Describe(TypeBuilder<PlaylistController>& type);

    PlaybackState GetPlaybackState() const override;
    bool IsInitialized() const override { return frontSource_ && backSource_; }
    bool IsPlaying() const { return GetPlaybackState() == PlaybackState::Playing; }
    // Null unless it plays.
    const PlaylistItem* CurrentPlaylistItem() const { return IsPlaying() ? &Playlist_[currentClipIndex_] : nullptr; }

    void Play(const OptionalPlaybackOptions& options = {}) override;
    void PlaySong(const std::string& songName, const OptionalPlaybackOptions& options = {});
    void PlayNext(const OptionalPlaybackOptions& options = {}) override { Step(1, options); }
    void PlayPrevious(const OptionalPlaybackOptions& options = {}) override { Step(-1, options); }

    void Stop(const OptionalPlaybackOptions& options = {}) override;
    void Pause(const OptionalPlaybackOptions& options = {}) override;
    void Resume(const OptionalPlaybackOptions& options = {}) override;

protected:
    void OnCreate() override;
    // Ends the wait for the end of the song, so that it doesn't start a next song from a destroyed
    // controller.
    void OnDestroy() override { autoPlay_.Cancel(); }

private:
    int SongCount() const { return static_cast<int>(Playlist_.size()); }
    void Step(int direction, const OptionalPlaybackOptions& options);
    void PlayItem(int index, const OptionalPlaybackOptions& options);
    void StartFrontSource(const PlaylistItem& item, const PlaybackOptions& options);
    void FadeOutFrontSource(const OptionalPlaybackOptions& options, Action<> then);
    void RestartAutoplay();
    Task<> AdvanceAtEndOfSong(CancellationToken cancellation);

    // These log what is wrong.
    bool CheckInitialized(std::string_view attempt) const;
    bool CheckIndex(int index) const;

    std::vector<PlaylistItem> Playlist_;
    bool StartOnAwake_ = false;
    Ref<ITransitionParameters> StartTransitionParams_;
    // Read in RestartAutoplay, so a change doesn't touch a wait that is under way.
    bool Autoplay_ = false;
    bool WrapAround_ = false;

    // Stays at the last song after a stop, so stepping goes on from there.
    int currentClipIndex_ = 0;
    Ref<EnhancedAudioSource> frontSource_;
    Ref<EnhancedAudioSource> backSource_;
    CancellationSource autoPlay_;
    // Empty until a first song has been started.
    OptionalPlaybackOptions autoPlayPlaybackOptionsCache_;
};

} // namespace Qorv
