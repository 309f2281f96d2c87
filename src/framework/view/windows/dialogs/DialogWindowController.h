/*
 * Declares the dialog's window and the button it is made of. The window hands each button a preset
 * through Initialize, and the button sends back that preset's result by its signal without knowing
 * the window.
 */
#pragma once
// Shows as many of its buttons as the setup has presets, and closes with the result of the one that is pressed.

#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/dialogs/DialogSetup.h"

namespace Engine {
class Button;
}

namespace Qorv {

class DialogButtonController : public Component {
public:
    static void Describe(TypeBuilder<DialogButtonController>& type);

    // Keeps a copy of the preset, so a later click doesn't depend on the setup's list.
    void Initialize(const DialogButtonPreset& preset);
    const DialogButtonPreset& Preset() const { return preset_; }
    Signal<const Any&>& ButtonPressedSignal() { return buttonPressedSignal_; }

protected:
    void OnCreate() override;

private:
    void OnButtonClicked() { buttonPressedSignal_.Dispatch(preset_.Result()); }

    Ref<Button> Button_;
    VisualSwitcherBundle Visual_;
    DialogButtonPreset preset_;
    Signal<const Any&> buttonPressedSignal_;
};

class DialogWindowController : public WindowController<IDialogSetup> {
public:
    static void Describe(TypeBuilder<DialogWindowController>& type);

protected:
    void PrepareToOpenWindow(const Ref<IDialogSetup>& setup) override;

private:
    void OnButtonPressed(const Any& result);
    Task<> CloseAfter(ComplexDialogSetup::CloseAction action, Any result);

    VisualSwitcherBundle Visual_;
    // The order matters: the button at index 1 shows the preset at index 1.
    std::vector<Ref<DialogButtonController>> Buttons_;
    // The answer being acted on. It is replaced at each opening and whenever a new action starts.
    Task<> delayedClose_;
};

} // namespace Qorv
