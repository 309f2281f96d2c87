#pragma once
// The service that gives, levels and takes the abilities of a run, connects them with the modifiers, and draws the
// choices of a level-up. See docs/game/abilities.md.

#include "framework/core/services/AService.h"
#include "game/battle/abilities/model/AbilitiesRunState.h"

namespace Qorv {
class ModifierManager;
class WindowDefinition;
class WindowDetail;
} // namespace Qorv

namespace Entities {

class ModifiableBehaviourManager;

// What a level-up offers once no ability is left to choose.
class AbilityActionConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<AbilityActionConfig>& type);

    int CoinsReward() const { return CoinsReward_; }
    // A fraction of the player's full health.
    float HealReward() const { return HealReward_; }

private:
    int CoinsReward_ = 0;
    float HealReward_ = 0;
};

class AbilityManager : public ALoadableServiceManager<AbilityManager> {
public:
    static constexpr int LEVEL_UP_ABILITY_COUNT = 3;

    static void Describe(TypeBuilder<AbilityManager>& type);

    const Ref<AbilitiesRunState>& CurrentState() const { return currentState_; }
    const Ref<Entities::AbilityActionConfig>& AbilityActionConfig() const { return AbilityActionConfig_; }
    // It is also raised for a new level.
    Signal<>& AbilityAdded() { return abilityAdded_; }

    // An ability that is held already gains a level. A bundle first takes away what evolves into it.
    void AddAbilities(const std::vector<AbilityObtainBundle>& bundles);
    void AddAbilities(const AbilityDefinitionList& definitions);
    void AddAbility(const AbilityObtainBundle& bundle);
    void AddAbility(const Ref<AAbilityDefinition>& definition);
    void RemoveAbility(const Ref<AAbilityDefinition>& definition);
    void FixAbilityIndexes(AbilityCategory category);
    void FixAbilityIndexes();
    void ResetState();

    bool HasAbilityOfLevel(const Ref<AAbilityDefinition>& definition, int level) const {
        return currentState_->HasAbilityOfLevel(definition, level);
    }
    bool HasAbility(const Ref<AAbilityDefinition>& definition) const { return currentState_->HasAbility(definition); }
    bool TryGetAbility(AbilityCategory category, int index, Ref<AbilityInstance>& instance) const {
        return currentState_->TryGetAbility(category, index, instance);
    }
    bool TryGetAbility(const Ref<AAbilityDefinition>& definition, Ref<AbilityInstance>& instance) const {
        return currentState_->TryGetAbility(definition, instance);
    }

    // Those that are obtainable and whose requirements are met, held or not.
    std::vector<AbilityObtainBundle> GetAllAvailableAbilities() const;
    // Up to three different ones, new or held below their last level, all with the same chance.
    std::vector<AbilityObtainBundle> GenerateLevelUpAbilities() const;
    Ref<WindowDetail> OpenLevelUpWindow();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

private:
    Ref<AbilityInstance> CreateInstance(const Ref<AAbilityDefinition>& definition);
    void Hold(const Ref<AbilityInstance>& ability);
    void DisconnectModifiers(const Ref<AbilityInstance>& ability);
    std::vector<AbilityObtainBundle> LevelUpCandidates() const;

    Ref<WindowDefinition> LevelUpWindow_;
    Ref<Entities::AbilityActionConfig> AbilityActionConfig_;

    Ref<AbilitiesRunState> currentState_ = New<AbilitiesRunState>();
    Ref<ModifiableBehaviourManager> modifiableBehaviourManager_;
    Ref<ModifierManager> modifierManager_;
    Signal<> abilityAdded_;
};

} // namespace Entities
