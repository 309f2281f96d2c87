/*
 * Decides which receivers a modifier bound to an ability or a group may reach, and whether the
 * modifier fits that binding at all. BelongsToAbility answers the first question by comparing the
 * definition behind a live receiver, and SuitsAbility answers the second by trying the modifier on
 * a throwaway instance. The group constraint puts the same questions to its abilities until one
 * says yes.
 */
#include "game/battle/abilities/model/AbilityConstraints.h"

#include "engine/reflection/Describe.h"

namespace Entities {

namespace {

// A receiver that carries no definition fails the cast and is refused.
bool BelongsToAbility(IModifierReceiver& receiver, const Ref<IModifiableBehaviourDefinition>& ability) {
    const auto* owner = dynamic_cast<IModifiableBehaviourDefinitionOwner*>(&receiver);
    return owner && owner->Definition() == ability;
}

// Only an instance knows which stats an ability has, so one is made for the question.
bool SuitsAbility(const IModifier<>& modifier, const Ref<IModifiableBehaviourDefinition>& ability) {
    // Without an ability there is nothing to test against, so the modifier is accepted.
    if (!ability) return true;
    const auto probe = ability->GenerateContainer();
    const auto accepts = [&](const Ref<IModifierReceiver>& receiver) {
        return receiver && modifier.CanConstraintOwner(*receiver);
    };
    // Either receiver is enough: the starting level, for one, belongs to the ability instance and
    // not to its behaviour. A passive ability has no behaviour, which the null check above turns
    // into a no.
    const bool suits = accepts(probe->BehaviourInstance()) || accepts(probe.As<IModifierReceiver>());
    probe->Dispose();
    return suits;
}

} // namespace

REGISTER_TYPE(AbilityModifierApplyConstraint);
REGISTER_TYPE(AbilityGroupDefinition);
REGISTER_TYPE(AbilityGroupModifierApplyConstraint);

void AbilityModifierApplyConstraint::Describe(TypeBuilder<AbilityModifierApplyConstraint>& type) {
    type.Base<AModifierApplyConstraint>();
    type.Field("Ability", &AbilityModifierApplyConstraint::Ability_);
}

bool AbilityModifierApplyConstraint::CanApplyTo(IModifierReceiver& receiver) const {
    return BelongsToAbility(receiver, Ability_);
}

bool AbilityModifierApplyConstraint::CanConstraint(const IModifier<>& modifier) const {
    return SuitsAbility(modifier, Ability_);
}

bool AbilityModifierApplyConstraint::Equals(const AModifierApplyConstraint& other) const {
    const auto* same = dynamic_cast<const AbilityModifierApplyConstraint*>(&other);
    return same && same->Ability_ == Ability_;
}

void AbilityGroupDefinition::Describe(TypeBuilder<AbilityGroupDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("Abilities", &AbilityGroupDefinition::Abilities_);
}

void AbilityGroupModifierApplyConstraint::Describe(TypeBuilder<AbilityGroupModifierApplyConstraint>& type) {
    type.Base<AModifierApplyConstraint>();
    type.Field("Group", &AbilityGroupModifierApplyConstraint::Group_);
}

bool AbilityGroupModifierApplyConstraint::CanApplyTo(IModifierReceiver& receiver) const {
    return std::ranges::any_of(Group_->Abilities(),
                               [&](const auto& ability) { return BelongsToAbility(receiver, ability); });
}

bool AbilityGroupModifierApplyConstraint::CanConstraint(const IModifier<>& modifier) const {
    // A missing group accepts, but a group with an empty list refuses, since any_of over nothing
    // is false. Otherwise a probe is made per ability until the first that suits.
    if (!Group_) return true;
    return std::ranges::any_of(Group_->Abilities(),
                               [&](const auto& ability) { return SuitsAbility(modifier, ability); });
}

bool AbilityGroupModifierApplyConstraint::Equals(const AModifierApplyConstraint& other) const {
    const auto* same = dynamic_cast<const AbilityGroupModifierApplyConstraint*>(&other);
    return same && same->Group_ == Group_;
}

} // namespace Entities
