#pragma once
// Triggers that name their sounds by groups. The game has no sound groups, so they are silent: they keep the templates
// that carry them readable. New templates use the game's sound manager and its components.

#include "engine/Engine.h"
#include "engine/physics/Collider.h"

namespace Qorv {

struct SoundPreset {
    static void Describe(TypeBuilder<SoundPreset>& type);

    std::string GroupName;
    std::string VariationName;
    float Volume = 1;
    bool OverridePitch = false;
    float Pitch = 1;
};

// For the events of animation clips.
class AnimatorTriggerSounds : public Component {
public:
    static void Describe(TypeBuilder<AnimatorTriggerSounds>& type);

    void PlaySound(int index) const;
    void PlaySpecificSound(const std::string& groupName) const {}

private:
    std::vector<SoundPreset> Sounds_;
};

enum class SoundVariationType { PlaySpecific, PlayRandom };

class PlaySoundVorn : public Component {
public:
    static void Describe(TypeBuilder<PlaySoundVorn>& type);

    void PlaySoundAndForget() const {}

private:
    std::string GroupName_;
    SoundVariationType VariationType_ = SoundVariationType::PlayRandom;
    std::string VariationName_;
    float Volume_ = 1;
    float Pitch_ = 1;
    float Delay_ = 0;
};

class ButtonSound : public PlaySoundVorn {};

// Stands beside a currency controller, for the sounds that the currency's skin names.
class CurrencyControllerChangeSound : public Component {};

class PlaySoundOnCollision : public Component, public virtual ICollisionHandler {
public:
    static void Describe(TypeBuilder<PlaySoundOnCollision>& type);

    void OnCollisionEnter(Collider& other) override;

protected:
    virtual bool Filter(const Collider& other) const { return true; }
    virtual void TriggerEvent() {}

private:
    std::string GroupName_;
};

} // namespace Qorv
