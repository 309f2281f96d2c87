/*
 * Connects the controls of the settings window to the values behind them. The button base class
 * flips a setting through GetState and SetState, which a subclass supplies, and shows the result
 * on its state toggle. The vibration button keeps its setting in a variable, while the vibration
 * toggle goes through Vibrator.
 */
#include "game/common/feedback/SettingsControls.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/data/variables/AVariable.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/common/feedback/Vibrator.h"

namespace Entities {

REGISTER_TYPE(SettingsWindowController);
REGISTER_TYPE(AToggleSettingButton);
REGISTER_TYPE(ToggleVibrationsButton);
REGISTER_TYPE(VibrationsController);

namespace {

// Twice as long as VibrationIntensity::Strong.
constexpr std::int64_t ConfirmationMilliseconds = 80;

} // namespace

void AToggleSettingButton::Describe(TypeBuilder<AToggleSettingButton>& type) {
    type.Base<Component>();
    type.Field("Button", &AToggleSettingButton::Button_);
    type.Field("ButtonStateToggle", &AToggleSettingButton::ButtonStateToggle_).Required();
}

void AToggleSettingButton::OnCreate() {
    // A button named in the asset wins over the one on the same object.
    if (!Button_) Button_ = GetComponent<Button>();
}

void AToggleSettingButton::OnEnable() {
    // Paired with the removal in OnDisable. If listeners piled up, one tap would flip the setting
    // twice and leave it unchanged.
    Button_->OnClick().Add(Bind<&AToggleSettingButton::OnTapped>(this));
    // The setting may have changed while this was disabled, so the display is refreshed on
    // enabling.
    ButtonStateToggle_->SetState(GetState(), true);
}

void AToggleSettingButton::OnDisable() {
    if (Button_) Button_->OnClick().Remove(Bind<&AToggleSettingButton::OnTapped>(this));
}

void AToggleSettingButton::OnTapped() {
    SetState(!GetState());
    // Read back from the setting, so the display shows what was really stored.
    ButtonStateToggle_->State(GetState());
}

void ToggleVibrationsButton::Describe(TypeBuilder<ToggleVibrationsButton>& type) {
    type.Base<AToggleSettingButton>();
    type.Field("ToggleVibrationsVariable", &ToggleVibrationsButton::ToggleVibrationsVariable_).Required();
}

bool ToggleVibrationsButton::GetState() const {
    return ToggleVibrationsVariable_->GetValue();
}

void ToggleVibrationsButton::SetState(bool state) {
    ToggleVibrationsVariable_->SetValue(state);
}

void VibrationsController::Describe(TypeBuilder<VibrationsController>& type) {
    type.Base<Component>();
    type.Field("VibrationsToggle", &VibrationsController::VibrationsToggle_).Required();
}

void VibrationsController::OnCreate() {
    // Set silently and before listening, or merely creating the control would write the setting
    // and could buzz.
    VibrationsToggle_->SetIsOnWithoutNotify(Vibrator::VibrationsEnabled());
    VibrationsToggle_->OnValueChanged().Add(Bind<&VibrationsController::OnSwitched>(this));
}

void VibrationsController::OnSwitched(bool isOn) {
    Vibrator::VibrationsEnabled(isOn);
    // This has to come after the setting is written, since Vibrator stays still while vibrations
    // are off. Switching off gives no buzz.
    if (isOn) Vibrator::Vibrate(ConfirmationMilliseconds);
}

} // namespace Entities
