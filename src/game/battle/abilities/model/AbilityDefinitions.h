#pragma once
// The two kinds of ability.

#include "game/battle/abilities/model/AAbilityDefinition.h"

namespace Entities {

// It carries a behaviour, and its modifiers reach nothing else.
class ActiveAbilityDefinition : public AAbilityDefinition {
public:
    static void Describe(TypeBuilder<ActiveAbilityDefinition>& type);

    AbilityCategory Category() const override { return AbilityCategory::Active; }
    Ref<AModifierApplyConstraint> DefaultModifierConstraint() override;
    Ref<AbilityInstance> GenerateInstance() override;

    bool ShowUIAmmo() const { return ShowUIAmmo_; }
    bool ShowUICooldown() const { return ShowUICooldown_; }

private:
    bool ShowUIAmmo_ = false;
    bool ShowUICooldown_ = false;
    Ref<IModifiableBehaviourTemplate> Template_;
};

// It is nothing but its modifiers, which reach whatever has their stats.
class PassiveAbilityDefinition : public AAbilityDefinition {
public:
    static void Describe(TypeBuilder<PassiveAbilityDefinition>& type);

    AbilityCategory Category() const override { return AbilityCategory::Passive; }
    Ref<AModifierApplyConstraint> DefaultModifierConstraint() override { return DefaultModifierConstraint_; }
    Ref<AbilityInstance> GenerateInstance() override;

private:
    Ref<AModifierApplyConstraint> DefaultModifierConstraint_;
};

} // namespace Entities
