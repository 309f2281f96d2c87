/*
 * Marks a provider as fetching when its loading starts, and rewrites a bundle's entries for
 * testing.
 */
#include "framework/persistence/remote/ARemoteDataProvider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARemoteDataProvider);

Task<> ARemoteDataProvider::LoadRoutine() {
    fetchState_ = FetchState::Fetching;
    return {};
}

void ARemoteDataProvider::ApplyDebugOverrides(Qorv::RemoteDataBundle& bundle) {
    auto& entries = bundle.DataEntries;
    if (const std::string* text = entries.Find("debug_overrides")) {
        const JsonValue overrides = JsonValue::Parse(*text);
        for (const auto& [key, value] : overrides.Members())
            entries[key] = value.ToString();
    }
    // Runs after the overrides are merged, so an override PRICE_TEST reaches PRICE too: 10
    // characters less the suffix's 5 leave the first 5.
    constexpr std::string_view Suffix = "_TEST";
    for (const std::string& key : entries.Keys())
        if (key.ends_with(Suffix)) entries[key.substr(0, key.size() - Suffix.size())] = entries[key];
}

} // namespace Qorv
