#pragma once
// A data parser is an asset that claims some keys of a remote bundle and carries their values into the game's assets.
// An import has two passes over all parsers, so that definitions which the first creates can refer to each other when
// the second fills them. Every file in assets/remote/parsers/ takes part.

#include "engine/base/FunctionRef.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/data/definitions/AUniqueDefinition.h"
#include "framework/persistence/remote/RemoteDataBundle.h"

namespace Qorv {

// The keys to export; none means all.
using KeySelection = std::optional<std::set<std::string>>;

class ADataParser : public AUniqueDefinition {
public:
    // Lower values run first.
    virtual int Priority() const { return 0; }
    virtual std::vector<std::string> GetAllSupportedKeys() const = 0;

    virtual void ImportPreprocessPass(RemoteDataBundle& bundle, JsonSerializer& serializer) {}
    virtual void ImportPopulatePass(RemoteDataBundle& bundle, JsonSerializer& serializer) {}
    // Throws for a key that the bundle has already.
    virtual void Export(RemoteDataBundle& bundle, JsonSerializer& serializer, const KeySelection& keys) const = 0;

protected:
    using Reader = FunctionRef<void(const JsonValue&)>;

    // Claims the key and reads its value, if the bundle has it.
    static void Consume(RemoteDataBundle& bundle, const std::string& key, Reader read);
    // Remote texts are outside input: what goes wrong with one is logged under its key, and the import goes on.
    static void Read(const std::string& key, const std::string& text, Reader read);
    static bool IsSelected(const KeySelection& keys, const std::string& key) { return !keys || keys->contains(key); }
};

class DataParserDefinitionsProvider : public ADefinitionsProvider<ADataParser, DataParserDefinitionsProvider> {
public:
    // By priority, and otherwise as listed.
    static std::vector<Ref<ADataParser>> GetParsers();
    static std::vector<std::string> GetAllKeys();

    static void ImportDataBundle(JsonSerializer& serializer, RemoteDataBundle bundle);
    // The opposite: the assets' present values, in the form that an import takes.
    static void PopulateDataBundle(JsonSerializer& serializer, RemoteDataBundle& bundle, const KeySelection& keys = {});
};

namespace RemoteDataUtils {

// Like the save serializer, but it replaces lists and nested objects instead of adding to them, knows pictures, and
// refuses numbers that an enumeration doesn't know: no code is ready for them.
JsonSerializer CreateTempJsonSerializer();

} // namespace RemoteDataUtils
} // namespace Qorv
