/*
 * Describes the title and the text as fields; the getters convert them to strings anew on each
 * call.
 */
#include "framework/notifications/presets/LocalNotificationPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(LocalNotificationPreset);

void LocalNotificationPreset::Describe(TypeBuilder<LocalNotificationPreset>& type) {
    type.Base<ALocalNotificationPreset>();
    type.Field("TitleTerm", &LocalNotificationPreset::TitleTerm_);
    type.Field("TextTerm", &LocalNotificationPreset::TextTerm_);
}

} // namespace Qorv
