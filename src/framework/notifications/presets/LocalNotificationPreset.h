#pragma once
// A reminder with translated texts, in the language of the moment in which it is scheduled.

#include "framework/notifications/presets/ALocalNotificationPreset.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class LocalNotificationPreset : public ALocalNotificationPreset {
public:
    static void Describe(TypeBuilder<LocalNotificationPreset>& type);

    std::string GetLocalizedTitleString() const override { return TitleTerm_; }
    std::string GetLocalizedTextString() const override { return TextTerm_; }

private:
    OrmunLocalizedString TitleTerm_;
    OrmunLocalizedString TextTerm_;
};

} // namespace Qorv
