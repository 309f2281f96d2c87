#pragma once
// The script of the enemy's side: a list of waves, which a SpawnSequencePlayer plays.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/data/definitions/SavedDefinition.h"
#include "game/battle/units/UnitType.h"

namespace Entities {

// One wave. Its delay counts from the last unit of the wave before, in seconds of game time.
struct SequenceEntry {
    static void Describe(TypeBuilder<SequenceEntry>& type);

    float Delay = 0;
    UnitType Type = UnitType::Unit1;
    int Count = 0;
    float PerUnitDelay = 0;
};

class EnemySpawnSequence : public SavedDefinition {
public:
    static void Describe(TypeBuilder<EnemySpawnSequence>& type);

    const std::vector<SequenceEntry>& SequenceEntries() const { return SequenceEntries_; }

private:
    std::vector<SequenceEntry> SequenceEntries_;
};

class EnemySpawnSequenceTranslator : public ADefinitionsTranslator<EnemySpawnSequence, EnemySpawnSequenceTranslator> {};

} // namespace Entities
