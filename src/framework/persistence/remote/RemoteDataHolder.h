#pragma once
// The parser that keeps raw values for look-ups by key: its configured keys, which have a default, and by its strategy
// the others. It works in the first pass, after all other parsers, so "unconsumed" includes what they claim in the
// second.

#include "framework/persistence/remote/ADataParser.h"

namespace Qorv {

class RemoteDataHolder : public ADataParser {
public:
    enum class CacheStrategy { None, Unconsumed, All };

    struct DataEntry {
        static void Describe(TypeBuilder<DataEntry>& type);

        JsonValue Data;
        bool Export = false;
    };

    static void Describe(TypeBuilder<RemoteDataHolder>& type);

    RemoteDataHolder() { UniqueID_ = "DataHolder"; }

    bool TryGetValue(const std::string& id, JsonValue& value) const;
    OrderedMap<std::string, JsonValue> GetAllCachedValues() const;

    int Priority() const override { return std::numeric_limits<int>::max(); }
    std::vector<std::string> GetAllSupportedKeys() const override { return GetAllCachedValues().Keys(); }
    void ImportPreprocessPass(RemoteDataBundle& bundle, JsonSerializer& serializer) override;
    void Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const override;

protected:
    void PlayModeStarted() override { otherDefinitions_.clear(); }

private:
    OrderedMap<std::string, DataEntry> Definitions_;
    CacheStrategy CacheStrategy_ = CacheStrategy::Unconsumed;

    OrderedMap<std::string, JsonValue> otherDefinitions_;
};

} // namespace Qorv
