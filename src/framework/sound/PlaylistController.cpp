/*
 * Plays a playlist with cross-fades. Play, PlaySong, Step and the autoplay task all go through
 * PlayItem, which swaps the two sources, fades the old song out, starts the new one and renews the
 * wait for its end. Stop and Pause share one fade-out of the front source and differ in what runs
 * when that ends; Resume can turn either back while it is still fading. Since a killed fade still
 * runs its ending, old fades are stopped before new state is set.
 */
#include "framework/sound/PlaylistController.h"

#include "engine/base/Strings.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

REGISTER_TYPE(PlaylistController);

namespace {

void LogError(const std::string& message) {
    DebugLite::LogError("[PlaylistController] " + message);
}

// `then` runs however the fade ends, also when it is stopped. A song may change while the game stands still.
void Fade(EnhancedAudioSource& playback, float volume, float duration, Ease ease, Action<> then = {}) {
    const Tween fade =
        Tweens::To(PropertyOf(playback.Source(), &AudioSource::Volume, &AudioSource::Volume), volume, duration);
    fade.Eased(ease).Unscaled().OnKill(std::move(then));
    if (duration <= 0) fade.Complete();
}

// Finds the fade by its target, the AudioSource that Fade gave to PropertyOf. The ending of the
// fade runs here too, so afterwards the source may be stopped, paused or without a clip.
void StopFade(EnhancedAudioSource& playback) {
    Tweens::Kill(&playback.Source());
}

} // namespace

void PlaylistItem::Describe(TypeBuilder<PlaylistItem>& type) {
    type.Field("AudioClip", &PlaylistItem::AudioClip);
    type.Field("Volume", &PlaylistItem::Volume);
    type.Field("MixerGroup", &PlaylistItem::MixerGroup);
    type.Field("LoopUntilSkipped", &PlaylistItem::LoopUntilSkipped);
    type.Field("HideFromAutoplay", &PlaylistItem::HideFromAutoplay);
    type.Field("RandomizeStartPoints", &PlaylistItem::RandomizeStartPoints);
    type.Field("RandomStartPoints", &PlaylistItem::RandomStartPoints);
}

void PlaylistController::Describe(TypeBuilder<PlaylistController>& type) {
    type.Base<Component>();
    type.Implements<IPlaybackControls, ISimplePlaybackControls>();
    type.Field("Playlist", &PlaylistController::Playlist_);
    type.Field("StartOnAwake", &PlaylistController::StartOnAwake_);
    type.Field("StartTransitionParams", &PlaylistController::StartTransitionParams_);
    type.Field("Autoplay", &PlaylistController::Autoplay_);
    type.Field("WrapAround", &PlaylistController::WrapAround_);
}

void PlaylistController::OnCreate() {
    std::vector<Ref<EnhancedAudioSource>> sources = GetComponents<EnhancedAudioSource>();
    while (sources.size() < 2)
        sources.push_back(GetObject().AddComponent<EnhancedAudioSource>());
    frontSource_ = sources[0];
    backSource_ = sources[1];
    frontSource_->Source().Volume(0);
    backSource_->Source().Volume(0);
    // Comes last, since PlayItem refuses to play until both sources are set.
    if (StartOnAwake_) Play();
}

PlaybackState PlaylistController::GetPlaybackState() const {
    return frontSource_ ? frontSource_->GetPlaybackState() : PlaybackState::Stopped;
}

void PlaylistController::Play(const OptionalPlaybackOptions& options) {
    if (!Playlist_.empty()) PlayItem(0, options);
}

void PlaylistController::PlaySong(const std::string& songName, const OptionalPlaybackOptions& options) {
    for (int index = 0; index < SongCount(); ++index) {
        const Ref<SoundClip>& clip = Playlist_[index].AudioClip;
        // The first match wins, so a later item whose clip has the same name can't be reached from
        // here. Items without a clip are passed over.
        if (clip && Strings::EqualsIgnoreCase(clip->Name(), songName)) return PlayItem(index, options);
    }
    LogError("Song with name " + songName + " not found in the playlist");
}

void PlaylistController::Step(int direction, const OptionalPlaybackOptions& options) {
    // With no songs the modulo would divide by zero, and the clamp would have its upper bound, -1,
    // below its lower one.
    if (Playlist_.empty()) return;
    // From song 0 of 3, a step of -1 gives 2 with wrapping. Without it the clamp gives 0 again,
    // and the song is left alone rather than restarted.
    const int beside = currentClipIndex_ + direction;
    const int index =
        WrapAround_ ? MathHelper::PositiveModulo(beside, SongCount()) : std::clamp(beside, 0, SongCount() - 1);
    if (index != currentClipIndex_) PlayItem(index, options);
}

void PlaylistController::PlayItem(int index, const OptionalPlaybackOptions& givenOptions) {
    if (!CheckInitialized("play") || !CheckIndex(index)) return;
    const PlaybackOptions options = givenOptions.value_or(PlaybackOptions(StartTransitionParams_, true));
    currentClipIndex_ = index;

    // A fade-out that is cut short clears its source, so that must happen before the source gets the new song.
    std::swap(frontSource_, backSource_);
    StopFade(*frontSource_);
    StopFade(*backSource_);
    Fade(*backSource_, 0, options.TransitionParams->Duration(), options.TransitionParams->OutEase(),
         [old = backSource_] {
             if (!old) return;
             old->Stop();
             old->Source().Clip(nullptr);
         });
    StartFrontSource(Playlist_[index], options);

    // Songs that autoplay starts after this one use the same options, until another call brings
    // its own or the defaults.
    autoPlayPlaybackOptionsCache_ = options;
    RestartAutoplay();
}

void PlaylistController::StartFrontSource(const PlaylistItem& item, const PlaybackOptions& options) {
    AudioSource& source = frontSource_->Source();
    source.Clip(item.AudioClip);
    source.Bus(item.MixerGroup);
    source.Loop(item.LoopUntilSkipped);
    source.Volume(0);
    Fade(*frontSource_, item.Volume, options.TransitionParams->Duration(), options.TransitionParams->InEase());
    frontSource_->Play();

    const std::vector<float>& starts = item.RandomStartPoints;
    if (!options.ForcePlayFromBeginning && item.RandomizeStartPoints && !starts.empty())
        frontSource_->SeekTime(starts[Random::Range(0, static_cast<int>(starts.size()))]);
}

void PlaylistController::Stop(const OptionalPlaybackOptions& options) {
    if (!CheckInitialized("stop") || GetPlaybackState() == PlaybackState::Stopped) return;
    // Cancelled before the fade, or the song could reach its end meanwhile and start the next one.
    autoPlay_.Cancel();
    FadeOutFrontSource(options, Bind<&EnhancedAudioSource::Stop>(frontSource_));
}

void PlaylistController::Pause(const OptionalPlaybackOptions& options) {
    // The autoplay wait is left as it is, which is why Resume needs no new one for a paused song.
    if (CheckInitialized("pause") && IsPlaying())
        FadeOutFrontSource(options, Bind<&EnhancedAudioSource::Pause>(frontSource_));
}

void PlaylistController::FadeOutFrontSource(const OptionalPlaybackOptions& options, Action<> then) {
    const Ref<ITransitionParameters> transition = options.value_or(PlaybackOptions()).TransitionParams;
    StopFade(*frontSource_);
    // Set after the old fade is stopped, whose ending may change the state, and before the new
    // one, because a cut runs `then` inside Fade and the state that this sets must be the last.
    frontSource_->SetPausingState();
    Fade(*frontSource_, 0, transition->Duration(), transition->OutEase(), std::move(then));
}

void PlaylistController::Resume(const OptionalPlaybackOptions& options) {
    if (!CheckInitialized("resume") || !CheckIndex(currentClipIndex_)) return;
    if (GetPlaybackState() != PlaybackState::Paused && GetPlaybackState() != PlaybackState::Pausing) return;

    const Ref<ITransitionParameters> transition = options.value_or(PlaybackOptions()).TransitionParams;
    // Ending the fade of a pause pauses the source, ending that of a stop stops it. The state read
    // below tells which of the two it was.
    StopFade(*frontSource_);
    Fade(*frontSource_, Playlist_[currentClipIndex_].Volume, transition->Duration(), transition->InEase());
    if (GetPlaybackState() != PlaybackState::Stopped) return frontSource_->Resume();

    // The fade was that of a stop, which has now happened: there is nothing left to resume.
    frontSource_->Play();
    RestartAutoplay();
}

void PlaylistController::RestartAutoplay() {
    // The new source is in place before the old one is cancelled, so code that the cancellation
    // wakes can't find the old one in autoPlay_.
    std::exchange(autoPlay_, {}).Cancel();
    if (Autoplay_) AdvanceAtEndOfSong(autoPlay_.Token()).Forget();
}

Task<> PlaylistController::AdvanceAtEndOfSong(CancellationToken cancellation) {
    co_await frontSource_->WaitForEndOfClip(0.02f, cancellation);
    // The other songs get one look each, and the first that isn't hidden plays. With 4 songs,
    // current 2 and wrapping, next runs over 3, 4 and 5, which are songs 3, 0 and 1; without
    // wrapping, over 3 alone. The current song isn't tried again, so if the rest are hidden no
    // song follows.
    const int end = WrapAround_ ? currentClipIndex_ + SongCount() : SongCount();
    for (int next = currentClipIndex_ + 1; next < end; ++next)
        if (!Playlist_[next % SongCount()].HideFromAutoplay)
            co_return PlayItem(next % SongCount(), autoPlayPlaybackOptionsCache_);
}

bool PlaylistController::CheckInitialized(std::string_view attempt) const {
    if (!IsInitialized()) LogError(Format("Attempted to {0} a song on an uninitialized PlaylistController", attempt));
    return IsInitialized();
}

bool PlaylistController::CheckIndex(int index) const {
    const bool isInRange = index >= 0 && index < SongCount();
    if (!isInRange) LogError(Format("Attempted to play song at index {0} which is out of range", index));
    return isInRange;
}

} // namespace Qorv
