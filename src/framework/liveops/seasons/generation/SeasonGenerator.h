#pragma once
// A generator schedules seasons apart from their definitions, so that one run of cycles can go through several themes.

#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/seasons/SeasonMap.h"

namespace Qorv {

class ASeasonGeneratorRecord;

class ASeasonGenerator : public AUniqueDefinition, public virtual ISeasonUpdater {
public:
    static void Describe(TypeBuilder<ASeasonGenerator>& type);
};

class SeasonGenerator : public ASeasonGenerator {
public:
    static void Describe(TypeBuilder<SeasonGenerator>& type);

    void UpdateInstances(SeasonMap& instances, DateTime currentTime) override;

private:
    UTimeSpan AheadGeneration_; // On top of the four days that every preset looks ahead.
    std::vector<Ref<ASeasonGeneratorRecord>> Records_;
};

class SeasonGeneratorProvider : public ADefinitionsProvider<ASeasonGenerator, SeasonGeneratorProvider> {};

} // namespace Qorv
