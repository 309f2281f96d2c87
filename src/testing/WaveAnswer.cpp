/*
 * Picks the unit that best answers the enemies now on the lane. It counts both sides by unit kind,
 * weighs each enemy kind against the player's units that counter it, and returns the kind with the
 * largest shortfall if that is large enough and available.
 */
#include "testing/WaveAnswer.h"

#include "game/battle/units/AUnitController.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/LevelWorld.h"

#include <array>

namespace Entities {
namespace {

constexpr int Mob = 2; // As many fighters as ask for a heavy.

// How many there are of each kind.
using Army = std::array<int, 3>;

template <class T> Army Count(const LevelWorld& world, int team, const UnitPresets<T>& presets) {
    Army army{};
    for (const Ref<AUnitController>& unit : world.ActiveUnits()) {
        // Empty entries and units of the other team don't count.
        if (!unit || unit->Team() != team) continue;
        const Ref<IUnitDefinition>& definition = unit->AttackerPreset()->GetUnitDefinition();
        if (definition == presets.Unit1Preset->GetUnitDefinition()) ++army[0];
        if (definition == presets.Unit2Preset->GetUnitDefinition()) ++army[1];
        if (definition == presets.Unit3Preset->GetUnitDefinition()) ++army[2];
    }
    return army;
}

} // namespace

std::optional<UnitType> AnswerToTheWave(const LevelWorld& world, int kinds) {
    const Army enemies = Count(world, Teams::Enemy, world.GameMode()->EnemyUnits());
    const Army own = Count(world, Teams::Player, world.GameMode()->PlayerUnits());
    // With three kinds available, a heavy goes first even when the lane is empty.
    if (kinds == 3 && own[2] == 0) return UnitType::Unit3;
    // Against 5 fighters, 1 shooter and 1 heavy, with 1 own shooter and 1 own heavy, the
    // shortfalls are 5 - 2 = 3, 3 - 2 = 1 and 2 - 0 = 2, so a heavy is sent. On a tie the earlier
    // entry wins.
    const std::pair<int, UnitType> answers[] = {{enemies[0] - Mob * own[2], UnitType::Unit3},
                                                {3 * enemies[2] - 2 * own[1], UnitType::Unit2},
                                                {2 * enemies[1] - own[0], UnitType::Unit1}};
    const auto& [urgency, unit] = *std::ranges::max_element(answers, {}, &std::pair<int, UnitType>::first);
    const int least = unit == UnitType::Unit3 ? Mob : 1;
    if (urgency < least || int(unit) >= kinds) return {};
    return unit;
}

} // namespace Entities
