/*
 * Turns a name into a playing sound. PlaySound finds the item, the item draws a variation and a
 * pitch, and PlaySoundEffectItem sets them on a source from the pool. Looping sounds are entered
 * in loopedPlaybackLookup_, through which the methods that take a handle find their source again.
 * Sources are used in turn by different sounds, and the Stopped state is the sign that one is
 * free.
 */
#include "framework/sound/SoundEffectPlayer.h"

#include "engine/base/Strings.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(SoundEffectPlayer);

void AudioClipVariation::Describe(TypeBuilder<AudioClipVariation>& type) {
    type.Field("AudioClip", &AudioClipVariation::AudioClip);
    type.Field("Volume", &AudioClipVariation::Volume);
    type.Field("Loop", &AudioClipVariation::Loop);
    type.ShortForm("AudioClip");
}

void SoundEffectItem::Describe(TypeBuilder<SoundEffectItem>& type) {
    type.Field("Name", &SoundEffectItem::Name_);
    type.Field("MixerGroup", &SoundEffectItem::MixerGroup_);
    type.Field("Volume", &SoundEffectItem::Volume_);
    type.Field("Pitch", &SoundEffectItem::Pitch_);
    type.Field("AudioClipVariations", &SoundEffectItem::AudioClipVariations_);
}

bool SoundEffectItem::IsMatch(std::string_view searchText) const {
    // The validity check comes first because an empty name would be contained in any search text.
    return IsValid() &&
           (Strings::ContainsIgnoreCase(Name_, searchText) || Strings::ContainsIgnoreCase(searchText, Name_));
}

bool SoundEffectItem::TryGetSoundItemParameters(Parameters& parameters) const {
    parameters = {};
    // Variations without a clip don't take part in the draw: of three with one lacking its clip,
    // the index is drawn from the other two.
    const std::vector<AudioClipVariation> variations = GetValidVariations();
    if (variations.empty()) return false;
    const AudioClipVariation& drawn = variations[Random::Range(0, static_cast<int>(variations.size()))];
    // A variation at 0.5 in an item at 0.8 gives 0.4; a volumeModifier of 0.5 later makes that
    // 0.2.
    parameters = {drawn.AudioClip, drawn.Volume * Volume_, Random::Range(Pitch_.x, Pitch_.y), drawn.Loop};
    return true;
}

std::vector<AudioClipVariation> SoundEffectItem::GetValidVariations() const {
    std::vector<AudioClipVariation> valid;
    std::ranges::copy_if(AudioClipVariations_, std::back_inserter(valid), &AudioClipVariation::IsValid);
    return valid;
}

void SoundEffectPlayer::Describe(TypeBuilder<SoundEffectPlayer>& type) {
    type.Base<Component>();
    type.Field("SoundEffects", &SoundEffectPlayer::SoundEffects_);
}

// An empty result doesn't have to mean failure: a sound that doesn't loop plays and gives no
// handle either.
std::optional<SoundHandle> SoundEffectPlayer::PlaySound(const std::string& soundName, float volumeModifier) {
    for (const SoundEffectItem& item : SoundEffects_)
        if (item.IsValid() && Strings::EqualsIgnoreCase(item.Name(), soundName))
            return PlaySoundEffectItem(item, volumeModifier);
    Debug::LogWarningFormat("[SoundEffectPlayer] - Valid sound effect with name '{0}' not found!", soundName);
    return std::nullopt;
}

std::optional<SoundHandle> SoundEffectPlayer::PlaySoundEffectItem(const SoundEffectItem& item, float volumeModifier) {
    SoundEffectItem::Parameters sound;
    if (!item.TryGetSoundItemParameters(sound)) {
        Debug::LogWarningFormat("[SoundEffectPlayer] - Sound effect '{0}' has no valid variations!", item.Name());
        return std::nullopt;
    }

    EnhancedAudioSource& playback = GetAudioSource();
    AudioSource& source = playback.Source();
    // A pooled source may still have the settings of its last sound, so each of these is set anew.
    source.Clip(sound.clip);
    source.Volume(sound.volume * volumeModifier);
    source.Pitch(sound.pitch);
    source.Bus(item.MixerGroup());
    source.Loop(sound.loop);
    playback.Play();

    if (!sound.loop) return std::nullopt;
    return loopedPlaybackLookup_.emplace(Random::NewUuid(), &playback).first->first;
}

void SoundEffectPlayer::StopSound(const SoundHandle& handle) {
    if (const auto playback = SourceOf(handle)) playback->Stop();
    // Forgetting the handle matters as much as stopping: the source is free now, and an old handle
    // would reach whatever sound uses it next.
    loopedPlaybackLookup_.erase(handle);
}

void SoundEffectPlayer::PauseSound(bool pause, const SoundHandle& handle) {
    if (const auto playback = SourceOf(handle)) pause ? playback->Pause() : playback->Resume();
}

float SoundEffectPlayer::GetSoundVolume(const SoundHandle& handle) const {
    const auto playback = SourceOf(handle);
    return playback ? playback->Source().Volume() : 0;
}

void SoundEffectPlayer::ChangeSoundVolume(const SoundHandle& handle, float volume) {
    // Replaces the whole product of variation, item and modifier, rather than scaling it.
    if (const auto playback = SourceOf(handle)) playback->Source().Volume(volume);
}

// The source stays Stopped until the caller plays it, so a second call before that can return the
// same one.
EnhancedAudioSource& SoundEffectPlayer::GetAudioSource() {
    for (const Ref<EnhancedAudioSource>& playback : playbackSources_)
        if (playback && playback->GetPlaybackState() == PlaybackState::Stopped) return *playback;

    const Ref<SceneObject> object = SceneObject::Create("SoundEffectSource");
    object->GetTransform().SetParent(&GetTransform());
    return *playbackSources_.emplace_back(object->AddComponent<EnhancedAudioSource>());
}

Ref<EnhancedAudioSource> SoundEffectPlayer::SourceOf(const SoundHandle& handle) const {
    const auto found = loopedPlaybackLookup_.find(handle);
    return found == loopedPlaybackLookup_.end() ? nullptr : found->second;
}

} // namespace Qorv
