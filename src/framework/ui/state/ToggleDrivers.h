#pragma once
// Components that set a toggle without any code: from a variable, from a button's clicks, or from a check box.

#include "framework/data/variables/AVariable.h"

namespace Engine {
class Button;
class Toggle;
} // namespace Engine

namespace Qorv {

class AToggleableBehaviour;

class AToggleDriver : public Component {
public:
    static void Describe(TypeBuilder<AToggleDriver>& type);

protected:
    void Drive(bool state);

    Ref<AToggleableBehaviour> ToggleableBehaviour_;
};

class ToggleByBoolVariable : public AToggleDriver {
public:
    static void Describe(TypeBuilder<ToggleByBoolVariable>& type);

private:
    void OnCreate() override;
    void OnDestroy() override;
    void Follow(ChangedVariable variable);

    Ref<AVariable<bool>> Variable_;
};

// Each click flips the toggle.
class ToggleByButton : public AToggleDriver {
public:
    static void Describe(TypeBuilder<ToggleByButton>& type);

private:
    void OnCreate() override;
    void OnDestroy() override;
    void Flip();

    Ref<Button> Button_;
};

class ToggleByOrmunToggle : public AToggleDriver {
public:
    static void Describe(TypeBuilder<ToggleByOrmunToggle>& type);

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

    Ref<Toggle> Toggle_;
};

} // namespace Qorv
