/*
 * Asks the current campaign for a preset for each of the four slots and joins them with the flags
 * that say which are unlocked. Both functions go through CurrentCampaign, so they must not run
 * before the campaign service has loaded.
 */
#include "game/battle/campaign/UnitPresets.h"

#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"

namespace Entities {

UnitPresets<PlayerUnitPreset> GetPlayerPresets(const UnitSlot& unit1, const UnitSlot& unit2, const UnitSlot& unit3,
                                               const UnitSlot& hero, bool unit01Unlocked, bool unit02Unlocked,
                                               bool unit03Unlocked) {
    const auto fill = [&](const UnitSlot& slot) {
        return CurrentCampaign().GetPlayerUnitPreset(slot.Definition, slot.Stats);
    };
    // Filled by position: the order must match the fields of UnitPresets, four presets and then
    // four flags. Swapped flags would still compile.
    return {fill(unit1),    fill(unit2),    fill(unit3),    fill(hero),
            unit01Unlocked, unit02Unlocked, unit03Unlocked, bool(hero.Definition)};
}

UnitPresets<EnemyUnitPreset> GetEnemyPresets(const UnitSlot& unit1, const UnitSlot& unit2, const UnitSlot& unit3,
                                             float hpAndDmgMultiplier, const UnitSlot& hero) {
    // The multiplier is a parameter here because the hero takes another than the lane units.
    const auto fill = [&](const UnitSlot& slot, float multiplier) {
        return CurrentCampaign().GetEnemyUnitPreset(slot.Definition, slot.Stats, slot.KillReward, multiplier);
    };
    // The lanes count as unlocked even where a slot has no definition; the hero's flag alone
    // follows its definition. His multiplier of 1 keeps his stats unscaled.
    return {.Unit1Preset = fill(unit1, hpAndDmgMultiplier),
            .Unit2Preset = fill(unit2, hpAndDmgMultiplier),
            .Unit3Preset = fill(unit3, hpAndDmgMultiplier),
            .HeroPreset = fill(hero, 1),
            .Unit01Unlocked = true,
            .Unit02Unlocked = true,
            .Unit03Unlocked = true,
            .HeroUnlocked = bool(hero.Definition)};
}

} // namespace Entities
