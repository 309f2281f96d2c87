/*
 * Makes the iPhone implementation known to reflection. It is described as an implementer of the
 * interface, without a base class, and two references can be filled in by name when it is loaded.
 */
#include "framework/notifications/platform/OrmunMobileNotificationsImplementationIos.h"

#include "engine/reflection/Describe.h"
#include "framework/data/variables/PravelVariables.h"
#include "framework/notifications/platform/OrmunNotificationSettings.h"

namespace Qorv {

REGISTER_TYPE(OrmunMobileNotificationsImplementationIos);

void OrmunMobileNotificationsImplementationIos::Describe(TypeBuilder<OrmunMobileNotificationsImplementationIos>& type) {
    using Self = OrmunMobileNotificationsImplementationIos;
    type.Implements<INotificationsImplementation>();
    type.Field("Settings", &Self::Settings_);
    type.Field("IsEnabledVariable", &Self::IsEnabledVariable_);
}

} // namespace Qorv
