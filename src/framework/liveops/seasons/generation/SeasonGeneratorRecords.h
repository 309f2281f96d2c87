#pragma once
// A record of a season generator pairs presets with the definitions that their seasons get.

#include "framework/liveops/seasons/SeasonMap.h"
#include "framework/liveops/seasons/generation/SeasonPresets.h"

namespace Qorv {

class AIndexDefinitionResolver;

class ASeasonGeneratorRecord : public Object {
public:
    static void Describe(TypeBuilder<ASeasonGeneratorRecord>& type);

    virtual void UpdateInstances(SeasonMap& instances, const SeasonGeneratorContext& context) const = 0;
};

// Each cycle gets the definition that the resolver picks. A changed pick reaches a season only while it is upcoming.
class IndexedSeasonGeneratorRecord : public ASeasonGeneratorRecord {
public:
    static void Describe(TypeBuilder<IndexedSeasonGeneratorRecord>& type);

    void UpdateInstances(SeasonMap& instances, const SeasonGeneratorContext& context) const override;

private:
    Ref<AIndexDefinitionResolver> Resolver_;
    std::vector<Ref<IIndexedSeasonPreset>> Presets_;
};

// All seasons get the one definition.
class UniqueSeasonGeneratorRecord : public ASeasonGeneratorRecord {
public:
    static void Describe(TypeBuilder<UniqueSeasonGeneratorRecord>& type);

    void UpdateInstances(SeasonMap& instances, const SeasonGeneratorContext& context) const override;

private:
    Ref<SeasonDefinition> Definition_;
    std::vector<Ref<ISeasonPreset>> Presets_;
};

} // namespace Qorv
