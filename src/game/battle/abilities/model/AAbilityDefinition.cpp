/*
 * Works out what an ability asset means in play: its partners, whether a run meets its
 * requirements, and what a level grants. Initialize writes to other definitions, making the
 * abilities that this one requires partners of each other. Levels count from 1, so level n ends at
 * LevelPresets_[n - 1], and a level beyond the last preset is treated as the last.
 */
#include "game/battle/abilities/model/AAbilityDefinition.h"

#include "engine/reflection/Describe.h"
#include "game/battle/abilities/model/AbilityInstance.h"

#include <unordered_set>

namespace Entities {

REGISTER_TYPE(AbilityLevelPreset);
REGISTER_TYPE(AAbilityDefinition);
REGISTER_TYPE(AbilityDefinitionsProvider);

void AbilityLevelPreset::Describe(TypeBuilder<AbilityLevelPreset>& type) {
    type.Field("Description", &AbilityLevelPreset::Description);
    type.Field("Modifiers", &AbilityLevelPreset::Modifiers);
}

void AAbilityDefinition::Describe(TypeBuilder<AAbilityDefinition>& type) {
    type.Base<AUniqueModifiableBehaviourDefinition>();
    type.Field("LevelUpObtainable", &AAbilityDefinition::LevelUpObtainable_).Was("Obtainable");
    type.Field("VisibleAsEvolving", &AAbilityDefinition::VisibleAsEvolving_);
    type.Field("Type", &AAbilityDefinition::Type_);
    type.Field("NameLocalized", &AAbilityDefinition::NameLocalized_);
    type.Field("DescriptionLocalized", &AAbilityDefinition::DescriptionLocalized_);
    type.Field("Colors", &AAbilityDefinition::Colors_);
    type.Field("Sprites", &AAbilityDefinition::Sprites_);
    type.Field("LevelPresets", &AAbilityDefinition::LevelPresets_);
    type.Field("Requirements", &AAbilityDefinition::Requirements_);
}

void AAbilityDefinition::Initialize() {
    // If the requirements name A and B, A gets B and B gets A. This definition gains no partner
    // itself unless it is among them, and a lone ability gets none.
    const AbilityDefinitionList partners = GetAllRequirementPresentAbilities();
    for (const auto& ability : partners)
        for (const auto& partner : partners)
            if (ability != partner) ability->AddEvolvingAbility(partner);
}

void AAbilityDefinition::AddEvolvingAbility(const Ref<AAbilityDefinition>& partner) {
    // Several definitions may require the same pair, so a partner that is already known isn't
    // added again.
    if (std::ranges::count(evolvingAbilities_, partner) == 0) evolvingAbilities_.push_back(partner);
}

AbilityDefinitionList AAbilityDefinition::VisibleEvolvingAbilities() const {
    AbilityDefinitionList visible = evolvingAbilities_;
    // Only the copy is filtered; evolvingAbilities_ keeps the hidden partners.
    std::erase_if(visible, [](const auto& partner) { return !partner->VisibleAsEvolving(); });
    return visible;
}

std::optional<AbilityRequirement> AAbilityDefinition::GetFirstRequirement() const {
    if (Requirements_.empty()) return std::nullopt;
    return Requirements_.front();
}

AbilityDefinitionList AAbilityDefinition::GetAllRequirementPresentAbilities() const {
    AbilityDefinitionList abilities;
    for (const AbilityRequirement& requirement : Requirements_)
        std::ranges::copy(requirement.GetPresentAbilities(), std::back_inserter(abilities));
    return abilities;
}

bool AAbilityDefinition::EvaluateRequirements(const AbilitiesRunState& state,
                                              std::optional<AbilityRequirement>& applied) const {
    // Cleared first, so that a value from an earlier call can't outlive a false result.
    applied.reset();
    // The first requirement that can apply wins, so their order in the asset matters.
    for (const AbilityRequirement& requirement : Requirements_) {
        if (!requirement.CanApply(state)) continue;
        applied = requirement;
        return true;
    }
    // True with nothing in applied means that the ability has no requirements; false means that it
    // has some and none can apply.
    return Requirements_.empty();
}

ModifierList AAbilityDefinition::GetModifiers(int level, const Ref<AbilityInstance>& instance) {
    // TypeComparer serves as both hash and equality, so the set tells modifiers apart by its idea
    // of kind and not by object.
    std::unordered_set<Ref<IModifier<>>, IModifier<>::TypeComparer, IModifier<>::TypeComparer> kinds;
    ModifierList modifiers;
    // Going from the highest level down lets the latest modifier of a kind win. With 3 presets,
    // level 5 starts at min(5, 3) - 1 = 2 and visits 2, 1, 0; a kind found in presets 2 and 0 is
    // taken from 2. Level 0 starts at -1 and yields an empty list.
    for (int index = std::min(level, static_cast<int>(LevelPresets_.size())) - 1; index >= 0; --index) {
        for (const auto& modifier : LevelPresets_[index].Modifiers) {
            // The presets belong to the asset and serve every instance, so copies are handed out,
            // marked with this ability's ID and its instance.
            const auto copy = modifier->GetCopy("Ab_" + UniqueID(), DefaultModifierConstraint(), instance);
            if (kinds.insert(copy).second) modifiers.push_back(copy);
        }
    }
    return modifiers;
}

const OrmunLocalizedString* AAbilityDefinition::GetLevelDescription(int level) const {
    const int index = std::min(level, static_cast<int>(LevelPresets_.size())) - 1;
    // The pointer leads into LevelPresets_, so it mustn't be kept beyond the definition's life.
    // Level 0 gives index -1 and therefore null.
    return index < 0 ? nullptr : &LevelPresets_[index].Description;
}

Ref<IModifiableBehaviourContainer<>> AAbilityDefinition::GenerateBehaviourContainer() {
    // What GenerateInstance returns is the container itself, so no separate wrapper is made for
    // abilities.
    return GenerateInstance();
}

} // namespace Entities
