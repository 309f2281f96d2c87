/*
 * Registers the sound triggers and holds the reactions that aren't empty. None of them plays a
 * sound: PlaySound just checks its index, and a collision logs a warning before it hands over to
 * TriggerEvent. The Describe methods keep the names of fields and methods that data may refer to,
 * though the values have no part in any playback here.
 */
#include "framework/sound/SilentTriggers.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AnimatorTriggerSounds);
REGISTER_TYPE(PlaySoundVorn);
REGISTER_TYPE(ButtonSound);
REGISTER_TYPE(CurrencyControllerChangeSound);
REGISTER_TYPE(PlaySoundOnCollision);
REGISTER_ENUM(SoundVariationType, PlaySpecific, PlayRandom);

void SoundPreset::Describe(TypeBuilder<SoundPreset>& type) {
    type.Field("GroupName", &SoundPreset::GroupName);
    type.Field("VariationName", &SoundPreset::VariationName);
    type.Field("Volume", &SoundPreset::Volume);
    type.Field("OverridePitch", &SoundPreset::OverridePitch);
    type.Field("Pitch", &SoundPreset::Pitch);
}

void AnimatorTriggerSounds::Describe(TypeBuilder<AnimatorTriggerSounds>& type) {
    type.Base<Component>();
    type.Field("Sounds", &AnimatorTriggerSounds::Sounds_);
    type.Method<&AnimatorTriggerSounds::PlaySound>("PlaySound");
    type.Method<&AnimatorTriggerSounds::PlaySpecificSound>("PlaySpecificSound");
}

void AnimatorTriggerSounds::PlaySound(int index) const {
    // std::ssize is signed, so a negative index isn't converted to a huge one. An index within the
    // list passes without effect; with 2 sounds, index 2 is logged as an error.
    if (index < 0 || index >= std::ssize(Sounds_))
        Debug::LogError("[AnimatorTriggerSounds] Index out of bounds (" + Name() + ")", this);
}

void PlaySoundVorn::Describe(TypeBuilder<PlaySoundVorn>& type) {
    type.Base<Component>();
    type.Field("GroupName", &PlaySoundVorn::GroupName_);
    type.Field("VariationType", &PlaySoundVorn::VariationType_);
    type.Field("VariationName", &PlaySoundVorn::VariationName_);
    type.Field("Volume", &PlaySoundVorn::Volume_);
    type.Field("Pitch", &PlaySoundVorn::Pitch_);
    type.Field("Delay", &PlaySoundVorn::Delay_);
    type.Method<&PlaySoundVorn::PlaySoundAndForget>("PlaySoundAndForget");
}

void PlaySoundOnCollision::Describe(TypeBuilder<PlaySoundOnCollision>& type) {
    type.Base<Component>();
    type.Implements<ICollisionHandler>();
    type.Field("GroupName", &PlaySoundOnCollision::GroupName_);
}

void PlaySoundOnCollision::OnCollisionEnter(Collider& other) {
    // A subclass can refuse a collider in Filter, which spares both the warning and the event.
    if (!Filter(other)) return;
    Debug::LogWarningFormat(this, "{0}Can't play '{1}': the audio package is switched off.", Log::I(this), GroupName_);
    TriggerEvent();
}

} // namespace Qorv
