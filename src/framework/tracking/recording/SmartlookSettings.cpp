/*
 * Registers the settings and marks the fields that remote data may change.
 */
#include "framework/tracking/recording/SmartlookSettings.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SmartlookSettings);

void SmartlookSettings::Describe(TypeBuilder<SmartlookSettings>& type) {
    type.Base<DataAsset>();
    type.Field("APIKey", &SmartlookSettings::APIKey_);
    type.Field("Enabled", &SmartlookSettings::Enabled_).Saved();
    type.Field("ChanceToRecordUser", &SmartlookSettings::ChanceToRecordUser_).Saved();
    // Replace puts the incoming list in place of the old one, so two authored triggers and one
    // remote trigger leave one.
    type.Field("Triggers", &SmartlookSettings::Triggers_).Saved().Replace().AlwaysTyped();
}

} // namespace Qorv
