#pragma once
// The controls with which the player sets the volumes. They follow the sound manager, so several may show one volume.

#include "game/common/sound/SoundManager.h"

namespace Engine {
class Button;
class Slider;
class Toggle;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

// One volume as a slider, a switch and a sign that it is muted, each of which may be missing.
class VolumeController : public Component {
public:
    static void Describe(TypeBuilder<VolumeController>& type);

protected:
    void OnCreate() override;

private:
    void OnSliderMoved(float value);
    void OnSwitched(bool isOn) { OnSliderMoved(isOn ? 1 : 0); }
    void OnVolumeChanged(VolumeType type, float value);
    void ShowMutedState() const;

    VolumeType VolumeType_ = VolumeType::Music;
    Ref<Slider> VolumeSlider_;
    Ref<Toggle> EnabledToggle_;
    Ref<AToggleableBehaviour> MutedToggle_;
    Ref<SoundManager> sound_;
};

// Stands on a button, a tap on which mutes a volume or turns it fully up.
class ToggleSoundButton : public Component {
public:
    enum class MuteOptions { MuteAll, MuteMusic, MuteEffects };

    static void Describe(TypeBuilder<ToggleSoundButton>& type);

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnTapped();
    void OnVolumeChanged(VolumeType type, float value);
    bool Concerns(VolumeType type) const;

    Ref<AToggleableBehaviour> SoundToggle_; // On while the sound can be heard.
    MuteOptions MuteOption_ = MuteOptions::MuteAll;
    Ref<Button> button_;
    Ref<SoundManager> sound_;
};

} // namespace Entities
