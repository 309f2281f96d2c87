/*
 * Computes a unit's stats in stages: the slot's base values, then the ranged multipliers if the
 * unit shoots, then growth by age and, for enemies, by timeline. Each stage returns new stats and
 * leaves the stored ones alone. The Describe methods tie the fields to the keys under which they
 * are saved.
 */
#include "game/battle/units/stats/UnitStats.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

namespace Entities {

void UnitStats::Describe(TypeBuilder<UnitStats>& type) {
    type.Field("Hitpoints", &UnitStats::Hitpoints_).Saved("hp");
    type.Field("Damage", &UnitStats::Damage_).Saved("dmg");
    type.Field("OverrideScale", &UnitStats::OverrideScale_).Saved("ovrdScale");
    type.Field("VisualScale", &UnitStats::VisualScale_).Saved("visualScale");
}

UnitStats UnitStats::GetMultiplied(float hpMultiplier, float damageMultiplier) const {
    // The constructor with a scale switches the override on. That changes nothing to see, as stats
    // without an override pass on a scale of 1.
    return {Numbers::RoundToInt(static_cast<float>(Hitpoints_) * hpMultiplier), Damage_ * damageMultiplier,
            VisualScale()};
}

void UnitStatsUniversalWrapper::Describe(TypeBuilder<UnitStatsUniversalWrapper>& type) {
    type.Field("BaseStats", &UnitStatsUniversalWrapper::BaseStats_).Saved("stats");
    type.Field("RangedHPMultiplier", &UnitStatsUniversalWrapper::RangedHPMultiplier_).Saved("rangHPMult");
    type.Field("RangedDmgMultiplier", &UnitStatsUniversalWrapper::RangedDmgMultiplier_).Saved("rangDmhMult");
}

UnitStats UnitStatsUniversalWrapper::GetStatsForUnit(bool isRanged) const {
    // With the default multipliers, 100 hit points and 10 damage become 50 and 15 for a ranged
    // unit.
    return isRanged ? BaseStats_.GetMultiplied(RangedHPMultiplier_, RangedDmgMultiplier_) : BaseStats_;
}

void UnitStatsTimelinePreset::Describe(TypeBuilder<UnitStatsTimelinePreset>& type) {
    type.Field("Unit01Stats", &UnitStatsTimelinePreset::Unit01Stats_).Saved("u1");
    type.Field("Unit02Stats", &UnitStatsTimelinePreset::Unit02Stats_).Saved("u2");
    type.Field("Unit03Stats", &UnitStatsTimelinePreset::Unit03Stats_).Saved("u3");
    type.Field("AgeMultiplier", &UnitStatsTimelinePreset::AgeMultiplier_).Saved("ageMult");
    type.Field("EnemyTimelineMultiplier", &UnitStatsTimelinePreset::EnemyTimelineMultiplier_)
        .Saved("enemyTimelineMult");
}

UnitStats UnitStatsTimelinePreset::GetStatsForUnit(int timelineIndex, int ageIndex, UnitType type, bool isRanged,
                                                   bool isPlayer) const {
    // Index 0 gives a factor of 1. With the default numbers, age 2 gives 9, and for an enemy in
    // timeline 1 it is 9 * 1.2 = 10.8.
    float multiplier = std::pow(AgeMultiplier_, static_cast<float>(ageIndex));
    if (!isPlayer) multiplier *= std::pow(EnemyTimelineMultiplier_, static_cast<float>(timelineIndex));
    // Ranged units are rounded twice: 5 hit points are halved to 2.5 and rounded to 2, and a
    // factor of 3 then makes 6.
    return SlotOf(type).GetStatsForUnit(isRanged).GetMultiplied(multiplier);
}

const UnitStatsUniversalWrapper& UnitStatsTimelinePreset::SlotOf(UnitType type) const {
    switch (type) {
    case UnitType::Unit1:
    case UnitType::Hero: return Unit01Stats_;
    case UnitType::Unit2: return Unit02Stats_;
    case UnitType::Unit3: return Unit03Stats_;
    }
    // Reached only by a value that is none of the enumerators.
    throw ArgumentOutOfRangeException("type");
}

} // namespace Entities
