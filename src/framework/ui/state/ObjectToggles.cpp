/*
 * Turns a toggle's on or off state into a change of scene objects, a component, an animator or
 * further toggles. The classes differ mainly in UpdateState, which reads State() and ignores its
 * own argument, so the new state has to be stored before it runs. ToggleItems hands its state on
 * to a list of other toggles, while ToggleItemsGroup reuses that list but picks the value for each
 * item from its index.
 */
#include "framework/ui/state/ObjectToggles.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ToggleActiveObjects);
void ToggleActiveObjects::Describe(TypeBuilder<ToggleActiveObjects>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("OnTargets", &ToggleActiveObjects::OnTargets_);
    type.Field("OffTargets", &ToggleActiveObjects::OffTargets_);
}

void ToggleActiveObjects::UpdateState(bool) {
    // Deactivation goes first, so that an object in both lists ends up active. With A and B in the
    // on list and B and C in the off list, turning on switches off B and C, then switches on A and
    // B.
    for (const Ref<SceneObject>& target : State() ? OffTargets_ : OnTargets_)
        if (target) target->SetActive(false);
    for (const Ref<SceneObject>& target : State() ? OnTargets_ : OffTargets_)
        if (target) target->SetActive(true);
}

REGISTER_TYPE(ToggleStagel);
void ToggleStagel::Describe(TypeBuilder<ToggleStagel>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("OnStagel", &ToggleStagel::OnStagel_);
    type.Field("OffStagel", &ToggleStagel::OffStagel_);
}

void ToggleStagel::UpdateState(bool) {
    if (OnStagel_) OnStagel_->SetActive(State());
    if (OffStagel_) OffStagel_->SetActive(!State());
}

REGISTER_TYPE(ToggleBehaviour);
void ToggleBehaviour::Describe(TypeBuilder<ToggleBehaviour>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("TargetBehaviour", &ToggleBehaviour::TargetBehaviour_).Was("TargetComponent");
}

void ToggleBehaviour::UpdateState(bool) {
    if (TargetBehaviour_) TargetBehaviour_->Enabled(State());
}

REGISTER_TYPE(ToggleAnimator);
void ToggleAnimator::Describe(TypeBuilder<ToggleAnimator>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("TargetAnimator", &ToggleAnimator::TargetAnimator_);
    type.Field("RestartAnimWhenTurnedOn", &ToggleAnimator::RestartAnimWhenTurnedOn_);
    type.Field("StateName", &ToggleAnimator::StateName_);
}

void ToggleAnimator::SetState(bool state, bool immediate) {
    // Read before the base call stores the new state; afterwards a real turn-on would look the
    // same as a repeated one.
    const bool turnsOn = state && !State();
    AToggleableBehaviour::SetState(state, immediate);
    if (turnsOn && RestartAnimWhenTurnedOn_ && TargetAnimator_) TargetAnimator_->Play(StateName_);
}

void ToggleAnimator::UpdateState(bool) {
    if (TargetAnimator_) TargetAnimator_->Enabled(State());
}

REGISTER_TYPE(ToggleItems);
void ToggleItems::Describe(TypeBuilder<ToggleItems>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("Items", &ToggleItems::Items_);
}

void ToggleItems::SetToggleableAt(int index, bool state) {
    // An index outside the list makes at() throw, while an empty entry is skipped.
    if (const Ref<AToggleableBehaviour>& item = Items_.at(index)) item->State(state);
}

void ToggleItems::UpdateState(bool) {
    for (int index = 0; index < std::ssize(Items_); ++index)
        SetToggleableAt(index, State());
}

REGISTER_TYPE(ToggleItemsGroup);
void ToggleItemsGroup::Describe(TypeBuilder<ToggleItemsGroup>& type) {
    type.Base<ToggleItems>();
    type.Field("StartIndex", &ToggleItemsGroup::StartIndex_);
    type.Field("Count", &ToggleItemsGroup::Count_);
}

void ToggleItemsGroup::Setup(bool state, int startIndex, int count) {
    // The run is stored first because State() leads to UpdateState, which reads it.
    StartIndex_ = startIndex;
    Count_ = count;
    State(state);
}

void ToggleItemsGroup::UpdateState(bool) {
    // Comparing the distance from the start avoids a sum that a large count could overflow. Of
    // three items, start 2 with count 5 switches on just index 2.
    for (int index = 0; index < std::ssize(Items()); ++index)
        SetToggleableAt(index, index >= StartIndex_ && (Count_ < 0 || index - StartIndex_ < Count_));
}

} // namespace Qorv
