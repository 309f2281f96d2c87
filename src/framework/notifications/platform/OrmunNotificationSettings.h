#pragma once
// The channels of the game's reminders, and how the phone presents them.

#include "framework/notifications/platform/INotificationCenter.h"
#include "framework/utils/collections/ToggleableField.h"

namespace Qorv {

class WindowDefinition;

struct OrmunNotificationChannelPreset {
    static void Describe(TypeBuilder<OrmunNotificationChannelPreset>& type);

    std::string ID; // An empty one is the default channel.
    std::string AndroidChannelName;
    std::string AndroidChannelDescription;
    NotificationImportance Importance = NotificationImportance::Default;
    // The names of icons in the phone's package.
    std::string AndroidSmallIcon;
    std::string AndroidLargeIcon;
    ToggleableField<Engine::Color> Color;
};

class OrmunNotificationSettings : public DataAsset {
public:
    static constexpr std::string_view DEFAULT_ID = "default";

    static void Describe(TypeBuilder<OrmunNotificationSettings>& type);

    PresentationOptions GetPresentationOptions() const { return PresentationOptions_; }
    bool RequestAndroidPermissionOnStart() const { return RequestAndroidPermissionOnStart_; }
    // It says why the game asks, to a player who has refused before.
    const Ref<WindowDefinition>& PermissionRationaleWindowDefinition() const {
        return PermissionRationaleWindowDefinition_;
    }

    NotificationChannel DefaultChannel() const;
    // As the phone is told of them: what an author left out of the default channel is filled in.
    std::vector<NotificationChannel> Channels() const;
    // Case doesn't matter. None if there is no such channel.
    const OrmunNotificationChannelPreset* TryGetPresetByChannelId(std::string_view channelID) const;
    // The ID under which the phone knows it.
    const std::string& ChannelIDOf(const OrmunNotificationChannelPreset& preset) const {
        return preset.ID.empty() ? DefaultChannelID_ : preset.ID;
    }

    static bool IsDefault(std::string_view id) { return id.empty() || id == DEFAULT_ID; }

private:
    std::vector<OrmunNotificationChannelPreset> Presets_;
    PresentationOptions PresentationOptions_ = PresentationOptions(6); // Badge and Sound.
    bool RequestAndroidPermissionOnStart_ = true;
    Ref<WindowDefinition> PermissionRationaleWindowDefinition_;
    std::string DefaultChannelID_{DEFAULT_ID};
    std::string DefaultChannelName_ = "Default";
    std::string DefaultChannelDescription_ = "General gameplay notifications";
};

} // namespace Qorv
