/*
 * Fills the dialog's buttons from the presets of the setup and closes the window with the result
 * of the pressed one, at once or after the setup's action. A button turns its click into a signal
 * that carries its result; the window listens and decides when to close. While an action runs,
 * delayedClose_ holds its task, and further presses are dropped.
 */
#include "framework/view/windows/dialogs/DialogWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(DialogButtonController);
REGISTER_TYPE(DialogWindowController);

void DialogButtonController::Describe(TypeBuilder<DialogButtonController>& type) {
    type.Base<Component>();
    type.Field("Button", &DialogButtonController::Button_).Required();
    type.Field("Visual", &DialogButtonController::Visual_);
}

void DialogButtonController::OnCreate() {
    // Bound once, at creation. The click looks up preset_ only when it happens, so Initialize can
    // change the preset without binding anew.
    Button_->OnClick().Add(Bind<&DialogButtonController::OnButtonClicked>(this));
}

void DialogButtonController::Initialize(const DialogButtonPreset& preset) {
    preset_ = preset;
    Visual_.ApplyPresets(preset.Visual());
}

void DialogWindowController::Describe(TypeBuilder<DialogWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("Visual", &DialogWindowController::Visual_);
    type.Field("Buttons", &DialogWindowController::Buttons_);
}

void DialogWindowController::PrepareToOpenWindow(const Ref<IDialogSetup>& setup) {
    // Otherwise an action still running from the last opening would block the answers of this one.
    delayedClose_ = {};
    Visual_.ApplyPresets(setup->Visual());
    const std::vector<DialogButtonPreset>& presets = setup->ButtonPresets();
    for (std::size_t index = 0; index < Buttons_.size(); ++index) {
        DialogButtonController& button = *Buttons_[index];
        // With three buttons and two presets the third button goes inactive and is skipped before
        // its missing preset is read. Presets beyond the last button aren't shown.
        button.GetObject().SetActive(index < presets.size());
        if (index >= presets.size()) continue;
        button.Initialize(presets[index]);
        button.ButtonPressedSignal().AddListener(Bind<&DialogWindowController::OnButtonPressed>(this));
    }
}

void DialogWindowController::OnButtonPressed(const Any& result) {
    const auto complex = CurrentContext().As<ComplexDialogSetup>();
    if (!complex || !complex->DelayedCloseAction()) return CloseWindow(result);
    if (!delayedClose_.IsDone()) return; // The first answer is still being acted on.
    delayedClose_ = CloseAfter(complex->DelayedCloseAction(), result);
    delayedClose_.Forget();
}

// Both parameters are taken by value, because the coroutine lives on after the call that passed
// them.
Task<> DialogWindowController::CloseAfter(ComplexDialogSetup::CloseAction action, Any result) {
    // Taken before the wait, so that it belongs to this opening. If the window closes while the
    // action runs, the late answer doesn't close it again.
    const CancellationToken closing = GetWindowDetail()->UntilClosing();
    co_await action(result);
    if (!closing.IsCancellationRequested()) CloseWindow(result);
}

} // namespace Qorv
