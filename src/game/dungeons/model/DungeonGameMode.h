#pragma once
// A battle in a dungeon. Both armies are the dungeon's own, so of all that the player has, only the hero and the
// modifiers come along. The gate falls to a single blow, and nothing drops coins.

#include "game/battle/world/ABaseGameMode.h"

namespace Entities {

class DungeonDefinition;

class DungeonGameMode : public ABaseGameMode {
public:
    // None if the dungeon has no such level.
    static Ref<DungeonGameMode> GetModeDungeon(const Ref<DungeonDefinition>& definition, int levelIndex);

    DungeonGameMode(Ref<DungeonDefinition> definition, int levelIndex, Setup setup, float foodProduction);

    const Ref<DungeonDefinition>& Definition() const { return definition_; }
    int LevelIndex() const { return levelIndex_; }

    int PlayerBaseHitpoints() const override;
    float PlayerFoodProduction() const override { return foodProduction_; }
    bool ShouldEnemiesDropCoins() const override { return false; }
    bool IsDungeon() const override { return true; }
    std::optional<DungeonRun> Dungeon() const override;

private:
    Ref<DungeonDefinition> definition_;
    int levelIndex_;
    float foodProduction_;
};

} // namespace Entities
