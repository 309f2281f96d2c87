/*
 * Describes the notification settings to the asset loader, and translates between authored presets
 * and the channels that the phone knows. Channels() goes from presets to channels, and
 * TryGetPresetByChannelId() goes back from a channel's ID to its preset. Both rely on IsDefault(),
 * which takes an empty ID and "default" for the same channel.
 */
#include "framework/notifications/platform/OrmunNotificationSettings.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {

REGISTER_TYPE(OrmunNotificationSettings);
REGISTER_FLAGS(PresentationOptions, None, Alert, Badge, Sound, Vibrate);
REGISTER_ENUM(NotificationImportance, None, Low, Default, High);

void OrmunNotificationChannelPreset::Describe(TypeBuilder<OrmunNotificationChannelPreset>& type) {
    using Self = OrmunNotificationChannelPreset;
    type.Field("ID", &Self::ID);
    type.Field("AndroidChannelName", &Self::AndroidChannelName);
    type.Field("AndroidChannelDescription", &Self::AndroidChannelDescription);
    type.Field("Importance", &Self::Importance);
    type.Field("AndroidSmallIcon", &Self::AndroidSmallIcon);
    type.Field("AndroidLargeIcon", &Self::AndroidLargeIcon);
    type.Field("Color", &Self::Color);
}

void OrmunNotificationSettings::Describe(TypeBuilder<OrmunNotificationSettings>& type) {
    using Self = OrmunNotificationSettings;
    type.Base<DataAsset>();
    type.Field("Presets", &Self::Presets_);
    type.Field("PresentationOptions", &Self::PresentationOptions_);
    type.Field("RequestAndroidPermissionOnStart", &Self::RequestAndroidPermissionOnStart_);
    type.Field("PermissionRationaleWindowDefinition", &Self::PermissionRationaleWindowDefinition_);
    type.Field("DefaultChannelID", &Self::DefaultChannelID_);
    type.Field("DefaultChannelName", &Self::DefaultChannelName_);
    type.Field("DefaultChannelDescription", &Self::DefaultChannelDescription_);
}

// No importance is passed, so the channel keeps the one that NotificationChannel starts with.
NotificationChannel OrmunNotificationSettings::DefaultChannel() const {
    return {DefaultChannelID_, DefaultChannelName_, DefaultChannelDescription_};
}

// Gives one channel for each preset, in authored order. DefaultChannel() isn't added by itself, so
// settings without presets give an empty list.
std::vector<NotificationChannel> OrmunNotificationSettings::Channels() const {
    std::vector<NotificationChannel> channels;
    for (const OrmunNotificationChannelPreset& preset : Presets_) {
        NotificationChannel channel{ChannelIDOf(preset), preset.AndroidChannelName, preset.AndroidChannelDescription,
                                    preset.Importance};
        // The test is on the preset's own ID, not on the channel's. If DefaultChannelID_ were
        // "main", a preset with an empty ID would become the channel "main", which IsDefault()
        // would not recognise. Name and description are filled in separately, so an authored one
        // stays.
        if (IsDefault(preset.ID) && channel.name.empty()) channel.name = DefaultChannelName_;
        if (IsDefault(preset.ID) && channel.description.empty()) channel.description = DefaultChannelDescription_;
        channels.push_back(std::move(channel));
    }
    return channels;
}

const OrmunNotificationChannelPreset*
OrmunNotificationSettings::TryGetPresetByChannelId(std::string_view channelID) const {
    const std::string wanted = Strings::ToLower(channelID);
    const auto found = std::ranges::find_if(Presets_, [&](const OrmunNotificationChannelPreset& preset) {
        // Both IDs are lowered before IsDefault() sees them, because it compares exactly.
        // "Default" thus finds a preset with an empty ID. If several presets match, the first one
        // wins.
        const std::string id = Strings::ToLower(preset.ID);
        return id == wanted || (IsDefault(id) && IsDefault(wanted));
    });
    // The pointer leads into Presets_, so it is valid only as long as these settings live and the
    // list doesn't change.
    return found == Presets_.end() ? nullptr : &*found;
}

} // namespace Qorv
