/*
 * Shows whether reminders are enabled and asks the manager to switch them on a click. While the
 * component is enabled it listens to both the button and the manager. A click only sends the
 * request; the display changes when the manager reports the new state, which leads to ShowState.
 */
#include "framework/notifications/view/NotificationsToggleButton.h"

#include "engine/reflection/Describe.h"
#include "framework/notifications/NotificationsManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

using NotificationsToggleState = NotificationsToggleButton::NotificationsToggleState;

REGISTER_TYPE(NotificationsToggleButton);
REGISTER_ENUM(NotificationsToggleState, Enabled, Disabled, Unavailable);

void NotificationsToggleButton::Describe(TypeBuilder<NotificationsToggleButton>& type) {
    type.Base<Component>();
    type.Field("Button", &NotificationsToggleButton::Button_).Required();
    type.Field("Toggle", &NotificationsToggleButton::Toggle_);
}

void NotificationsToggleButton::OnEnable() {
    if (const auto manager = AGame::Service<NotificationsManager>())
        manager->OnNotificationEnabledChanged().AddListener(Bind<&NotificationsToggleButton::OnEnabledChanged>(this));
    Button_->OnClick().Add(Bind<&NotificationsToggleButton::OnClick>(this));
    // Changes made while the component was disabled weren't heard, so the state is read anew.
    ShowState();
}

void NotificationsToggleButton::OnDisable() {
    if (const auto manager = AGame::Service<NotificationsManager>())
        manager->OnNotificationEnabledChanged().RemoveListener(
            Bind<&NotificationsToggleButton::OnEnabledChanged>(this));
    Button_->OnClick().Remove(Bind<&NotificationsToggleButton::OnClick>(this));
}

void NotificationsToggleButton::OnClick() {
    // The task isn't awaited, and its outcome isn't shown from here. Without a manager the click
    // does nothing.
    if (const auto manager = AGame::Service<NotificationsManager>())
        manager->TrySetEnabled(!manager->IsNotificationsEnabled()).Forget();
}

void NotificationsToggleButton::ShowState() {
    // The toggle may be left unset, unlike the button, and then the component still handles clicks
    // but shows no state.
    if (!Toggle_) return;
    const auto manager = AGame::Service<NotificationsManager>();
    if (!manager)
        Toggle_->ApplyState(NotificationsToggleState::Unavailable);
    else
        Toggle_->ApplyState(manager->IsNotificationsEnabled() ? NotificationsToggleState::Enabled
                                                              : NotificationsToggleState::Disabled);
}

} // namespace Qorv
