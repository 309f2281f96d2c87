#pragma once
// Turns the reminders on and off. Turning them on may ask the player first, so the button follows the manager and not
// the tap.

#include "engine/widgets/Button.h"

namespace Qorv {

class AMultiStateBehaviour;

class NotificationsToggleButton : public Component {
public:
    enum class NotificationsToggleState { Enabled, Disabled, Unavailable };

    static void Describe(TypeBuilder<NotificationsToggleButton>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClick();
    void OnEnabledChanged(bool) { ShowState(); }
    void ShowState();

    Ref<Button> Button_;
    Ref<AMultiStateBehaviour> Toggle_;
};

} // namespace Qorv
