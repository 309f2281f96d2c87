/*
 * Keeps raw JSON in two maps, one for the configured keys and one for the others. An import
 * overwrites configured data first and then, by the cache strategy, fills the second map with keys
 * that aren't configured. Look-ups and the full listing both give the configured map precedence.
 * Only configured entries can be exported.
 */
#include "framework/persistence/remote/RemoteDataHolder.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(RemoteDataHolder::CacheStrategy, None, Unconsumed, All);
REGISTER_TYPE(RemoteDataHolder);

void RemoteDataHolder::DataEntry::Describe(TypeBuilder<DataEntry>& type) {
    type.Field("Data", &DataEntry::Data);
    type.Field("Export", &DataEntry::Export);
}

void RemoteDataHolder::Describe(TypeBuilder<RemoteDataHolder>& type) {
    type.Base<ADataParser>();
    type.Field("Definitions", &RemoteDataHolder::Definitions_);
    type.Field("CacheStrategy", &RemoteDataHolder::CacheStrategy_);
}

bool RemoteDataHolder::TryGetValue(const std::string& id, JsonValue& value) const {
    const DataEntry* configured = Definitions_.Find(id);
    const JsonValue* found = configured ? &configured->Data : otherDefinitions_.Find(id);
    // A miss also overwrites the caller's value, so nothing old is left in it.
    value = found ? *found : JsonValue();
    return found != nullptr;
}

OrderedMap<std::string, JsonValue> RemoteDataHolder::GetAllCachedValues() const {
    OrderedMap<std::string, JsonValue> values;
    // Configured entries go in first, and try_emplace never replaces, so they win here just as in
    // TryGetValue.
    for (const auto& [key, entry] : Definitions_)
        values.try_emplace(key, entry.Data);
    for (const auto& [key, value] : otherDefinitions_)
        values.try_emplace(key, value);
    return values;
}

void RemoteDataHolder::ImportPreprocessPass(RemoteDataBundle& bundle, JsonSerializer& serializer) {
    for (auto& entry : Definitions_)
        Consume(bundle, entry.first, [&](const JsonValue& value) { entry.second.Data = value; });

    // Configured keys are already imported at this point, so None stops only the caching of the
    // others.
    if (CacheStrategy_ == CacheStrategy::None) return;
    // The manager imports several bundles in turn, and insert_or_assign lets a later bundle
    // replace what an earlier one cached.
    for (const auto& entry : CacheStrategy_ == CacheStrategy::All ? bundle.DataEntries : bundle.GetUnconsumedEntries())
        if (const std::string& key = entry.first; !Definitions_.contains(key))
            Read(key, entry.second, [&](const JsonValue& value) { otherDefinitions_.insert_or_assign(key, value); });
}

void RemoteDataHolder::Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const {
    for (const auto& [key, entry] : Definitions_)
        if (entry.Export && IsSelected(keys, key)) bundle.DataEntries.Add(key, entry.Data.ToString());
}

} // namespace Qorv
