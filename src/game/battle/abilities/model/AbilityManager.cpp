/*
 * Changes the abilities of the current run and keeps the run state, the modifier manager and, for
 * active abilities, the behaviour manager in step. AddAbility either levels a held ability or
 * creates and holds a new one, and removal and reset undo the same connections. The choices of a
 * level-up only read the state, and their bundles can go back into AddAbilities. LoadRoutine has
 * to run before abilities change, since it fetches both managers.
 */
#include "game/battle/abilities/model/AbilityManager.h"

#include "engine/reflection/Describe.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/utils/random/WeightedRandomBag.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/abilities/behaviours/ModifiableBehaviourManager.h"
#include "game/battle/abilities/model/AbilityDefinitions.h"

namespace Entities {

REGISTER_TYPE(AbilityActionConfig);
REGISTER_TYPE(AbilityManager);

void AbilityActionConfig::Describe(TypeBuilder<AbilityActionConfig>& type) {
    type.Base<DataAsset>();
    type.Field("CoinsReward", &AbilityActionConfig::CoinsReward_);
    type.Field("HealReward", &AbilityActionConfig::HealReward_);
}

void AbilityManager::Describe(TypeBuilder<AbilityManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("LevelUpWindow", &AbilityManager::LevelUpWindow_);
    type.Field("AbilityActionConfig", &AbilityManager::AbilityActionConfig_).Required();
}

void AbilityManager::PopulateDependencies(TypeSet& dependencies) const {
    ALoadableServiceManager::PopulateDependencies(dependencies);
    dependencies.Add<ModifierManager, ModifiableBehaviourManager>();
}

Task<> AbilityManager::LoadRoutine(Action<float>) {
    modifierManager_ = AGame::Service<ModifierManager>();
    modifiableBehaviourManager_ = AGame::Service<ModifiableBehaviourManager>();
    // An ability learns here which others evolve with it, so this has to cover the definitions
    // before anything asks for those links.
    for (const auto& definition : AbilityDefinitionsProvider::Instance()->Definitions())
        definition->Initialize();
    co_return;
}

void AbilityManager::AddAbilities(const std::vector<AbilityObtainBundle>& bundles) {
    for (const AbilityObtainBundle& bundle : bundles)
        AddAbility(bundle);
}

void AbilityManager::AddAbilities(const AbilityDefinitionList& definitions) {
    for (const auto& definition : definitions)
        AddAbility(definition);
}

void AbilityManager::AddAbility(const AbilityObtainBundle& bundle) {
    // What evolves goes first, so its modifiers and behaviour are gone by the time the new ability
    // connects. A bundle without an applied requirement removes nothing.
    for (const auto& evolved : bundle.GetAbilitiesToDestroy())
        RemoveAbility(evolved);
    AddAbility(bundle.Definition);
}

void AbilityManager::AddAbility(const Ref<AAbilityDefinition>& definition) {
    if (!definition) return;
    // A held ability at level 2 goes to 3, and one at level 5 stays there, though the signal is
    // still raised.
    if (Ref<AbilityInstance> held; TryGetAbility(definition, held)) {
        held->IncrementLevel();
    } else {
        const Ref<AbilityInstance> ability = CreateInstance(definition);
        // Nothing has been stored or connected yet, so a failed creation leaves the state as it
        // was and raises no signal.
        if (!ability) return;
        Hold(ability);
    }
    abilityAdded_.Dispatch();
}

Ref<AbilityInstance> AbilityManager::CreateInstance(const Ref<AAbilityDefinition>& definition) {
    // Only active abilities have a behaviour for the behaviour manager to look after, so a passive
    // one is made directly. RemoveAbility and ResetState make the same distinction.
    if (!definition.Is<ActiveAbilityDefinition>()) return definition->GenerateInstance();
    return modifiableBehaviourManager_->Add<AAbilityDefinition, AbilityInstance>(definition,
                                                                                 &AAbilityDefinition::GenerateInstance);
}

void AbilityManager::Hold(const Ref<AbilityInstance>& ability) {
    const AbilityCategory category = ability->Definition()->Category();
    currentState_->GetAbilities(category).push_back(ability);
    // Both connections come before Initialize: as a receiver, the ability can have its starting
    // level modified, and as a provider, it can announce the modifiers of the level that it then
    // takes.
    modifierManager_->AddProvider(ability);
    modifierManager_->AddReceiver(ability);
    ability->Initialize();
    FixAbilityIndexes(category);
}

void AbilityManager::RemoveAbility(const Ref<AAbilityDefinition>& definition) {
    const AbilityCategory category = definition->Category();
    // The local reference keeps the instance at hand after it leaves the list, for the steps
    // below. A definition that isn't held skips them.
    if (Ref<AbilityInstance> ability; TryGetAbility(definition, ability)) {
        std::erase(currentState_->GetAbilities(category), ability);
        if (definition.Is<ActiveAbilityDefinition>())
            modifiableBehaviourManager_->Remove(ModifiableBehaviourManager::DefinitionRef(definition));
        // Disconnected before Dispose, which drops the listeners of its modifier signal.
        DisconnectModifiers(ability);
        ability->Dispose();
    }
    FixAbilityIndexes(category);
}

void AbilityManager::DisconnectModifiers(const Ref<AbilityInstance>& ability) {
    modifierManager_->RemoveProvider(ability);
    modifierManager_->RemoveReceiver(ability);
}

// Slots follow the order of the list without gaps: when the ability in slot 0 goes, those in 1 and
// 2 move to 0 and 1. It has to run after each change to a list.
void AbilityManager::FixAbilityIndexes(AbilityCategory category) {
    int index = 0;
    for (const auto& ability : currentState_->GetAbilities(category))
        ability->SlotIndex(index++);
}

void AbilityManager::FixAbilityIndexes() {
    FixAbilityIndexes(AbilityCategory::Active);
    FixAbilityIndexes(AbilityCategory::Passive);
}

void AbilityManager::ResetState() {
    // The lists are still needed to find what to disconnect, so the state is disposed and replaced
    // last. Passive abilities never went to the behaviour manager and are left out of this call.
    modifiableBehaviourManager_->RemoveRange(currentState_->ActiveAbilities());
    for (const auto& ability : currentState_->GetAbilities())
        DisconnectModifiers(ability);
    currentState_->Dispose();
    currentState_ = New<AbilitiesRunState>();
}

std::vector<AbilityObtainBundle> AbilityManager::GetAllAvailableAbilities() const {
    std::vector<AbilityObtainBundle> available;
    for (const auto& definition : AbilityDefinitionsProvider::Instance()->Definitions()) {
        // Declared inside the loop so that a requirement met by one definition can't end up in the
        // bundle of the next.
        std::optional<AbilityRequirement> met;
        if (definition->LevelUpObtainable() && definition->EvaluateRequirements(*currentState_, met))
            available.push_back({definition, met});
    }
    return available;
}

std::vector<AbilityObtainBundle> AbilityManager::GenerateLevelUpAbilities() const {
    WeightedRandomBag<AbilityObtainBundle> bag(LevelUpCandidates(), [](const AbilityObtainBundle&) { return 1.f; });
    std::vector<AbilityObtainBundle> drawn;
    // Drawn entries leave the bag, so no choice comes twice. Two candidates give two choices, and
    // none give an empty list.
    while (std::ssize(drawn) < LEVEL_UP_ABILITY_COUNT && bag.Count() > 0)
        drawn.push_back(bag.GetRandomAndRemove());
    return drawn;
}

std::vector<AbilityObtainBundle> AbilityManager::LevelUpCandidates() const {
    std::vector<AbilityObtainBundle> candidates;
    // Held abilities are offered whether or not they are obtainable or their requirements are
    // still met. Their bundles carry no requirement, so a new level uses nothing up.
    for (const auto& held : currentState_->GetAbilities())
        if (!held->IsMaxLevel()) candidates.push_back({held->Definition()});
    for (const AbilityObtainBundle& available : GetAllAvailableAbilities()) {
        // Held abilities were dealt with above. This also keeps out those at their last level,
        // which the first loop passed over.
        if (HasAbility(available.Definition) || std::ranges::count(candidates, available) > 0) continue;
        // The first requirement says what is used up, whichever was met.
        candidates.push_back({available.Definition, available.Definition->GetFirstRequirement()});
    }
    return candidates;
}

Ref<WindowDetail> AbilityManager::OpenLevelUpWindow() {
    return AGame::Service<WindowManager>()->OpenWindowOnRoot(LevelUpWindow_);
}

} // namespace Entities
