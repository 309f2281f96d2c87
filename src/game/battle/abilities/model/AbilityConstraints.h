#pragma once
// These bind a modifier to one ability, or to a group of them, and to their behaviours. They compare by what they name,
// since the modifiers of an ability's levels only replace each other if their constraints are equal.

#include "framework/modifiers/AModifierApplyConstraint.h"
#include "game/battle/abilities/behaviours/ModifiableBehaviourDefinition.h"

namespace Entities {

class AbilityModifierApplyConstraint : public AModifierApplyConstraint {
public:
    static void Describe(TypeBuilder<AbilityModifierApplyConstraint>& type);

    AbilityModifierApplyConstraint() = default;
    explicit AbilityModifierApplyConstraint(Ref<AUniqueModifiableBehaviourDefinition> ability)
        : Ability_(std::move(ability)) {}

    bool CanApplyTo(IModifierReceiver& receiver) const override;
    bool CanConstraint(const IModifier<>& modifier) const override;
    std::string UniqueID() const override { return "AbilityModifierApplyConstraint"; }
    bool Equals(const AModifierApplyConstraint& other) const override;

private:
    Ref<AUniqueModifiableBehaviourDefinition> Ability_;
};

class AbilityGroupDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<AbilityGroupDefinition>& type);

    const std::vector<Ref<AUniqueModifiableBehaviourDefinition>>& Abilities() const { return Abilities_; }

private:
    std::vector<Ref<AUniqueModifiableBehaviourDefinition>> Abilities_;
};

class AbilityGroupModifierApplyConstraint : public AModifierApplyConstraint {
public:
    static void Describe(TypeBuilder<AbilityGroupModifierApplyConstraint>& type);

    AbilityGroupModifierApplyConstraint() = default;
    explicit AbilityGroupModifierApplyConstraint(Ref<AbilityGroupDefinition> group) : Group_(std::move(group)) {}

    bool CanApplyTo(IModifierReceiver& receiver) const override;
    bool CanConstraint(const IModifier<>& modifier) const override;
    std::string UniqueID() const override { return "AbilityGroupModifierConstraint"; }
    bool Equals(const AModifierApplyConstraint& other) const override;

private:
    Ref<AbilityGroupDefinition> Group_;
};

} // namespace Entities
