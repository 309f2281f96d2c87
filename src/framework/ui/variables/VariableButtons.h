#pragma once
// Components with which an author lets a tap change a variable without code.

#include "engine/events/PointerEvent.h"
#include "framework/data/variables/AVariable.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AToggleableBehaviour;

// Its button flips the variable, and its toggle mirrors that, whoever has changed it.
class BoolVariableToggleButton : public Component {
public:
    static void Describe(TypeBuilder<BoolVariableToggleButton>& type);

    const Ref<AToggleableBehaviour>& Toggle() const { return Toggle_; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Mirror(IVariable<bool>& variable);
    void Flip() { BoolVariable_->SetValue(!BoolVariable_->GetValue()); }

    Ref<AVariable<bool>> BoolVariable_;
    Ref<Button> Button_;
    Ref<AToggleableBehaviour> Toggle_;
};

// A saved variable is only marked as changed: it is written with the next save of its file.
template <class T> class ASetVariableValueOnClick : public Component, public virtual IPointerClickHandler {
public:
    static void Describe(TypeBuilder<ASetVariableValueOnClick>& type);

    void OnPointerClick(PointerEvent& event) override;

private:
    Ref<AVariable<T>> Variable_;
    T ValueToSet_{};
};

class SetBoolVariableValueOnClick : public ASetVariableValueOnClick<bool> {};
class SetIntVariableValueOnClick : public ASetVariableValueOnClick<int> {};

} // namespace Qorv
