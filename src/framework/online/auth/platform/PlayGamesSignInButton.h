#pragma once
// A button for the phone's own sign-in. Since the user is signed in without being asked, it shows itself as disabled.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {

class MultiStatePresetBehaviour;

class PlayGamesSignInButton : public Component {
public:
    enum class StatePresets { LoggedOut, LoggingIn, LoggedIn, Disabled };

    static void Describe(TypeBuilder<PlayGamesSignInButton>& type);

protected:
    void OnCreate() override;

private:
    Ref<MultiStatePresetBehaviour> StatePresetBehaviour_;
    Ref<Button> Button_;
};

} // namespace Qorv
