/*
 * Makes the texts of a notification from terms and localized strings, and hands its stored parts
 * to a view.
 */
#include "framework/ui/toasts/InGameNotifications.h"

namespace Qorv {

NotificationText AInGameNotification::TextOf(const OrmunLocalizedString& string) {
    // The result is fixed text that keeps its words when the language changes.
    if (string.IsEmpty()) return string.ToString();
    return LocalizedString(string);
}

NotificationText AInGameNotification::TextOf(std::string_view term, const TextVariables& parameters) {
    LocalizedString text(term);
    text.Variables() = parameters;
    return text;
}

void AInfoNotification::Apply(InGameNotificationView& view) const {
    view.ShowInfo(info_);
    view.ShowIcon(icon_);
}

void ATitledNotification::Apply(InGameNotificationView& view) const {
    view.ShowTitle(title_, description_, titleColor_);
    view.ShowIcon(icon_);
}

} // namespace Qorv
