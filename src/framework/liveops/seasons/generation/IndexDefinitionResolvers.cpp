/*
 * Turns a cycle index into a season definition. Callers go through TryGetDefinition, which runs
 * the subclass's Resolve and turns a definition that fails Exists into null. The multi resolver
 * calls TryGetDefinition on its parts, so nested resolvers get the same check.
 */
#include "framework/liveops/seasons/generation/IndexDefinitionResolvers.h"

#include "framework/liveops/seasons/SeasonDefinition.h"

namespace Qorv {

REGISTER_TYPE(AIndexDefinitionResolver);
REGISTER_TYPE_AS("SequenceDefinitionResolver", SequenceDefinitionResolver);
REGISTER_TYPE_AS("SpecificDefinitionResolver", SpecificDefinitionResolver);
REGISTER_TYPE_AS("IndexMultiDefinitionResolver", IndexMultiDefinitionResolver);

void AIndexDefinitionResolver::Describe(TypeBuilder<AIndexDefinitionResolver>& type) {}

bool AIndexDefinitionResolver::TryGetDefinition(std::int64_t index, Ref<SeasonDefinition>& definition) const {
    definition = Resolve(index);
    // The output is overwritten on failure too, so a caller that reuses one variable doesn't keep
    // the previous hit.
    if (!Exists(definition)) definition = nullptr;
    return bool(definition);
}

bool AIndexDefinitionResolver::Exists(const Ref<SeasonDefinition>& definition) {
    return definition && definition->IsValid();
}

void SequenceDefinitionResolver::Describe(TypeBuilder<SequenceDefinitionResolver>& type) {
    type.Base<AIndexDefinitionResolver>();
    type.Field("Definitions", &SequenceDefinitionResolver::Definitions_).Saved("definitions");
}

Ref<SeasonDefinition> SequenceDefinitionResolver::Resolve(std::int64_t index) const {
    const std::int64_t count = std::ssize(Definitions_);
    // The remainder of a negative index is negative in C++, hence the added count: with four
    // definitions, index -1 gives -1, then 3, the last one. An empty list is caught first, as a
    // remainder by zero is undefined.
    return count == 0 ? nullptr : Definitions_[(index % count + count) % count];
}

void SpecificDefinitionResolver::Record::Describe(TypeBuilder<Record>& type) {
    type.Field("Index", &Record::Index).Saved("index");
    type.Field("Definition", &Record::Definition).Saved("def");
}

void SpecificDefinitionResolver::Describe(TypeBuilder<SpecificDefinitionResolver>& type) {
    type.Base<AIndexDefinitionResolver>();
    type.Field("Definitions", &SpecificDefinitionResolver::Definitions_).Saved("definitions");
}

Ref<SeasonDefinition> SpecificDefinitionResolver::Resolve(std::int64_t index) const {
    // Exists is tested inside the loop so that a record without a usable definition doesn't hide a
    // later one for the same index.
    for (const Record& record : Definitions_)
        if (record.Index == index && Exists(record.Definition)) return record.Definition;
    return nullptr;
}

void IndexMultiDefinitionResolver::Record::Describe(TypeBuilder<Record>& type) {
    type.Field("Resolver", &Record::Resolver).Saved("resolver");
}

void IndexMultiDefinitionResolver::Describe(TypeBuilder<IndexMultiDefinitionResolver>& type) {
    type.Base<AIndexDefinitionResolver>();
    type.Field("Resolvers", &IndexMultiDefinitionResolver::Resolvers_).Saved("resolvers");
}

Ref<SeasonDefinition> IndexMultiDefinitionResolver::Resolve(std::int64_t index) const {
    Ref<SeasonDefinition> definition;
    // List order is priority. A resolver that fails leaves definition null, so null is also the
    // result when none succeeds.
    for (const Record& record : Resolvers_)
        if (record.Resolver && record.Resolver->TryGetDefinition(index, definition)) break;
    return definition;
}

} // namespace Qorv
