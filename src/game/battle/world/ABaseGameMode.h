#pragma once
// All that one battle is made of: both armies and bases, the prices, the waves and the landscape. It serves one
// LevelWorld, and for as long as that lives, the game's stat modifiers act on it and on its presets.

#include "game/battle/campaign/UnitCosts.h"
#include "game/battle/campaign/UnitPresets.h"
#include "game/battle/world/BasePresets.h"

namespace Qorv {
class ModifierManager;
}

namespace Entities {

class EnemySpawnSequence;

// What the battle world needs to know of a dungeon.
struct DungeonRun {
    std::string DungeonId;
    int LevelIndex = 0;
    bool EntryUsedAd = false;
};

class ABaseGameMode : public Object, public virtual IModifierReceiver {
public:
    struct Setup {
        UnitPresets<PlayerUnitPreset> PlayerUnits;
        Ref<PlayerBasePreset> PlayerBase;
        UnitCosts PlayerUnitCosts;
        UnitPresets<EnemyUnitPreset> EnemyUnits;
        Ref<EnemyBasePreset> EnemyBase;
        Ref<EnemySpawnSequence> SpawnSequence;
        Ref<SceneObject> Background;
    };

    explicit ABaseGameMode(Setup setup) : setup_(std::move(setup)) {}

    const UnitPresets<PlayerUnitPreset>& PlayerUnits() const { return setup_.PlayerUnits; }
    const UnitPresets<EnemyUnitPreset>& EnemyUnits() const { return setup_.EnemyUnits; }
    // In food.
    const UnitCosts& GetUnitCosts() const { return setup_.PlayerUnitCosts; }
    const Ref<PlayerBasePreset>& PlayerBase() const { return setup_.PlayerBase; }
    const Ref<EnemyBasePreset>& EnemyBase() const { return setup_.EnemyBase; }
    const Ref<EnemySpawnSequence>& SpawnSequence() const { return setup_.SpawnSequence; }
    const Ref<SceneObject>& Background() const { return setup_.Background; }

    // The base itself goes by its preset.
    virtual int PlayerBaseHitpoints() const = 0;
    // Food per second.
    virtual float PlayerFoodProduction() const = 0;
    virtual bool ShouldEnemiesDropCoins() const = 0;
    // In a dungeon the enemy has no gate, and is beaten when the last of its waves has fallen.
    virtual bool IsDungeon() const { return false; }
    // Nothing in the campaign.
    virtual std::optional<DungeonRun> Dungeon() const { return {}; }
    ModifiableVariableList GetAllModifiableVariables() override { return {}; }

    virtual void Initialize();
    virtual void Clear();

private:
    std::vector<Ref<IModifierReceiver>> Receivers();

    Setup setup_;
    Ref<ModifierManager> modifierManager_;
};

} // namespace Entities
