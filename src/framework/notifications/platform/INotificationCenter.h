#pragma once
// The phone's own service for reminders, which shows what was posted, also while the game isn't running.

#include "engine/base/DateTime.h"
#include "framework/core/services/IService.h"

#include <optional>

namespace Qorv {

enum class PresentationOptions { None = 0, Alert = 1, Badge = 2, Sound = 4, Vibrate = 8 };
enum class NotificationImportance { None = 0, Low = 2, Default = 3, High = 4 };
enum class PermissionRequestStatus { Pending, Granted, Denied };

// The player can silence each channel in the phone's settings.
struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
    NotificationImportance importance = NotificationImportance::Default;
};

struct PlatformNotification {
    std::string title;
    std::string text;
    DateTime fireTime; // Local. One that has passed shows it at once.
    std::optional<TimeSpan> repeatInterval;
    std::string smallIcon;
    std::string largeIcon;
    std::optional<Color> color;
    std::string intentData;
};

// What comes back of a notification that was shown or tapped.
struct NotificationIntent {
    int id = 0;
    std::string channel;
    std::string title;
    std::string text;
    std::string data;
};

class IPermissionRequest {
public:
    virtual ~IPermissionRequest() = default;
    virtual PermissionRequestStatus Status() const = 0;
};

class INotificationCenter : public virtual IService {
public:
    // For those that are shown while the game runs. On the main thread.
    virtual Event<const NotificationIntent&>& NotificationReceived() = 0;
    virtual void Initialize(PresentationOptions options, const NotificationChannel& defaultChannel) = 0;
    // False if the phone's service can't be used.
    virtual bool InitializePlatform() = 0;
    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    // The one by which the player has come to the game, at its start or out of the background. Each is given once.
    virtual std::optional<NotificationIntent> TakeOpeningIntent() = 0;

    virtual bool IsPostingAllowed() const = 0;
    // The player has refused before, so the game should tell him first what it asks for.
    virtual bool ShouldShowRationale() const = 0;
    virtual Ref<IPermissionRequest> RequestPermission() = 0;
    virtual void OpenSettings() = 0;

    // Takes the place of one with the same ID.
    virtual void Post(const PlatformNotification& notification, int id, const std::string& channelID) = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
};

} // namespace Qorv
