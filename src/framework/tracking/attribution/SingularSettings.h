#pragma once
// What the build needs to know for the attribution service. The running game doesn't read it.

#include "engine/Engine.h"

namespace Qorv {

class SingularSettings : public DataAsset {
public:
    static constexpr const char* SETTINGS_FOLDER_NAME = "Settings";
    static constexpr const char* RESOURCES_PATH = "Assets/Settings";
    static constexpr const char* SETTINGS_FILE_NAME = "SingularSettings";

    static void Describe(TypeBuilder<SingularSettings>& type);

    static std::string SettingsPath() { return Format("{0}/{1}.asset", RESOURCES_PATH, SETTINGS_FILE_NAME); }

    // Whether the activity of the push messages is to pass links on, and where its source lies in the project.
    bool PatchMessagingActivity() const { return PatchMessagingActivity_; }
    const std::string& MessagingActivityPath() const { return MessagingActivityPath_; }

private:
    bool PatchMessagingActivity_ = true;
    std::string MessagingActivityPath_;
};

} // namespace Qorv
