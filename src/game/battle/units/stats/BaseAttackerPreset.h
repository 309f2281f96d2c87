#pragma once
// What the presets of both armies have in common: the kind of unit, and how it picks and hurts its targets.

#include "game/battle/units/stats/IUnitPreset.h"
#include "game/battle/units/stats/UnitStats.h"

namespace Entities {

class BaseAttackerPreset : public AttackTargetPreset, public virtual IUnitPreset {
public:
    const Ref<IUnitDefinition>& GetUnitDefinition() const final { return definition_; }
    const Ref<ABaseDamageDealer>& DamageDealer() const final;
    const Ref<ABaseTargeting>& Targeting() const final;
    float VisualScale() const final { return visualScale_; }

protected:
    BaseAttackerPreset(Ref<IUnitDefinition> definition, const UnitStats& stats)
        : definition_(std::move(definition)), visualScale_(stats.VisualScale()) {}

private:
    Ref<IUnitDefinition> definition_;
    float visualScale_;
};

} // namespace Entities
