/*
 * Turns a dungeon and a level index into the setup of a battle. GetModeDungeon finds the age for
 * the level, takes units, base, waves and backdrop from it, and combines them with the stats,
 * costs and food production that belong to the dungeon as a whole. The mode then keeps the
 * definition and the level, so that the run can be identified later.
 */
#include "game/dungeons/model/DungeonGameMode.h"

#include "game/battle/hero/EquippedHero.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/dungeons/model/DungeonAgeDefinition.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"

namespace Entities {
namespace {

// Used both for the base's preset and for PlayerBaseHitpoints, which have to agree.
constexpr int PlayerGateHitPoints = 1;
// Nothing can reach this base, but it needs some to stand.
constexpr int HiddenBaseHitPoints = 100;

// A missing unit gives an empty slot, so an age may field fewer than three. The stats depend on
// whether the unit is ranged, so the null check has to come first.
UnitSlot SlotOf(const Ref<IUnitDefinition>& unit, const UnitStatsUniversalWrapper& stats) {
    return unit ? UnitSlot{unit, stats.GetStatsForUnit(unit->IsRanged())} : UnitSlot{};
}

UnitPresets<PlayerUnitPreset> PlayerArmy(const DungeonDefinition& dungeon, const DungeonAgeDefinition& age) {
    const DungeonUnitStats& stats = dungeon.PlayerUnitStats();
    // Without her equipment, the hero is a match for the first enemy of the first level.
    const UnitSlot hero = SlotOf(EquippedHero(), dungeon.EnemyUnitStats().Unit01Stats());
    return GetPlayerPresets(SlotOf(age.PlayerUnit01(), stats.Unit01Stats()),
                            SlotOf(age.PlayerUnit02(), stats.Unit02Stats()),
                            SlotOf(age.PlayerUnit03(), stats.Unit03Stats()), hero, true, true, true);
}

// The multiplier takes the index on the whole ladder, not the one in the age. With ages of 3 and 2
// levels and a factor of 1.1, level 5 meets the enemies of level 0 again, about 1.61 times as
// strong.
UnitPresets<EnemyUnitPreset> EnemyArmy(const DungeonDefinition& dungeon, const DungeonAgeDefinition& age,
                                       int levelIndex) {
    const DungeonUnitStats& stats = dungeon.EnemyUnitStats();
    return GetEnemyPresets(SlotOf(age.EnemyUnit01(), stats.Unit01Stats()),
                           SlotOf(age.EnemyUnit02(), stats.Unit02Stats()),
                           SlotOf(age.EnemyUnit03(), stats.Unit03Stats()), dungeon.GetMultiplierForLevel(levelIndex));
}

} // namespace

Ref<DungeonGameMode> DungeonGameMode::GetModeDungeon(const Ref<DungeonDefinition>& definition, int levelIndex) {
    Ref<DungeonAgeDefinition> age;
    int ageIndex = 0, levelInAge = 0;
    // There is no mode for a negative level, or where the ladder ends, so callers must expect
    // null.
    if (!definition->TryGetDungeonAgeDefinition(levelIndex, age, ageIndex, levelInAge)) return nullptr;

    // An age defines just one base, which serves both sides. Designated initialisers must keep the
    // order in which Setup declares its members.
    Setup setup{
        .PlayerUnits = PlayerArmy(*definition, *age),
        .PlayerBase = New<PlayerBasePreset>(age->PlayerBase(), PlayerGateHitPoints),
        .PlayerUnitCosts = definition->UnitCosts(),
        .EnemyUnits = EnemyArmy(*definition, *age, levelIndex),
        .EnemyBase = New<EnemyBasePreset>(age->PlayerBase(), HiddenBaseHitPoints, /*rewardPerDamage=*/0),
        .SpawnSequence = age->GetSpawnSequenceForLevel(levelInAge),
        .Background = age->BackgroundTembrel(),
    };
    return New<DungeonGameMode>(definition, levelIndex, std::move(setup), definition->Production());
}

DungeonGameMode::DungeonGameMode(Ref<DungeonDefinition> definition, int levelIndex, Setup setup, float foodProduction)
    : ABaseGameMode(std::move(setup)), definition_(std::move(definition)), levelIndex_(levelIndex),
      foodProduction_(foodProduction) {}

int DungeonGameMode::PlayerBaseHitpoints() const {
    return PlayerGateHitPoints;
}

// Describes this run by dungeon and level. Without a DungeonManager the entry counts as made
// without an ad.
std::optional<DungeonRun> DungeonGameMode::Dungeon() const {
    const auto dungeons = AGame::Service<DungeonManager>();
    return DungeonRun{definition_->UniqueID(), levelIndex_, dungeons && dungeons->LastEntryUsedAd()};
}

} // namespace Entities
