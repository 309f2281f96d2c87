/*
 * Volumes are handled per kind: each getter and setter pair forwards to GetVolume and SetVolume,
 * which find the variable of that kind. Values are linear here and become decibels only on their
 * way to the mixer.
 */
#pragma once
// The game's sound service: it has the effect player and the playlist, and keeps the mixer at the player's two volumes.
//
//     SoundManager::Play("Coins");

#include "framework/core/services/AService.h"
#include "framework/sound/PlaylistController.h"
#include "framework/sound/SoundEffectPlayer.h"

namespace Qorv {
template <class T> class AVariable;
}

namespace Entities {

enum class VolumeType { Music, Effects };

class SoundManager : public AServiceManager<SoundManager> {
public:
    // Both names must match parameters of the assigned mixer.
    static constexpr const char* MUSIC_VOLUME_PARAMETER = "_MusicVolume";
    static constexpr const char* SFX_VOLUME_PARAMETER = "_SFXVolume";

    static void Describe(TypeBuilder<SoundManager>& type);

    // Through the effect player. Without the service it is silent.
    static std::optional<SoundHandle> Play(const std::string& soundName, float volumeModifier = 1);

    // Dereferences a field that Describe marks as required, and so does the playlist getter below.
    SoundEffectPlayer& GetSoundEffectPlayer() const { return *SoundEffectPlayer_; }
    PlaylistController& GetPlaylistController() const { return *PlaylistController_; }
    void TryPlayDefaultSong() const;

    // From 0 to 1.
    float GetVolume(VolumeType type) const;
    void SetVolume(VolumeType type, float value);
    float MusicVolume() const { return GetVolume(VolumeType::Music); }
    void MusicVolume(float value) { SetVolume(VolumeType::Music, value); }
    float EffectsVolume() const { return GetVolume(VolumeType::Effects); }
    void EffectsVolume(float value) { SetVolume(VolumeType::Effects, value); }
    // There is no mute flag: a volume of about 0 counts as muted, and unmuting means setting
    // another volume.
    bool IsMuted(VolumeType type) const { return Math::Approximately(GetVolume(type), 0); }

    // Nothing here listens to the variables, so code that writes one directly has to call this for
    // the mixer to follow; no signal is sent.
    void UpdateVolume() const;
    static float LinearToLogarithmic(float linear);

    Signal<float>& MusicVolumeChangedSignal() { return musicVolumeChanged_; }
    Signal<float>& EffectsVolumeChangedSignal() { return effectsVolumeChanged_; }
    // Sent for either kind, after the signal of that kind.
    Signal<VolumeType, float>& VolumeChangedSignal() { return volumeChanged_; }

protected:
    void OnCreate() override;

private:
    AVariable<float>& VariableOf(VolumeType type) const;

    Ref<AVariable<float>> MusicVolumeVariable_;
    Ref<AVariable<float>> EffectsVolumeVariable_;
    Ref<AudioMixer> AudioMixer_;
    std::string DefaultSongName_;
    Ref<PlaylistController> PlaylistController_;
    Ref<SoundEffectPlayer> SoundEffectPlayer_;

    Signal<float> musicVolumeChanged_;
    Signal<float> effectsVolumeChanged_;
    Signal<VolumeType, float> volumeChanged_;
};

} // namespace Entities
