#pragma once
// The settings window and its switches. Those for the volumes are in shell/sound.

#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
class Toggle;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
template <class T> class AVariable;
} // namespace Qorv

namespace Entities {

// All that it does is done by the controls in its template.
class SettingsWindowController : public WindowController<> {};

// A button that flips a setting and shows it. Unless another is named, it is the one on the same object.
class AToggleSettingButton : public Component {
public:
    static void Describe(TypeBuilder<AToggleSettingButton>& type);

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    virtual bool GetState() const = 0;
    virtual void SetState(bool state) = 0;
    void OnTapped();

    Ref<Button> Button_;
    Ref<AToggleableBehaviour> ButtonStateToggle_;
};

// Its variable must be the very one that the game manager has.
class ToggleVibrationsButton : public AToggleSettingButton {
public:
    static void Describe(TypeBuilder<ToggleVibrationsButton>& type);

private:
    bool GetState() const override;
    void SetState(bool state) override;

    Ref<AVariable<bool>> ToggleVibrationsVariable_;
};

// The same setting on a toggle, which answers with a buzz when it is switched on.
class VibrationsController : public Component {
public:
    static void Describe(TypeBuilder<VibrationsController>& type);

protected:
    void OnCreate() override;

private:
    void OnSwitched(bool isOn);

    Ref<Toggle> VibrationsToggle_;
};

} // namespace Entities
