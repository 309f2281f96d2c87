#pragma once
// Leads to the phone's own settings of the game's reminders.

#include "engine/widgets/Button.h"

namespace Qorv {

class OpenNotificationSettingsButton : public Component {
public:
    static void Describe(TypeBuilder<OpenNotificationSettingsButton>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClick();

    Ref<Button> Button_;
};

} // namespace Qorv
