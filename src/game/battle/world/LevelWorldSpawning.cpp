// How the LevelWorld puts units and projectiles on the lane.

#include "framework/core/game/AGame.h"
#include "framework/data/variables/Variables.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/random/IRandom.h"
#include "game/battle/units/UnitControllers.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/units/weapons/ProjectileControllers.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/BaseController.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/LevelWorld.h"

namespace Entities {
namespace {

// Units come out a little above and below each other.
constexpr float SpawnSpread = 0.1f;
constexpr float DungeonSpawnSpread = 0.5f;

// Serves both armies. The returned reference points into the army, so it must not outlive it. A
// value outside the four cases falls through the switch to the exception.
template <class Preset> const Ref<Preset>& PresetOf(const UnitPresets<Preset>& army, UnitType unitType) {
    switch (unitType) {
    case UnitType::Unit1: return army.Unit1Preset;
    case UnitType::Unit2: return army.Unit2Preset;
    case UnitType::Unit3: return army.Unit3Preset;
    case UnitType::Hero: return army.HeroPreset;
    }
    throw ArgumentOutOfRangeException("unitType");
}

} // namespace

// A refused hero leaves the hint up, while a unit that is merely too dear still dismisses it,
// because the hint goes before the food is checked.
void LevelWorld::SpawnLeftUnit(UnitType unitType) {
    if (unitType == UnitType::Hero && !MaySpawnHero()) return;
    DismissSpawnHint();
    if (!LeftBaseController_) return;

    const int cost = unitType == UnitType::Hero ? 0 : gameMode_->GetUnitCosts().GetValueForUnit(unitType);
    // Exactly enough food will do: with 3 in store, a unit that costs 3 comes out and leaves 0.
    if (LevelResourceVariable_->GetValue() < float(cost)) return;
    SpawnFreeLeftUnit(unitType);
    AddResourceCurrency(-cost);

    const auto& definition = PresetOf(gameMode_->PlayerUnits(), unitType)->GetUnitDefinition();
    // The free spawns bypass this event, so its listeners hear of the player's own requests.
    AGame::GlobalEventAggregator()->Trigger(
        UnitSpawnedEvent{.UnitType = unitType, .UnitName = definition->LocalizedTitle().ToString()});
}

// Goes by the spawn counter and not by who stands on the lane, so a hero who has fallen still
// counts as spawned.
bool LevelWorld::MaySpawnHero() const {
    if (SpawnCountOf(UnitType::Hero) > 0)
        Debug::LogError("Trying to spawn hero when it has been already spawned.");
    else if (!gameMode_->PlayerUnits().HeroUnlocked)
        Debug::LogError("Trying to spawn hero when it is not unlocked.");
    else
        return true;
    return false;
}

// The variable is persistent, so a hint that has been dismissed stays dismissed in later battles.
void LevelWorld::DismissSpawnHint() {
    if (SpawnHandTutorialVariable_->GetValue()) return;
    AGame::GlobalEventAggregator()->Trigger(SpawnUnitTutorialEvent{.Enabled = false});
    SpawnHandTutorialVariable_->SetValue(true);
}

// The unit is counted before it is made, so whoever is called during the spawn sees the new count.
// SpawnUnit hands it out already registered, and the Initialize after it adds the preset;
// listeners of onAttackTargetsUpdated_ therefore meet the unit before it has that.
void LevelWorld::SpawnFreeLeftUnit(UnitType unitType) {
    if (!LeftBaseController_) return;
    const Ref<PlayerUnitPreset> preset = PresetOf(gameMode_->PlayerUnits(), unitType);
    ++unitsSpawnedCounter_[unitType];
    SpawnUnit(*preset->GetUnitDefinition(), Teams::Player, LeftBaseController_->SpawnPosition()->Position())
        ->Initialize(*this, preset, false);
}

// Mirrors SpawnFreeLeftUnit, but leaves unitsSpawnedCounter_ alone, which holds the player's
// units.
void LevelWorld::SpawnRightUnit(UnitType unitType) {
    if (!RightBaseController_) return;
    const Ref<EnemyUnitPreset> preset = PresetOf(gameMode_->EnemyUnits(), unitType);
    SpawnUnit(*preset->GetUnitDefinition(), Teams::Enemy, RightBaseController_->SpawnPosition()->Position())
        ->Initialize(*this, preset, true);
}

Ref<AUnitController> LevelWorld::SpawnUnit(const IUnitDefinition& unitDefinition, int team, Vector3 atPosition) {
    const float spread = gameMode_->IsDungeon() ? DungeonSpawnSpread : SpawnSpread;
    // Shifts the height by at most the spread: from a spawn point at y = 1, units start between
    // 0.9 and 1.1, or between 0.5 and 1.5 in a dungeon.
    atPosition.y += random_->NextFloat(-spread, spread);
    const Ref<AUnitController> unit =
        UnitFactory::Instance()->GetUnitInstance(unitDefinition, atPosition, Quaternion::Identity(), WorldTransform_);
    // Team and layer are set before the unit is registered, so those who look at the targets find
    // it on its side.
    unit->Initialize(team, LayerOf(*unit, team));
    unit->OnDestroyed().Add(Bind<&LevelWorld::HandleUnitDestroyed>(this));
    RegisterAttackTarget(unit);
    onAttackTargetsUpdated_.Invoke();
    // Comes after the event, so a listener that reads ActiveUnits does not find the new unit there
    // yet.
    activeUnits_.push_back(unit);
    return unit;
}

int LevelWorld::LayerOf(const AUnitController& unit, int team) const {
    // The pointer form of the cast gives null for other kinds of unit, where a cast to a reference
    // would throw. Any team but the player's gets the enemy layers below.
    const bool isRanged = dynamic_cast<const RangedUnitController*>(&unit);
    if (team == Teams::Player) return isRanged ? PlayerRangedLayer_ : PlayerLayer_;
    return isRanged ? EnemyRangedLayer_ : EnemyLayer_;
}

int LevelWorld::SpawnCountOf(UnitType unitType) const {
    // Looks the type up with find, since operator[] would insert an entry and cannot be used in a
    // const method.
    const auto count = unitsSpawnedCounter_.find(unitType);
    return count == unitsSpawnedCounter_.end() ? 0 : count->second;
}

// Takes the position alone from atPosition, not its rotation. The projectile is listed here until
// it is destroyed, but the caller still has to initialize it with its target and damage.
Ref<AProjectileController> LevelWorld::SpawnProjectile(const Ref<AProjectileController>& projectileTemplate,
                                                       const Transform& atPosition) {
    const auto projectile =
        Instantiate(projectileTemplate, atPosition.Position(), Quaternion::Identity(), WorldTransform_);
    projectile->OnDestroyed().Add(Bind<&LevelWorld::HandleProjectileDestroyed>(this));
    projectileControllers_.push_back(projectile);
    return projectile;
}

void LevelWorld::HandleProjectileDestroyed(AProjectileController& projectile) {
    // This changes the vector that ProjectileControllers hands out by reference, so a loop that
    // destroys projectiles should walk a copy.
    std::erase(projectileControllers_, Ref(&projectile));
}

} // namespace Entities
