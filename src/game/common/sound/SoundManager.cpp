/*
 * Turns the two stored volumes into mixer levels and plays sounds by name. The volumes live in
 * variables outside this class; SetVolume writes them, brings the mixer up to date and then tells
 * the listeners, while creation only pushes the stored values to the mixer.
 */
#include "game/common/sound/SoundManager.h"

#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"

namespace Entities {

REGISTER_TYPE(SoundManager);
REGISTER_ENUM(VolumeType, Music, Effects);

void SoundManager::Describe(TypeBuilder<SoundManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("MusicVolumeVariable", &SoundManager::MusicVolumeVariable_).Required();
    type.Field("EffectsVolumeVariable", &SoundManager::EffectsVolumeVariable_).Required();
    type.Field("AudioMixer", &SoundManager::AudioMixer_).Required();
    type.Field("DefaultSongName", &SoundManager::DefaultSongName_);
    type.Field("PlaylistController", &SoundManager::PlaylistController_).Required();
    type.Field("SoundEffectPlayer", &SoundManager::SoundEffectPlayer_).Required();
}

void SoundManager::OnCreate() {
    AServiceManager::OnCreate();
    UpdateVolume();
}

std::optional<SoundHandle> SoundManager::Play(const std::string& soundName, float volumeModifier) {
    const Ref<SoundManager> sound = AGame::Service<SoundManager>();
    return sound ? sound->GetSoundEffectPlayer().PlaySound(soundName, volumeModifier) : std::nullopt;
}

void SoundManager::TryPlayDefaultSong() const {
    if (!DefaultSongName_.empty()) PlaylistController_->PlaySong(DefaultSongName_);
}

float SoundManager::GetVolume(VolumeType type) const {
    return VariableOf(type).GetValue();
}

void SoundManager::SetVolume(VolumeType type, float value) {
    value = Math::Clamp01(value);
    // Compared after clamping: 1.5 at full volume becomes 1 and changes nothing, so no signal is
    // sent.
    if (Math::Approximately(value, GetVolume(type))) return;
    VariableOf(type).SetValue(value);
    // The variable and the mixer are settled before the signals, so a listener that asks for the
    // volume gets the new one.
    UpdateVolume();
    (type == VolumeType::Music ? musicVolumeChanged_ : effectsVolumeChanged_).Dispatch(value);
    volumeChanged_.Dispatch(type, value);
}

void SoundManager::UpdateVolume() const {
    AudioMixer_->SetFloat(MUSIC_VOLUME_PARAMETER, LinearToLogarithmic(MusicVolume()));
    AudioMixer_->SetFloat(SFX_VOLUME_PARAMETER, LinearToLogarithmic(EffectsVolume()));
}

float SoundManager::LinearToLogarithmic(float linear) {
    // In decibels: 1 gives 0, 0.5 about -6 and 0.1 about -20. Epsilon keeps the logarithm off
    // zero, and the clamp ends the scale at SilentDecibels.
    return Math::Clamp(20 * std::log10(Math::Clamp01(linear) + Math::Epsilon), AudioBus::SilentDecibels, 0);
}

AVariable<float>& SoundManager::VariableOf(VolumeType type) const {
    switch (type) {
    case VolumeType::Music: return *MusicVolumeVariable_;
    case VolumeType::Effects: return *EffectsVolumeVariable_;
    }
    // Reached only by a value outside the enumeration.
    throw ArgumentOutOfRangeException("There is no such kind of volume.");
}

} // namespace Entities
