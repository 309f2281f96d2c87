#pragma once
// What the platform layer tells the manager.

#include "engine/Engine.h"

#include <optional>

namespace Qorv {

// A reminder that has come back from the platform: shown while the game ran, or tapped.
struct ReceivedNotificationInfo {
    std::string Title;
    std::string Text;
    std::string NotificationProfile; // Its channel.
    std::string UniqueID;
    std::string UserData; // The preset's custom data as a query: "act=shop&tab=2".
};

class INotificationCallbacks {
public:
    virtual ~INotificationCallbacks() = default;
    virtual void OnInitialized() = 0;
    virtual void OnNotificationClicked(const std::optional<ReceivedNotificationInfo>& notification) = 0;
    virtual void OnReceivedNotifications(const std::vector<ReceivedNotificationInfo>& notifications) = 0;
};

} // namespace Qorv
