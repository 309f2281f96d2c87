#pragma once
// An upgrade that is collected and levelled during a run: its look, the modifiers of each level, and what must be held
// before it is offered. AbilityDefinitions.h has the two kinds.

#include "framework/modifiers/AModifier.h"
#include "game/battle/abilities/behaviours/ModifiableBehaviourDefinition.h"
#include "game/battle/abilities/model/AbilityRequirement.h"
#include "game/battle/abilities/model/AbilityTypeDefinition.h"

namespace Entities {

class AbilityInstance;

enum class AbilityCategory { Passive, Active };

struct AbilityLevelPreset {
    static void Describe(TypeBuilder<AbilityLevelPreset>& type);

    OrmunLocalizedString Description;
    std::vector<Ref<AModifier<>>> Modifiers;
};

class AAbilityDefinition : public AUniqueModifiableBehaviourDefinition {
public:
    static void Describe(TypeBuilder<AAbilityDefinition>& type);

    virtual AbilityCategory Category() const = 0;
    // If there is none, each modifier keeps its own constraint.
    virtual Ref<AModifierApplyConstraint> DefaultModifierConstraint() { return nullptr; }
    virtual Ref<AbilityInstance> GenerateInstance() = 0;

    bool LevelUpObtainable() const { return LevelUpObtainable_; }
    const Ref<AbilityTypeDefinition>& Type() const { return Type_; }
    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const OrmunLocalizedString& DescriptionLocalized() const { return DescriptionLocalized_; }
    const ColorVisualPreset& Colors() const { return Colors_; }
    const SpriteVisualPreset& Sprites() const { return Sprites_; }

    // Makes partners of all the abilities that its requirements name.
    virtual void Initialize();
    void AddEvolvingAbility(const Ref<AAbilityDefinition>& partner);
    const AbilityDefinitionList& EvolvingAbilities() const { return evolvingAbilities_; }
    AbilityDefinitionList VisibleEvolvingAbilities() const;
    bool VisibleAsEvolving() const { return VisibleAsEvolving_; }
    bool ShowEvolvingAbilities() const { return Category() == AbilityCategory::Passive; }

    std::optional<AbilityRequirement> GetFirstRequirement() const;
    AbilityDefinitionList GetAllRequirementPresentAbilities() const;
    // True if one of its requirements is met, or it has none.
    bool EvaluateRequirements(const AbilitiesRunState& state, std::optional<AbilityRequirement>& applied) const;

    const std::vector<AbilityLevelPreset>& LevelPresets() const { return LevelPresets_; }
    // Copies of those of all levels up to this one. Of each kind, that of the highest level counts.
    ModifierList GetModifiers(int level, const Ref<AbilityInstance>& instance);
    // None below level 1.
    const OrmunLocalizedString* GetLevelDescription(int level) const;

private:
    std::string BehaviourEntityName() const override { return "AbilityInstance (" + UniqueID() + ")"; }
    Ref<IModifiableBehaviourContainer<>> GenerateBehaviourContainer() override;

    bool LevelUpObtainable_ = true;
    bool VisibleAsEvolving_ = true;
    Ref<AbilityTypeDefinition> Type_;
    OrmunLocalizedString NameLocalized_, DescriptionLocalized_;
    ColorVisualPreset Colors_;
    SpriteVisualPreset Sprites_;
    std::vector<AbilityLevelPreset> LevelPresets_;
    std::vector<AbilityRequirement> Requirements_;

    AbilityDefinitionList evolvingAbilities_;
};

class AbilityDefinitionsProvider : public ADefinitionsProvider<AAbilityDefinition, AbilityDefinitionsProvider> {};

} // namespace Entities
