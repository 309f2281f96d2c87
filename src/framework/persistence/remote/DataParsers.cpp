/*
 * Carries remote values into assets, and the assets' values back out as JSON texts. The three
 * kinds differ in what a key leads to: a single asset, a definitions provider, or a collection
 * that a subclass looks after. Imports go through Consume, so a key that the bundle lacks leaves
 * its assets as they are. Exports write one entry for each selected key.
 */
#include "framework/persistence/remote/DataParsers.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(UniversalDataParser);
REGISTER_TYPE(UniversalTranslatorDataParser);
REGISTER_TYPE(ACollectionParser);

void UniversalDataParser::Describe(TypeBuilder<UniversalDataParser>& type) {
    type.Base<ADataParser>();
    type.Field("Definitions", &UniversalDataParser::Definitions_);
}

void UniversalDataParser::ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) {
    // Each asset is read in a Consume of its own, so a broken text under one key doesn't stop the
    // next.
    for (const auto& entry : Definitions_)
        Consume(bundle, entry.first,
                [&](const JsonValue& json) { JsonAssetUtils::PopulateAsset(serializer, json, entry.second); });
}

void UniversalDataParser::Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const {
    for (const auto& [key, asset] : Definitions_)
        if (IsSelected(keys, key))
            bundle.DataEntries.Add(key, JsonAssetUtils::SerializeAsset(serializer, asset, nullptr).ToString());
}

void UniversalTranslatorDataParser::DataEntryAsset::Describe(TypeBuilder<DataEntryAsset>& type) {
    type.Field("Provider", &DataEntryAsset::Provider);
    type.Field("CreateMissing", &DataEntryAsset::CreateMissing);
}

void UniversalTranslatorDataParser::Describe(TypeBuilder<UniversalTranslatorDataParser>& type) {
    type.Base<ADataParser>();
    type.Field("Definitions", &UniversalTranslatorDataParser::Definitions_);
}

// Only creates definitions, which must exist before any parser fills in values that may refer to
// them. The same text is read again in the populate pass.
void UniversalTranslatorDataParser::ImportPreprocessPass(RemoteDataBundle& bundle, JsonSerializer& serializer) {
    for (const auto& [key, entry] : Definitions_) {
        const auto& provider = entry.Provider;
        if (entry.CreateMissing)
            Consume(bundle, key,
                    [&](const JsonValue& items) { provider->CreateMissingDefinitions(items, serializer); });
    }
}

void UniversalTranslatorDataParser::ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) {
    // An entry without a provider is passed over and doesn't claim its key in this pass.
    for (const auto& [key, entry] : Definitions_)
        if (const auto& provider = entry.Provider)
            Consume(bundle, key, [&](const JsonValue& items) { provider->PopulateDefinitions(items, serializer); });
}

void UniversalTranslatorDataParser::Export(RemoteDataBundle& bundle, JsonSerializer& serializer,
                                           const KeySelection& keys) const {
    for (const auto& [key, entry] : Definitions_)
        if (entry.Provider && IsSelected(keys, key))
            bundle.DataEntries.Add(key, entry.Provider->ExportDefinitions(serializer).ToString());
}

void ACollectionParser::Describe(TypeBuilder<ACollectionParser>& type) {
    type.Base<ADataParser>();
    type.Field("DataEntryKey", &ACollectionParser::DataEntryKey_);
    // The ID is made from the key, so it has to wait until the fields are loaded: the key "shop"
    // gives "shopDataParser".
    type.AfterLoad<&ACollectionParser::TakeIDFromKey>();
}

void ACollectionParser::ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) {
    // The subclass looks up each member's key. A subclass that creates missing definitions does so
    // in the first pass, so that they can be found here.
    Consume(bundle, DataEntryKey_, [&](const JsonValue& items) {
        JsonAssetUtils::PopulateAssets(serializer, items, [&](const std::string& key) { return FindDefinition(key); });
    });
}

void ACollectionParser::Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const {
    if (!IsSelected(keys, DataEntryKey_)) return;
    // The reverse of the lookup on import: the subclass names the key that a definition is written
    // under.
    const auto keyOf = [&](const Ref<DataAsset>& definition) { return FindDefinitionKey(definition); };
    const JsonValue items = JsonAssetUtils::SerializeAssets(serializer, GetDefinitions(), keyOf, &GetDefinitionType());
    bundle.DataEntries.Add(DataEntryKey_, items.ToString());
}

} // namespace Qorv
