/*
 * Finds held abilities in two lists, one per category, and hands the reset of a run to the
 * manager. Lookups by position or by definition search the list of one category, and the level
 * check builds on the lookup by definition. Dispose ends the abilities but leaves the lists
 * filled, so the manager puts a new state in place right after it.
 */
#include "game/battle/abilities/model/AbilitiesRunState.h"

#include "game/battle/abilities/model/AbilityManager.h"

namespace Entities {

const AbilityList& AbilitiesRunState::GetAbilities(AbilityCategory category) const {
    if (category == AbilityCategory::Passive) return passiveAbilities_;
    if (category == AbilityCategory::Active) return activeAbilities_;
    throw ArgumentOutOfRangeException("category");
}

AbilityList AbilitiesRunState::GetAbilities() const {
    AbilityList all = activeAbilities_;
    all.insert(all.end(), passiveAbilities_.begin(), passiveAbilities_.end());
    return all;
}

bool AbilitiesRunState::TryGetAbility(AbilityCategory category, int index, Ref<AbilityInstance>& instance) const {
    const AbilityList& abilities = GetAbilities(category);
    // With two abilities held, index 1 gives the second, while -1 and 2 give null and so false.
    instance = index >= 0 && index < std::ssize(abilities) ? abilities[index] : nullptr;
    return static_cast<bool>(instance);
}

bool AbilitiesRunState::TryGetAbility(const Ref<AAbilityDefinition>& definition, Ref<AbilityInstance>& instance) const {
    instance = nullptr;
    if (!definition) return false;
    const AbilityList& abilities = GetAbilities(definition->Category());
    // AddAbility levels a held definition up instead of holding it twice, so the first match is
    // enough.
    const auto found =
        std::ranges::find_if(abilities, [&](const auto& held) { return held->Definition() == definition; });
    if (found != abilities.end()) instance = *found;
    return static_cast<bool>(instance);
}

bool AbilitiesRunState::HasAbilityOfLevel(const Ref<AAbilityDefinition>& definition, int level) const {
    Ref<AbilityInstance> instance;
    return TryGetAbility(definition, instance) && instance->Level() >= level;
}

void AbilitiesRunState::Dispose() {
    for (const auto& ability : GetAbilities())
        ability->Dispose();
}

void AbilitiesRunState::RemoveAll() {
    // The manager replaces its state object, so a reference that a caller kept still shows the
    // old, disposed abilities.
    AGame::Service<AbilityManager>()->ResetState();
}

} // namespace Entities
