#pragma once
// A control that each click switches on or off. Its check mark shows only while it is on.

#include "engine/events/AuthoredEvent.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Toggle : public Selectable, public virtual IPointerClickHandler {
public:
    static void Describe(TypeBuilder<Toggle>& type);

    Toggle() : Selectable(UsualPressedScale) {}

    // Listeners hear only of changes.
    bool IsOn() const { return isOn_; }
    void IsOn(bool isOn);
    void SetIsOnWithoutNotify(bool isOn);
    AuthoredEvent<bool>& OnValueChanged() { return onValueChanged_; }

    const Ref<Graphic>& CheckGraphic() const { return check_; }
    // By its tint; a change of the toggle fades it to 0 or 1 again.
    void FadeCheck(float alpha, float seconds);

    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnEnable() override;

private:
    bool isOn_ = false;
    Ref<Graphic> check_;
    AuthoredEvent<bool> onValueChanged_;
    Tween fade_;
};

} // namespace Engine
