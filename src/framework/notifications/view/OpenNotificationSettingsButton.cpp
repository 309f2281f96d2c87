/*
 * Passes a click on its button to the NotificationsManager, which opens the settings; without a
 * manager the click does nothing. It listens from OnEnable to OnDisable.
 */
#include "framework/notifications/view/OpenNotificationSettingsButton.h"

#include "engine/reflection/Describe.h"
#include "framework/notifications/NotificationsManager.h"

namespace Qorv {

REGISTER_TYPE(OpenNotificationSettingsButton);

void OpenNotificationSettingsButton::Describe(TypeBuilder<OpenNotificationSettingsButton>& type) {
    type.Base<Component>();
    // Required, because OnEnable and OnDisable use the button without checking that it is set.
    type.Field("Button", &OpenNotificationSettingsButton::Button_).Required();
}

void OpenNotificationSettingsButton::OnEnable() {
    Button_->OnClick().Add(Bind<&OpenNotificationSettingsButton::OnClick>(this));
}

void OpenNotificationSettingsButton::OnDisable() {
    Button_->OnClick().Remove(Bind<&OpenNotificationSettingsButton::OnClick>(this));
}

void OpenNotificationSettingsButton::OnClick() {
    if (const auto manager = AGame::Service<NotificationsManager>()) manager->OpenNotificationSettings();
}

} // namespace Qorv
