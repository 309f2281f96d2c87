#pragma once
// Plays sound effects by name, on a pool of sources that grows with the number that are heard at once. A sound that
// loops gives a handle, and goes on until it is stopped with that.

#include "framework/sound/EnhancedAudioSource.h"

namespace Qorv {

using SoundHandle = std::string;

// In asset files it may be just the clip.
struct AudioClipVariation {
    static void Describe(TypeBuilder<AudioClipVariation>& type);

    bool IsValid() const { return bool(AudioClip); }

    Ref<SoundClip> AudioClip;
    float Volume = 1;
    bool Loop = false;
};

class SoundEffectItem {
public:
    struct Parameters {
        Ref<SoundClip> clip;
        float volume = 0;
        float pitch = 0;
        bool loop = false;
    };

    static void Describe(TypeBuilder<SoundEffectItem>& type);

    const std::string& Name() const { return Name_; }
    const Ref<AudioBus>& MixerGroup() const { return MixerGroup_; }
    bool IsValid() const { return !Name_.empty(); }
    // Whether either contains the other, in any case.
    bool IsMatch(std::string_view searchText) const;

    // A variation and a pitch, drawn anew each time.
    bool TryGetSoundItemParameters(Parameters& parameters) const;
    std::vector<AudioClipVariation> GetValidVariations() const;

private:
    std::string Name_;
    Ref<AudioBus> MixerGroup_;
    float Volume_ = 1;
    Vector2 Pitch_{1, 1}; // The lowest and the highest.
    std::vector<AudioClipVariation> AudioClipVariations_;
};

class SoundEffectPlayer : public Component {
public:
    static void Describe(TypeBuilder<SoundEffectPlayer>& type);

    // The case of the name doesn't matter.
    std::optional<SoundHandle> PlaySound(const std::string& soundName, float volumeModifier = 1);
    std::optional<SoundHandle> PlaySoundEffectItem(const SoundEffectItem& item, float volumeModifier = 1);

    // A handle that is no longer in use is ignored.
    void StopSound(const SoundHandle& handle);
    void PauseSound(bool pause, const SoundHandle& handle);
    float GetSoundVolume(const SoundHandle& handle) const;
    void ChangeSoundVolume(const SoundHandle& handle, float volume);

private:
    EnhancedAudioSource& GetAudioSource();
    Ref<EnhancedAudioSource> SourceOf(const SoundHandle& handle) const;

    std::vector<SoundEffectItem> SoundEffects_;
    std::vector<Ref<EnhancedAudioSource>> playbackSources_;
    std::unordered_map<SoundHandle, Ref<EnhancedAudioSource>> loopedPlaybackLookup_;
};

} // namespace Qorv
