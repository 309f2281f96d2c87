/*
 * Keeps bus volumes in decibels, turns them into linear factors multiplied up the chain of
 * parents, and finds buses by exposed name.
 */
#include "engine/audio/AudioMixer.h"

#include "engine/audio/SoundRecipe.h"
#include "engine/math/Math.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(AudioBus);
void AudioBus::Describe(TypeBuilder<AudioBus>& type) {
    type.Base<DataAsset>();
    type.Property("decibels", &AudioBus::Decibels, &AudioBus::Decibels);
    type.Field("parent", &AudioBus::parent_);
}

void AudioBus::Decibels(float decibels) {
    decibels_ = Math::Clamp(decibels, SilentDecibels, 0);
}

float AudioBus::Gain() const {
    if (decibels_ <= SilentDecibels) return 0;
    return GainOf(decibels_) * (parent_ ? parent_->Gain() : 1);
}

REGISTER_TYPE(AudioMixer);
void AudioMixer::Describe(TypeBuilder<AudioMixer>& type) {
    type.Base<DataAsset>();
    type.Field("parameters", &AudioMixer::parameters_);
}

void AudioMixer::Expose(const std::string& parameter, Ref<AudioBus> bus) {
    parameters_[parameter] = std::move(bus);
}

bool AudioMixer::SetFloat(const std::string& parameter, float decibels) {
    const Ref<AudioBus> bus = BusOf(parameter);
    if (bus) bus->Decibels(decibels);
    return bool(bus);
}

// An unknown name also writes 0, which is full volume, so only the result tells the two apart.
bool AudioMixer::GetFloat(const std::string& parameter, float& decibels) const {
    const Ref<AudioBus> bus = BusOf(parameter);
    decibels = bus ? bus->Decibels() : 0;
    return bool(bus);
}

Ref<AudioBus> AudioMixer::BusOf(const std::string& parameter) const {
    const auto found = parameters_.find(parameter);
    return found == parameters_.end() ? nullptr : found->second;
}

} // namespace Engine
