/*
 * Turns the prototypes that presets propose into seasons in the map. The indexed record asks its
 * resolver for a definition for each cycle, while the unique record gives one fixed definition to
 * all. Both run on every update, so they rely on AddOrRefresh to find a season again by its
 * identifier.
 */
#include "framework/liveops/seasons/generation/SeasonGeneratorRecords.h"

#include "framework/liveops/seasons/SeasonDefinition.h"
#include "framework/liveops/seasons/generation/IndexDefinitionResolvers.h"

namespace Qorv {

REGISTER_TYPE(ASeasonGeneratorRecord);
REGISTER_TYPE_AS("IndexedSeasonGeneratorRecord", IndexedSeasonGeneratorRecord);
REGISTER_TYPE_AS("UniqueSeasonGeneratorRecord", UniqueSeasonGeneratorRecord);

void ASeasonGeneratorRecord::Describe(TypeBuilder<ASeasonGeneratorRecord>& type) {}

void IndexedSeasonGeneratorRecord::Describe(TypeBuilder<IndexedSeasonGeneratorRecord>& type) {
    type.Base<ASeasonGeneratorRecord>();
    type.Field("Resolver", &IndexedSeasonGeneratorRecord::Resolver_).Saved("resolver");
    type.Field("Presets", &IndexedSeasonGeneratorRecord::Presets_).Saved("presets");
}

void IndexedSeasonGeneratorRecord::UpdateInstances(SeasonMap& instances, const SeasonGeneratorContext& context) const {
    if (!Resolver_) return;
    for (const SeasonPrototype& prototype : GenerateAllPrototypes(Presets_, context)) {
        const auto id = prototype.ID.As<IndexedSeasonIdentifier>();
        Ref<SeasonDefinition> definition;
        // A prototype without a cycle index, or a cycle without a definition, is passed over
        // before the map is touched.
        if (!id || !Resolver_->TryGetDefinition(id->Index(), definition)) continue;
        SeasonInstance& season = instances.AddOrRefresh(prototype, definition);
        // The season may date from an earlier update, when the resolver gave another definition.
        // Only an upcoming one is switched, so a season that has started keeps its own.
        if (season.CurrentState() == SeasonState::Upcoming) season.TryUpdateDefinition(definition);
    }
}

void UniqueSeasonGeneratorRecord::Describe(TypeBuilder<UniqueSeasonGeneratorRecord>& type) {
    type.Base<ASeasonGeneratorRecord>();
    type.Field("Definition", &UniqueSeasonGeneratorRecord::Definition_).Saved("definition");
    type.Field("Presets", &UniqueSeasonGeneratorRecord::Presets_).Saved("presets");
}

void UniqueSeasonGeneratorRecord::UpdateInstances(SeasonMap& instances, const SeasonGeneratorContext& context) const {
    // No index is needed here, so presets with plain identifiers work too.
    for (const SeasonPrototype& prototype : GenerateAllPrototypes(Presets_, context))
        instances.AddOrRefresh(prototype, Definition_);
}

} // namespace Qorv
