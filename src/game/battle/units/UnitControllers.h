#pragma once
// The two ways in which a unit fights. The factory picks one by the weapon on the unit's graphic.

#include "game/battle/units/AUnitController.h"

namespace Entities {

class IRangedUnitPreset;

class MeleeUnitController : public AUnitController {
protected:
    float AttackRange() const override { return 0.27f; }
    void Strike(const Ref<IAttackTarget>& target) override;
};

// Its projectiles carry the preset's damage, whatever the unit's own damage multiplier is.
class RangedUnitController : public AUnitController {
public:
    using AUnitController::Initialize;
    void Initialize(IUnitWorld& levelWorld, const Ref<IUnitPreset>& unitPreset, bool isEnemy) override;

protected:
    float AttackRange() const override;
    void Strike(const Ref<IAttackTarget>& target) override;

private:
    Ref<IRangedUnitPreset> rangedPreset_;
    float arenaLength_ = 0;
};

} // namespace Entities
