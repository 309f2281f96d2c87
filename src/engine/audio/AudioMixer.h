#pragma once
// Sources play into buses, which may feed further buses. The mixer exposes the volumes of buses under names, so that
// the game's settings need not know the buses themselves.

#include "engine/assets/DataAsset.h"

#include <map>

namespace Engine {

class AudioBus : public DataAsset {
public:
    static constexpr float SilentDecibels = -80;

    float Decibels() const { return decibels_; }
    void Decibels(float decibels);

    void Parent(Ref<AudioBus> parent) { parent_ = std::move(parent); }

    // The factor on whatever plays into this bus, those of its parents included.
    float Gain() const;

    static void Describe(TypeBuilder<AudioBus>& type);

private:
    float decibels_ = 0;
    Ref<AudioBus> parent_;
};

class AudioMixer : public DataAsset {
public:
    void Expose(const std::string& parameter, Ref<AudioBus> bus);

    // Both are false for a name that isn't exposed.
    bool SetFloat(const std::string& parameter, float decibels);
    bool GetFloat(const std::string& parameter, float& decibels) const;

    static void Describe(TypeBuilder<AudioMixer>& type);

private:
    Ref<AudioBus> BusOf(const std::string& parameter) const;

    std::map<std::string, Ref<AudioBus>> parameters_;
};

} // namespace Engine
