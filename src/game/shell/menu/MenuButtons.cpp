/*
 * Turns taps into view events and leaves the decisions to the screen above. The arrows, too, only
 * ask for a change; the screen picks the enemy and then sets the state of each arrow through the
 * two setters.
 */
#include "game/shell/menu/MenuButtons.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Entities {

REGISTER_TYPE(AGameEventButton);
REGISTER_TYPE(PlayGameButton);
REGISTER_TYPE(PauseGameButton);
REGISTER_TYPE(EnemyAgeSelector);
REGISTER_ENUM(EnemyAgeSelector::ButtonState, Disabled, Noninteractive, Enabled);

void AGameEventButton::Describe(TypeBuilder<AGameEventButton>& type) {
    type.Base<AViewBehaviour>();
    // OnCreate uses the Button of this object without a check, so it has to be there.
    type.Requires<Button>();
}

void AGameEventButton::OnCreate() {
    AViewBehaviour::OnCreate();
    // Send passes on a view of the constructor's text, which therefore has to outlive this object.
    GetComponent<Button>()->OnClick().Add(Bind<&AGameEventButton::Send>(this));
}

void EnemyAgeSelector::Describe(TypeBuilder<EnemyAgeSelector>& type) {
    type.Base<AViewBehaviour>();
    type.Field("LeftButton", &EnemyAgeSelector::LeftButton_);
    type.Field("RightButton", &EnemyAgeSelector::RightButton_);
    type.Field("LeftState", &EnemyAgeSelector::LeftState_);
    type.Field("RightState", &EnemyAgeSelector::RightState_);
}

void EnemyAgeSelector::OnCreate() {
    AViewBehaviour::OnCreate();
    LeftButton_->OnClick().Add(Bind<&EnemyAgeSelector::Decrease>(this));
    RightButton_->OnClick().Add(Bind<&EnemyAgeSelector::Increase>(this));
}

void EnemyAgeSelector::SetLeftInteractive(ButtonState state) {
    LeftState_->ApplyState(state);
}

void EnemyAgeSelector::SetRightInteractive(ButtonState state) {
    RightState_->ApplyState(state);
}

} // namespace Entities
