#pragma once
// Remote data as it travels: keys, each with a JSON text. Providers make bundles and the data parsers import them.

#include "engine/Engine.h"
#include "engine/base/OrderedMap.h"
#include "engine/json/JsonValue.h"

#include <set>

namespace Qorv {

struct RemoteDataBundle {
    using Entries = OrderedMap<std::string, std::string>;

    // For files that people write: a member that is a string is the entry's text, any other stands for its own JSON.
    static RemoteDataBundle FromJson(const JsonValue& object);

    Entries GetUnconsumedEntries() const;

    Entries DataEntries;
    // Those that a parser has claimed during the import.
    std::set<std::string> ConsumedKeys = {};
};

// Authored values that win over every provider's: {"DataEntries": {"key": value}}.
class RemoteDataLocalOverrides : public DataAsset {
public:
    static void Describe(TypeBuilder<RemoteDataLocalOverrides>& type);

    // Throws for a key that is empty or stands twice.
    RemoteDataBundle GetDataBundle() const { return RemoteDataBundle::FromJson(DataEntries_); }

private:
    JsonValue DataEntries_ = JsonValue::Object();
};

} // namespace Qorv
