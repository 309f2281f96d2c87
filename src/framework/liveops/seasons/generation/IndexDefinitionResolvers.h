#pragma once
// Resolvers pick the definition for a cycle of a repeating season. A definition that the game doesn't have counts as
// none, since a season that was given it would be invalid for good.

#include "engine/Engine.h"

namespace Qorv {

class SeasonDefinition;

class AIndexDefinitionResolver : public Object {
public:
    static void Describe(TypeBuilder<AIndexDefinitionResolver>& type);

    bool TryGetDefinition(std::int64_t index, Ref<SeasonDefinition>& definition) const;

protected:
    virtual Ref<SeasonDefinition> Resolve(std::int64_t index) const = 0;
    static bool Exists(const Ref<SeasonDefinition>& definition);
};

// Takes its definitions in turn.
class SequenceDefinitionResolver : public AIndexDefinitionResolver {
public:
    static void Describe(TypeBuilder<SequenceDefinitionResolver>& type);

private:
    Ref<SeasonDefinition> Resolve(std::int64_t index) const override;

    std::vector<Ref<SeasonDefinition>> Definitions_;
};

// Has definitions for single cycles.
class SpecificDefinitionResolver : public AIndexDefinitionResolver {
public:
    struct Record {
        static void Describe(TypeBuilder<Record>& type);

        int Index = 0;
        Ref<SeasonDefinition> Definition;
    };

    static void Describe(TypeBuilder<SpecificDefinitionResolver>& type);

private:
    Ref<SeasonDefinition> Resolve(std::int64_t index) const override;

    std::vector<Record> Definitions_;
};

// Asks several, until one has a definition.
class IndexMultiDefinitionResolver : public AIndexDefinitionResolver {
public:
    struct Record {
        static void Describe(TypeBuilder<Record>& type);

        Ref<AIndexDefinitionResolver> Resolver;
    };

    static void Describe(TypeBuilder<IndexMultiDefinitionResolver>& type);

private:
    Ref<SeasonDefinition> Resolve(std::int64_t index) const override;

    std::vector<Record> Resolvers_;
};

} // namespace Qorv
