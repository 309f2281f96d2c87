#pragma once
// What must be held before an ability is offered. Obtaining an ability through a requirement uses up the active
// abilities that it names: they evolve into the new one.

#include "engine/Engine.h"

#include <optional>

namespace Entities {

class AAbilityDefinition;
class AbilitiesRunState;

using AbilityDefinitionList = std::vector<Ref<AAbilityDefinition>>;

class AbilityRequirement {
public:
    class AbilityRequirementElement {
    public:
        static void Describe(TypeBuilder<AbilityRequirementElement>& type);

        AbilityRequirementElement() = default;
        AbilityRequirementElement(Ref<AAbilityDefinition> ability, int level)
            : Ability_(std::move(ability)), Level_(level) {}

        const Ref<AAbilityDefinition>& Ability() const { return Ability_; }
        // Always one that an ability can have.
        int Level() const;
        bool Destroy() const;

    private:
        Ref<AAbilityDefinition> Ability_;
        int Level_ = 0;
    };

    static void Describe(TypeBuilder<AbilityRequirement>& type);

    bool CanApply(const AbilitiesRunState& state) const;
    AbilityDefinitionList GetAbilitiesToDestroy() const;
    bool HasAbilitiesToDestroy() const { return !GetAbilitiesToDestroy().empty(); }
    AbilityDefinitionList GetPresentAbilities() const;

private:
    std::vector<AbilityRequirementElement> RequiredElements_;
};

// A way to obtain an ability. All ways to the same ability are equal.
struct AbilityObtainBundle {
    bool operator==(const AbilityObtainBundle& other) const { return Definition == other.Definition; }
    AbilityDefinitionList GetAbilitiesToDestroy() const {
        return AppliedRequirement ? AppliedRequirement->GetAbilitiesToDestroy() : AbilityDefinitionList();
    }

    Ref<AAbilityDefinition> Definition;
    std::optional<AbilityRequirement> AppliedRequirement = std::nullopt;
};

} // namespace Entities
