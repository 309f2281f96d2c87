/*
 * Registers the manager, the tracked state and the variable that saves it, and binds the manager's
 * references. The two variables are marked as required because the manager's getters and setters
 * dereference them directly; Settings carries no such mark.
 */
#include "framework/tracking/recording/SmartlookManager.h"

#include "engine/reflection/Describe.h"
#include "framework/tracking/recording/SmartlookSettings.h"

namespace Qorv {

REGISTER_ENUM(UserTrackedState, Undefined, NotTracked, Tracked);
REGISTER_TYPE(UserTrackedStatePersistantVariable);
REGISTER_TYPE(SmartlookManager);

void SmartlookManager::Describe(TypeBuilder<SmartlookManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("Settings", &SmartlookManager::Settings_);
    type.Field("UserTrackedStateVariable", &SmartlookManager::UserTrackedStateVariable_).Required();
    type.Field("SessionCooldownVariable", &SmartlookManager::SessionCooldownVariable_).Required();
}

} // namespace Qorv
