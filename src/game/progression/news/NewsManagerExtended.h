#pragma once
// The game's news service: it also counts the unread news on the dot of the menu's tile.

#include "framework/liveops/news/NewsManager.h"

namespace Qorv {
class GlobalNotificationHolder;
}

namespace Entities {

class NewsManagerExtended : public NewsManager {
public:
    static void Describe(TypeBuilder<NewsManagerExtended>& type);

    void UpdateNumberOfUnreadNews() override;

private:
    Ref<GlobalNotificationHolder> NewNewsNotifHolder_;
};

} // namespace Entities
