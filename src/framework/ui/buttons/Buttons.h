#pragma once
// Small variations of the button.

#include "engine/canvas/Graphic.h"
#include "engine/widgets/Button.h"
#include "framework/data/variables/Observer.h"

namespace Qorv {

class AToggleableBehaviour;

// A rectangle that can be clicked and shows nothing.
class RectButton : public HitArea, public virtual IPointerDownHandler, public virtual IPointerClickHandler {
public:
    static void Describe(TypeBuilder<RectButton>& type);

    AuthoredEvent<>& OnClick() { return onClick_; }
    bool IsDown() const { return isDown_; }
    void Press();

    void OnPointerDown(PointerEvent&) override { isDown_ = true; }
    void OnPointerClick(PointerEvent& event) override;
    // No pointer event reaches these two by itself.
    void OnPointerUp(PointerEvent& event);
    void OnPointerExit(PointerEvent&) { isDown_ = false; }

protected:
    void OnCreate() override { SetColor(Color::Clear()); }

private:
    AuthoredEvent<> onClick_;
    bool isDown_ = false;
};

// Sets a toggle at the press and at the release; unless told otherwise, the toggle is on while the button is held.
class ButtonWithToggleBehaviour : public Button {
public:
    enum class ActionType { None, Toggle, True, False };

    static void Describe(TypeBuilder<ButtonWithToggleBehaviour>& type);

    const Ref<AToggleableBehaviour>& ToggleableBehaviour() const { return ToggleableBehaviour_; }
    Event<bool>& OnToggled() { return onToggled_; }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    void Act(ActionType action);

    Ref<AToggleableBehaviour> ToggleableBehaviour_;
    ActionType ActionOnPress_ = ActionType::True;
    ActionType ActionOnRelease_ = ActionType::False;
    Event<bool> onToggled_;
};

// Its button flips the value that it observes, and its toggle follows that value's changes.
class ToggleObserverButton : public ObserverBehaviour<bool> {
public:
    static void Describe(TypeBuilder<ToggleObserverButton>& type);

private:
    void OnStart() override;
    void OnDestroy() override;
    void Flip();
    void OnValueChanged(bool newValue, bool oldValue) override;

    Ref<Button> Button_;
    Ref<AToggleableBehaviour> ToggleableBehaviour_;
};

} // namespace Qorv
