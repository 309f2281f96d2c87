/*
 * Passes each update on to the generator's records, which add or refresh the seasons in the map.
 * The generator itself only bundles the current time with its own lookahead into the context that
 * the records share.
 */
#include "framework/liveops/seasons/generation/SeasonGenerator.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/seasons/generation/SeasonGeneratorRecords.h"

namespace Qorv {

REGISTER_TYPE(ASeasonGenerator);
REGISTER_TYPE_AS("SeasonGenerator", SeasonGenerator);
REGISTER_TYPE(SeasonGeneratorProvider);

void ASeasonGenerator::Describe(TypeBuilder<ASeasonGenerator>& type) {
    type.Base<AUniqueDefinition>();
    type.Implements<ISeasonUpdater>();
}

void SeasonGenerator::Describe(TypeBuilder<SeasonGenerator>& type) {
    type.Base<ASeasonGenerator>();
    type.Field("AheadGeneration", &SeasonGenerator::AheadGeneration_).Saved("aheadGeneration");
    type.Field("Records", &SeasonGenerator::Records_).Saved("records").Replace();
}

void SeasonGenerator::UpdateInstances(SeasonMap& instances, DateTime currentTime) {
    // Records run in list order on the same map, and null entries are skipped.
    for (const Ref<ASeasonGeneratorRecord>& record : Records_)
        if (record) record->UpdateInstances(instances, {currentTime, AheadGeneration_});
}

} // namespace Qorv
