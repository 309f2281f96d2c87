/*
 * Delivers the blows of the two kinds of unit: the melee one gives its damage straight to the
 * preset's damage dealer, while the ranged one spawns a projectile at its weapon and hands it the
 * target, damage and speed. The ranged unit must be initialized before its range is read or it
 * strikes, since both use what Initialize stores.
 */
#include "game/battle/units/UnitControllers.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/stats/IUnitPreset.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/units/weapons/DamageDealers.h"
#include "game/battle/units/weapons/ProjectileControllers.h"
#include "game/battle/units/weapons/WeaponControllers.h"

namespace Entities {

REGISTER_TYPE(MeleeUnitController);

void MeleeUnitController::Strike(const Ref<IAttackTarget>& target) {
    AttackerPreset()->DamageDealer()->DealDamageToTarget(AttackDamage(), target);
}

REGISTER_TYPE(RangedUnitController);

void RangedUnitController::Initialize(IUnitWorld& levelWorld, const Ref<IUnitPreset>& unitPreset, bool isEnemy) {
    rangedPreset_ = unitPreset.As<IRangedUnitPreset>();
    if (!rangedPreset_)
        return Debug::LogError("RangedUnitController can only be initialized with IRangedUnitPreset", this);
    // Set before the base is initialized, so that AttackRange already works if it is called from
    // there.
    arenaLength_ = levelWorld.ArenaLength();
    AUnitController::Initialize(levelWorld, unitPreset, isEnemy);
}

float RangedUnitController::AttackRange() const {
    // A range of 0.3 on an arena 10 long gives 3.
    return rangedPreset_->Range() * arenaLength_;
}

void RangedUnitController::Strike(const Ref<IAttackTarget>& target) {
    // The cast relies on UnitFactory, which adds this controller only to graphics with a
    // RangedWeaponController.
    const auto weapon = GetUnitGraphicController()->WeaponController().As<RangedWeaponController>();
    const auto projectile =
        GetLevelWorld()->SpawnProjectile(weapon->ProjectileTembrel(), weapon->ProjectileStartTransform());
    projectile->Initialize(target, Team(), AttackerPreset()->AttackDamage(),
                           rangedPreset_->ProjectileSpeed() * arenaLength_, AttackerPreset()->DamageDealer(),
                           weapon->ProjectileColor());
}

} // namespace Entities
