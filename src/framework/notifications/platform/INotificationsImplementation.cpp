/*
 * Makes the component form of a platform's reminders and the permission status known to
 * reflection, with no fields of its own.
 */
#include "framework/notifications/platform/INotificationsImplementation.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ANotificationsImplementation);
REGISTER_ENUM(NotificationPermissionStatus, NotDetermined, Granted, Denied);

void ANotificationsImplementation::Describe(TypeBuilder<ANotificationsImplementation>& type) {
    type.Base<Component>();
    type.Implements<INotificationsImplementation>();
}

} // namespace Qorv
