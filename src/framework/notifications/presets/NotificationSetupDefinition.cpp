/*
 * Describes the list of reminders and the spacing rules of each entry, and converts the older form
 * of the spacing after loading.
 */
#include "framework/notifications/presets/NotificationSetupDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(NotificationSetupDefinition);

void NotificationProbability::Describe(TypeBuilder<NotificationProbability>& type) {
    using Self = NotificationProbability;
    type.Field("Notification", &Self::Notification);
    type.Field("MinTimeFromOtherNotifications", &Self::MinTimeFromOtherNotifications);
    type.Field("ChanceToSkip", &Self::ChanceToSkip);
    type.Field("MinSecondsFromOtherNotifications", &Self::MinSecondsFromOtherNotifications_);
    type.AfterLoad<&Self::ReadOldSpacing>();
}

// A distance in seconds replaces the newer field: 90 becomes a minute and a half. Zero means that
// the asset has none, and resetting it keeps a second run from overwriting a later value.
void NotificationProbability::ReadOldSpacing() {
    if (MinSecondsFromOtherNotifications_ == 0) return;
    MinTimeFromOtherNotifications = TimeSpan::FromSeconds(MinSecondsFromOtherNotifications_);
    MinSecondsFromOtherNotifications_ = 0;
}

void NotificationSetupDefinition::Describe(TypeBuilder<NotificationSetupDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("Presets", &NotificationSetupDefinition::Presets_);
}

} // namespace Qorv
