#pragma once
// Shows a version in a text: that of the running game, unless it is given another.

#include "framework/core/versions/GameVersion.h"

namespace Engine {
class Text;
}

namespace Qorv {

class GameVersionDisplay : public Component {
public:
    static void Describe(TypeBuilder<GameVersionDisplay>& type);

    void SetVersion(const IVersion& version);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Ref<Text> VersionText_;
    VersionFormat VersionFormat_{4, "v.", "0223"};
    bool UseCurrentVersion_ = true;
    Ref<GameVersion> Version_;

    bool isVersionSet_ = false;
};

} // namespace Qorv
