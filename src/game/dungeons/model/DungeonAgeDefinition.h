#pragma once
// A run of levels in a dungeon that share their two armies and their backdrop. Each level has its own waves.

#include "engine/Engine.h"

namespace Entities {

class BaseDefinition;
class EnemySpawnSequence;
class UnitDefinition;

class DungeonAgeDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<DungeonAgeDefinition>& type);

    int NumberOfLevels() const { return static_cast<int>(EnemySpawnSequences_.size()); }
    // The index is clamped. An age without levels has none.
    Ref<EnemySpawnSequence> GetSpawnSequenceForLevel(int levelInAge) const;
    const std::vector<Ref<EnemySpawnSequence>>& EnemySpawnSequences() const { return EnemySpawnSequences_; }

    const Ref<BaseDefinition>& PlayerBase() const { return PlayerBase_; }
    const Ref<SceneObject>& BackgroundTembrel() const { return BackgroundTembrel_; }
    const Ref<UnitDefinition>& PlayerUnit01() const { return PlayerUnit01_; }
    const Ref<UnitDefinition>& PlayerUnit02() const { return PlayerUnit02_; }
    const Ref<UnitDefinition>& PlayerUnit03() const { return PlayerUnit03_; }
    const Ref<UnitDefinition>& EnemyUnit01() const { return EnemyUnit01_; }
    const Ref<UnitDefinition>& EnemyUnit02() const { return EnemyUnit02_; }
    const Ref<UnitDefinition>& EnemyUnit03() const { return EnemyUnit03_; }

private:
    Ref<UnitDefinition> PlayerUnit01_, PlayerUnit02_, PlayerUnit03_;
    Ref<UnitDefinition> EnemyUnit01_, EnemyUnit02_, EnemyUnit03_;
    Ref<SceneObject> BackgroundTembrel_;
    std::vector<Ref<EnemySpawnSequence>> EnemySpawnSequences_;
    Ref<BaseDefinition> PlayerBase_;
};

} // namespace Entities
