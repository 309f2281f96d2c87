#pragma once
// What units, their buttons and skills ask of the battle that they are in. LevelWorld is the one in the game.

#include "game/battle/units/TargetMap.h"
#include "game/battle/units/UnitType.h"

namespace Qorv {
class VisualPresetDefinition;
}

namespace Entities {

class AProjectileController;
class AUnitController;

class IUnitWorld {
public:
    virtual ~IUnitWorld() = default;

    // Ranges and the speeds of projectiles are fractions of it.
    virtual float ArenaLength() const = 0;
    // Multiplies the speeds of units.
    virtual float ScaleFactor() const = 0;
    // 0 is the player's look, 1 the enemy's.
    virtual Ref<VisualPresetDefinition> GetTeamPreset(int teamIndex) const = 0;
    // The bases and every living unit.
    virtual const AttackTargetList& AttackTargets() const = 0;
    // Those who fall after the end stay in this list, and then read as none.
    virtual const std::vector<Ref<AUnitController>>& ActiveUnits() const = 0;
    // The parent of all that stands on the lane.
    virtual Ref<Transform> WorldTransform() const = 0;
    virtual bool GameEnded() const = 0;

    virtual void SpawnLeftUnit(UnitType unitType) = 0;
    virtual Ref<AProjectileController> SpawnProjectile(const Ref<AProjectileController>& projectileTemplate,
                                                       const Transform& atPosition) = 0;

    // Shared by all the units, which keep it up to date.
    TargetMap& GetTargetMap() { return targetMap_; }

private:
    TargetMap targetMap_;
};

} // namespace Entities
