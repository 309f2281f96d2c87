/*
 * Maps the waves to reflection and to saved data, where each field goes by a key of its own.
 */
#include "game/battle/world/EnemySpawnSequence.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(EnemySpawnSequence);
REGISTER_TYPE(EnemySpawnSequenceTranslator);

void SequenceEntry::Describe(TypeBuilder<SequenceEntry>& type) {
    type.Field("Delay", &SequenceEntry::Delay).Saved("delay");
    // The member is Type, but both of its outside names say unit type. Renaming the member is
    // harmless to saved data; changing the key is not.
    type.Field("UnitType", &SequenceEntry::Type).Saved("unitType");
    type.Field("Count", &SequenceEntry::Count).Saved("count");
    type.Field("PerUnitDelay", &SequenceEntry::PerUnitDelay).Saved("perUnitDelay");
}

void EnemySpawnSequence::Describe(TypeBuilder<EnemySpawnSequence>& type) {
    type.Base<SavedDefinition>();
    type.Field("SequenceEntries", &EnemySpawnSequence::SequenceEntries_).Saved("sequenceEntries").Replace();
}

} // namespace Entities
