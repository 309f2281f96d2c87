/*
 * Sets up the modifiable variables of a player's slot and hands them out as a list. The ranged
 * version passes everything but range and projectile speed on to the common constructor.
 */
#include "game/battle/units/stats/PlayerUnitPreset.h"

#include "engine/base/Numbers.h"

namespace Entities {

PlayerUnitPreset::PlayerUnitPreset(Ref<IUnitDefinition> definition, const UnitStats& stats, float unitMovementSpeed,
                                   int hitPointsModifier)
    : BaseAttackerPreset(std::move(definition), stats),
      hitPoints_(static_cast<float>(std::int64_t{stats.Hitpoints()} + hitPointsModifier)), damage_(stats.Damage()),
      moveSpeed_(unitMovementSpeed) {}

int PlayerUnitPreset::MaxHitPoints() const {
    // Modifiers can leave a fraction, which is dropped: 110.5 gives 110.
    return Numbers::FloorToInt(hitPoints_.CurrentValue());
}

ModifiableVariableList PlayerUnitPreset::GetAllModifiableVariables() {
    return {&hitPoints_, &damage_, &moveSpeed_, &attackSpeed_};
}

PlayerRangedUnitPreset::PlayerRangedUnitPreset(Ref<IUnitDefinition> definition, const UnitStats& stats,
                                               float unitMovementSpeed, float range, float projectileSpeed,
                                               int hitPointsModifier)
    : PlayerUnitPreset(std::move(definition), stats, unitMovementSpeed, hitPointsModifier), range_(range),
      projectileSpeed_(projectileSpeed) {}

} // namespace Entities
