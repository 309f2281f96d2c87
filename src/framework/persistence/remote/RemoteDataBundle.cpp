/*
 * Builds a bundle from a JSON object, and picks out the entries that no parser has claimed.
 */
#include "framework/persistence/remote/RemoteDataBundle.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RemoteDataLocalOverrides);

RemoteDataBundle RemoteDataBundle::FromJson(const JsonValue& object) {
    RemoteDataBundle bundle;
    for (const auto& [key, value] : object.Members()) {
        if (key.empty() || bundle.DataEntries.contains(key))
            throw ArgumentException("The remote key '" + key + "' is empty or stands twice.");
        // The string "[1]" gives the text [1] without its quotes, so a later parse sees a list and
        // not a string.
        bundle.DataEntries[key] = value.IsString() ? value.AsString() : value.ToString();
    }
    return bundle;
}

RemoteDataBundle::Entries RemoteDataBundle::GetUnconsumedEntries() const {
    // Erasing from a copy leaves the claimed entries in the bundle itself.
    Entries entries = DataEntries;
    for (const std::string& key : ConsumedKeys)
        entries.erase(key);
    return entries;
}

void RemoteDataLocalOverrides::Describe(TypeBuilder<RemoteDataLocalOverrides>& type) {
    type.Base<DataAsset>();
    type.Field("DataEntries", &RemoteDataLocalOverrides::DataEntries_);
}

} // namespace Qorv
