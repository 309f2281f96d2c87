/*
 * Keeps the volume controls in step with the sound manager. A slider, switch or tap only calls
 * SetVolume; the manager's change signal then comes back to move sliders and set the mute signs,
 * also when another control made the change. VolumeController listens from its creation on, while
 * ToggleSoundButton listens only while enabled and reads the state anew each time.
 */
#include "game/common/sound/VolumeControls.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(VolumeController);
REGISTER_TYPE(ToggleSoundButton);
REGISTER_ENUM(ToggleSoundButton::MuteOptions, MuteAll, MuteMusic, MuteEffects);

void VolumeController::Describe(TypeBuilder<VolumeController>& type) {
    type.Base<Component>();
    type.Field("VolumeType", &VolumeController::VolumeType_);
    type.Field("VolumeSlider", &VolumeController::VolumeSlider_);
    type.Field("EnabledToggle", &VolumeController::EnabledToggle_);
    type.Field("MutedToggle", &VolumeController::MutedToggle_);
}

void VolumeController::OnCreate() {
    sound_ = AGame::Service<SoundManager>();
    if (VolumeSlider_) {
        // The handler is added after the starting value is in place, so that showing it cannot
        // come back as a move by the player.
        VolumeSlider_->Value(sound_->GetVolume(VolumeType_));
        VolumeSlider_->OnValueChanged().Add(Bind<&VolumeController::OnSliderMoved>(this));
    }
    if (EnabledToggle_) {
        EnabledToggle_->SetIsOnWithoutNotify(!sound_->IsMuted(VolumeType_));
        EnabledToggle_->OnValueChanged().Add(Bind<&VolumeController::OnSwitched>(this));
    }
    sound_->VolumeChangedSignal().AddListener(Bind<&VolumeController::OnVolumeChanged>(this));
    ShowMutedState();
}

void VolumeController::OnSliderMoved(float value) {
    sound_->SetVolume(VolumeType_, value);
    ShowMutedState();
}

void VolumeController::OnVolumeChanged(VolumeType type, float value) {
    // The signal reports every type of volume, so those of other controls are dropped here.
    if (type != VolumeType_) return;
    if (VolumeSlider_) VolumeSlider_->Value(value);
    ShowMutedState();
}

void VolumeController::ShowMutedState() const {
    if (MutedToggle_) MutedToggle_->State(sound_->IsMuted(VolumeType_));
}

void ToggleSoundButton::Describe(TypeBuilder<ToggleSoundButton>& type) {
    type.Base<Component>();
    type.Field("SoundToggle", &ToggleSoundButton::SoundToggle_).Required();
    type.Field("MuteOption", &ToggleSoundButton::MuteOption_);
}

void ToggleSoundButton::OnCreate() {
    // OnEnable uses both references, so they have to be fetched before it runs.
    button_ = GetComponent<Button>();
    sound_ = AGame::Service<SoundManager>();
}

void ToggleSoundButton::OnEnable() {
    sound_->VolumeChangedSignal().AddListener(Bind<&ToggleSoundButton::OnVolumeChanged>(this));
    button_->OnClick().Add(Bind<&ToggleSoundButton::OnTapped>(this));
    // With MuteAll or MuteEffects the toggle starts from the effects, and only MuteMusic makes it
    // start from the music.
    SoundToggle_->SetState(!sound_->IsMuted(Concerns(VolumeType::Effects) ? VolumeType::Effects : VolumeType::Music),
                           true);
}

void ToggleSoundButton::OnDisable() {
    if (sound_) sound_->VolumeChangedSignal().RemoveListener(Bind<&ToggleSoundButton::OnVolumeChanged>(this));
    if (button_) button_->OnClick().Remove(Bind<&ToggleSoundButton::OnTapped>(this));
}

void ToggleSoundButton::OnTapped() {
    // The earlier level is not kept: a volume of 0.4 goes to 0 at the first tap and to 1 at the
    // second.
    for (const VolumeType type : {VolumeType::Music, VolumeType::Effects})
        if (Concerns(type)) sound_->SetVolume(type, sound_->IsMuted(type) ? 1 : 0);
}

void ToggleSoundButton::OnVolumeChanged(VolumeType type, float value) {
    if (Concerns(type)) SoundToggle_->State(value > 0);
}

// A type is left out only if the option mutes just the other one. MuteAll equals neither of the
// two options compared, so it concerns both types.
bool ToggleSoundButton::Concerns(VolumeType type) const {
    return MuteOption_ != (type == VolumeType::Music ? MuteOptions::MuteEffects : MuteOptions::MuteMusic);
}

} // namespace Entities
