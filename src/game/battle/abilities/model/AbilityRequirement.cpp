/*
 * Checks the abilities that a requirement names against a run state and tells which of them are
 * used up. CanApply wants each element held at its level or above, while GetAbilitiesToDestroy
 * picks out the active ones. AbilityManager gets that list through a bundle and removes them
 * before it adds the new ability.
 */
#include "game/battle/abilities/model/AbilityRequirement.h"

#include "engine/reflection/Describe.h"
#include "game/battle/abilities/model/AbilitiesRunState.h"

namespace Entities {

REGISTER_TYPE(AbilityRequirement);

void AbilityRequirement::AbilityRequirementElement::Describe(TypeBuilder<AbilityRequirementElement>& type) {
    type.Field("Ability", &AbilityRequirementElement::Ability_).Required();
    type.Field("Level", &AbilityRequirementElement::Level_);
}

int AbilityRequirement::AbilityRequirementElement::Level() const {
    // A level left at its default of 0 counts as 1, so the ability just has to be held, and 9
    // counts as 5.
    return std::clamp(Level_, 1, AbilityInstance::MAX_LEVEL);
}

bool AbilityRequirement::AbilityRequirementElement::Destroy() const {
    return Ability_->Category() == AbilityCategory::Active;
}

void AbilityRequirement::Describe(TypeBuilder<AbilityRequirement>& type) {
    type.Field("RequiredElements", &AbilityRequirement::RequiredElements_);
}

bool AbilityRequirement::CanApply(const AbilitiesRunState& state) const {
    // A requirement without elements is met by any state.
    return std::ranges::all_of(RequiredElements_, [&](const AbilityRequirementElement& element) {
        return state.HasAbilityOfLevel(element.Ability(), element.Level());
    });
}

AbilityDefinitionList AbilityRequirement::GetAbilitiesToDestroy() const {
    AbilityDefinitionList abilities;
    for (const AbilityRequirementElement& element : RequiredElements_)
        if (element.Destroy()) abilities.push_back(element.Ability());
    return abilities;
}

AbilityDefinitionList AbilityRequirement::GetPresentAbilities() const {
    AbilityDefinitionList abilities;
    // Lists what the requirement names, whether or not it is held or used up.
    for (const AbilityRequirementElement& element : RequiredElements_)
        abilities.push_back(element.Ability());
    return abilities;
}

} // namespace Entities
