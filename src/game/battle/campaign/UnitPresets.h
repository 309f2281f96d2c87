#pragma once
// The four unit slots of one team in one battle, and the two ways to fill them through the campaign's preset.

#include "game/battle/units/stats/UnitStats.h"

namespace Entities {

class EnemyUnitPreset;
class IUnitDefinition;
class PlayerUnitPreset;

template <class TUnitPreset> struct UnitPresets {
    Ref<TUnitPreset> Unit1Preset;
    Ref<TUnitPreset> Unit2Preset;
    Ref<TUnitPreset> Unit3Preset;
    Ref<TUnitPreset> HeroPreset;
    bool Unit01Unlocked = false;
    bool Unit02Unlocked = false;
    bool Unit03Unlocked = false;
    bool HeroUnlocked = false;
};

// What goes into one slot. Without a definition the slot stays empty.
struct UnitSlot {
    Ref<IUnitDefinition> Definition;
    UnitStats Stats;
    int KillReward = 0; // Of an enemy.
};

// On both sides, the hero is unlocked if there is one.
UnitPresets<PlayerUnitPreset> GetPlayerPresets(const UnitSlot& unit1, const UnitSlot& unit2, const UnitSlot& unit3,
                                               const UnitSlot& hero, bool unit01Unlocked, bool unit02Unlocked,
                                               bool unit03Unlocked);
// The multiplier leaves the hero as he is.
UnitPresets<EnemyUnitPreset> GetEnemyPresets(const UnitSlot& unit1, const UnitSlot& unit2, const UnitSlot& unit3,
                                             float hpAndDmgMultiplier, const UnitSlot& hero = {});

} // namespace Entities
