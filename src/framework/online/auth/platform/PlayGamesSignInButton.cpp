/*
 * Puts the button's visuals into the Disabled preset once, on creation. No later step here changes
 * that state.
 */
#include "framework/online/auth/platform/PlayGamesSignInButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/MultiStateBehaviours.h"

namespace Qorv {

REGISTER_TYPE(PlayGamesSignInButton);
REGISTER_ENUM(PlayGamesSignInButton::StatePresets, LoggedOut, LoggingIn, LoggedIn, Disabled);

void PlayGamesSignInButton::Describe(TypeBuilder<PlayGamesSignInButton>& type) {
    type.Base<Component>();
    // OnCreate uses this reference without a null check, so it has to be marked as required.
    type.Field("StatePresetBehaviour", &PlayGamesSignInButton::StatePresetBehaviour_).Required();
    type.Field("Button", &PlayGamesSignInButton::Button_);
}

void PlayGamesSignInButton::OnCreate() {
    StatePresetBehaviour_->ApplyState(StatePresets::Disabled);
}

} // namespace Qorv
