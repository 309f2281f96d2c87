/*
 * Fills the window's three texts from the PlayerNotification that comes as the window's context.
 * The context is checked before any text is touched, so a wrong one leaves the window's old
 * contents alone.
 */
#include "framework/online/auth/view/AuthenticationNotificationWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/online/backend/BackendRecords.h"

namespace Qorv {

REGISTER_TYPE(AuthenticationNotificationWindowController);

void AuthenticationNotificationWindowController::Describe(
    TypeBuilder<AuthenticationNotificationWindowController>& type) {
    type.Base<BaseWindowController>();
    type.Field("MessageText", &AuthenticationNotificationWindowController::MessageText_);
    type.Field("CaseIdText", &AuthenticationNotificationWindowController::CaseIdText_);
    type.Field("PlayerIdText", &AuthenticationNotificationWindowController::PlayerIdText_);
}

void AuthenticationNotificationWindowController::PrepareToOpenWindow(const Any& context) {
    // An empty context, or one of another type, ends in the exception below, so whoever opens the
    // window must pass the notification itself.
    const auto notification = context.TryGet<PlayerNotification>();
    if (!notification) throw ArgumentException("Required notification!");
    MessageText_->Content(notification->message);
    CaseIdText_->Content(notification->caseId);
    PlayerIdText_->Content(notification->playerId);
}

} // namespace Qorv
