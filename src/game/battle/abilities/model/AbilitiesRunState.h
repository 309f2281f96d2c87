#pragma once
// The abilities that the player holds in this run. The AbilityManager changes them, and nothing saves them.

#include "game/battle/abilities/model/AbilityInstance.h"

namespace Entities {

using AbilityList = std::vector<Ref<AbilityInstance>>;

class AbilitiesRunState : public Object {
public:
    static constexpr int MAX_ABILITY_COUNT = 6;

    const AbilityList& ActiveAbilities() const { return activeAbilities_; }
    const AbilityList& PassiveAbilities() const { return passiveAbilities_; }
    const AbilityList& GetAbilities(AbilityCategory category) const;
    AbilityList& GetAbilities(AbilityCategory category) {
        return const_cast<AbilityList&>(std::as_const(*this).GetAbilities(category));
    }
    // The active ones come first.
    AbilityList GetAbilities() const;

    bool TryGetAbility(AbilityCategory category, int index, Ref<AbilityInstance>& instance) const;
    bool TryGetAbility(const Ref<AAbilityDefinition>& definition, Ref<AbilityInstance>& instance) const;
    bool HasAbilityOfLevel(const Ref<AAbilityDefinition>& definition, int level) const;
    bool HasAbility(const Ref<AAbilityDefinition>& definition) const { return HasAbilityOfLevel(definition, 1); }
    // A full category still takes more.
    bool IsCategoryFull(AbilityCategory category) const {
        return std::ssize(GetAbilities(category)) >= MAX_ABILITY_COUNT;
    }

    void Dispose();
    // Has the manager begin a new run, with a new state.
    void RemoveAll();

private:
    AbilityList activeAbilities_, passiveAbilities_;
};

} // namespace Entities
