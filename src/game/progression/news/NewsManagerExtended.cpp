/*
 * Passes the number of new news items on to a notification holder each time the unread count is
 * updated.
 */
#include "game/progression/news/NewsManagerExtended.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Entities {

REGISTER_TYPE(NewsManagerExtended);

void NewsManagerExtended::Describe(TypeBuilder<NewsManagerExtended>& type) {
    type.Base<NewsManager>();
    type.Field("NewNewsNotifHolder", &NewsManagerExtended::NewNewsNotifHolder_);
}

void NewsManagerExtended::UpdateNumberOfUnreadNews() {
    NewsManager::UpdateNumberOfUnreadNews();
    // The holder is an optional field; without one only the base class's update takes place.
    if (NewNewsNotifHolder_) NewNewsNotifHolder_->OwnNotificationsCount(GetNumberOfNewNews());
}

} // namespace Entities
