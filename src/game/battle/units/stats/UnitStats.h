#pragma once
// How strong the three slots of an army are, and how that grows with ages and timelines. Remote settings may replace
// these numbers, so their saved keys must stay as they are.

#include "engine/Engine.h"
#include "game/battle/units/UnitType.h"

namespace Entities {

class UnitStats {
public:
    static void Describe(TypeBuilder<UnitStats>& type);

    UnitStats() = default;
    UnitStats(int hitpoints, float damage) : Hitpoints_(hitpoints), Damage_(damage) {}
    UnitStats(int hitpoints, float damage, float visualScale)
        : Hitpoints_(hitpoints), Damage_(damage), OverrideScale_(true), VisualScale_(visualScale) {}

    int Hitpoints() const { return Hitpoints_; }
    float Damage() const { return Damage_; }
    float VisualScale() const { return OverrideScale_ ? VisualScale_ : 1; }

    // Hit points are rounded, halves to even; damage is not.
    UnitStats GetMultiplied(float hpMultiplier, float damageMultiplier) const;
    UnitStats GetMultiplied(float multiplier) const { return GetMultiplied(multiplier, multiplier); }

private:
    int Hitpoints_ = 0;
    float Damage_ = 0;
    bool OverrideScale_ = false;
    float VisualScale_ = 1;
};

// One slot, for whichever kind of unit fills it.
class UnitStatsUniversalWrapper {
public:
    static void Describe(TypeBuilder<UnitStatsUniversalWrapper>& type);

    UnitStats GetStatsForUnit(bool isRanged) const;

private:
    UnitStats BaseStats_;
    float RangedHPMultiplier_ = 0.5f;
    float RangedDmgMultiplier_ = 1.5f;
};

class UnitStatsTimelinePreset {
public:
    static void Describe(TypeBuilder<UnitStatsTimelinePreset>& type);

    const UnitStatsUniversalWrapper& Unit01Stats() const { return Unit01Stats_; }
    const UnitStatsUniversalWrapper& Unit02Stats() const { return Unit02Stats_; }
    const UnitStatsUniversalWrapper& Unit03Stats() const { return Unit03Stats_; }

    // The hero has the first slot's. Only enemies grow with the timeline.
    UnitStats GetStatsForUnit(int timelineIndex, int ageIndex, UnitType type, bool isRanged, bool isPlayer) const;

private:
    const UnitStatsUniversalWrapper& SlotOf(UnitType type) const;

    UnitStatsUniversalWrapper Unit01Stats_, Unit02Stats_, Unit03Stats_;
    float AgeMultiplier_ = 3;
    float EnemyTimelineMultiplier_ = 1.2f;
};

} // namespace Entities
