#pragma once
// All reminders that the game may schedule, the most important first, and what keeps them from becoming a nuisance.

#include "framework/notifications/presets/ALocalNotificationPreset.h"

namespace Qorv {

struct NotificationProbability {
    static void Describe(TypeBuilder<NotificationProbability>& type);

    NotificationProbability() = default;
    explicit NotificationProbability(Ref<ALocalNotificationPreset> preset) : Notification(std::move(preset)) {}

    // Only the preset counts.
    bool operator==(const NotificationProbability& other) const { return Notification == other.Notification; }

    Ref<ALocalNotificationPreset> Notification;
    // It is left out if one that was scheduled before it fires closer to it than this.
    UTimeSpan MinTimeFromOtherNotifications;
    float ChanceToSkip = 0; // From 0 to 1.

private:
    void ReadOldSpacing();

    int MinSecondsFromOtherNotifications_ = 0; // Older assets have the distance here.
};

class NotificationSetupDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<NotificationSetupDefinition>& type);

    const std::vector<NotificationProbability>& Presets() const { return Presets_; }

private:
    std::vector<NotificationProbability> Presets_;
};

} // namespace Qorv

template <> struct std::hash<Qorv::NotificationProbability> {
    std::size_t operator()(const Qorv::NotificationProbability& entry) const {
        return entry.Notification ? std::hash<Engine::Ref<Qorv::ALocalNotificationPreset>>()(entry.Notification) : 0;
    }
};
