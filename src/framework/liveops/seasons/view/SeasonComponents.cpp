/*
 * Copies data of the current season into a prefab's views: a state switcher, a timer and two
 * texts. Each Refresh reads the season or its module afresh and skips a view that isn't assigned,
 * so a prefab may fill just some of the fields.
 */
#include "framework/liveops/seasons/view/SeasonComponents.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/timers/TimerViews.h"

namespace Qorv {

REGISTER_TYPE(StateSeasonComponent);
REGISTER_TYPE(TimerSeasonComponent);
REGISTER_TYPE(TitleSeasonComponent);
REGISTER_TYPE(ToggleUniqueModuleComponent);

void StateSeasonComponent::Describe(TypeBuilder<StateSeasonComponent>& type) {
    type.Base<ASeasonComponent>();
    type.Field("State", &StateSeasonComponent::State_);
}

void StateSeasonComponent::Refresh() {
    if (State_ && Season()) State_->ApplyState(Season()->CurrentState());
}

void TimerSeasonComponent::Describe(TypeBuilder<TimerSeasonComponent>& type) {
    type.Base<ASeasonComponent>();
    type.Field("Timer", &TimerSeasonComponent::Timer_);
}

void TimerSeasonComponent::Refresh() {
    if (Timer_ && Season()) Timer_->TimerID(Season()->TimerID());
}

void TitleSeasonComponent::Describe(TypeBuilder<TitleSeasonComponent>& type) {
    type.Base<ASeasonModuleComponent>();
    type.Field("TitleText", &TitleSeasonComponent::TitleText_);
    type.Field("DescriptionText", &TitleSeasonComponent::DescriptionText_);
}

void TitleSeasonComponent::Refresh() {
    // Without the module neither text is touched, so both keep what they showed before. With it,
    // each text is filled on its own, whether or not the other is assigned.
    if (!Module()) return;
    if (TitleText_) TitleText_->StringReference(Module()->Title());
    if (DescriptionText_) DescriptionText_->StringReference(Module()->Description());
}

} // namespace Qorv
