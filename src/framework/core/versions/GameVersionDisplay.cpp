/*
 * Writes a version into a Text when the component starts, taken from the game manager or from its
 * own field as UseCurrentVersion_ says. A SetVersion call before the start wins, but needs
 * VersionText_, which OnCreate looks up if the field is empty.
 */
#include "framework/core/versions/GameVersionDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(GameVersionDisplay);

void GameVersionDisplay::Describe(TypeBuilder<GameVersionDisplay>& type) {
    type.Base<Component>();
    type.Requires<Text>();
    type.Field("VersionText", &GameVersionDisplay::VersionText_);
    type.Field("VersionFormat", &GameVersionDisplay::VersionFormat_).Was("DebugVersionFormat");
    type.Field("UseCurrentVersion", &GameVersionDisplay::UseCurrentVersion_);
    type.Field("Version", &GameVersionDisplay::Version_);
}

void GameVersionDisplay::OnCreate() {
    if (!VersionText_) VersionText_ = GetComponent<Text>();
}

void GameVersionDisplay::OnStart() {
    // A window is prepared before its components start.
    if (isVersionSet_) return;
    // Either source may be null; ZERO_VERSION then shows as v.0.00.00.000 in the default format.
    const Ref<GameVersion> version = UseCurrentVersion_ ? AGame::Instance()->GameVersion() : Version_;
    SetVersion(version ? version->Version() : Version::ZERO_VERSION);
}

void GameVersionDisplay::SetVersion(const IVersion& version) {
    isVersionSet_ = true;
    VersionText_->Content(version.GetString(VersionFormat_));
}

} // namespace Qorv
