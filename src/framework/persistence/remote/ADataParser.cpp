/*
 * Runs imports and exports over all parsers in priority order. An import finishes the first pass
 * of every parser before any starts the second, and both passes share one bundle, so claims made
 * in the first still stand in the second. Parsers can reach an entry through a helper that claims
 * its key, parses the text and keeps an exception from one value away from the others.
 */
#include "framework/persistence/remote/ADataParser.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonConverter.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ADataParser);
REGISTER_TYPE(DataParserDefinitionsProvider);

namespace {

// A picture has no members to write, so it goes by its asset's ID.
class SpriteConverter : public ObjectJsonConverter {
    bool CanConvert(const Type& type) const override { return type.IsA(typeid(Sprite)); }

    // No picture becomes JSON null, and null is read back as no picture, so an empty reference
    // survives export and import.
    void WriteJson(JsonOutput& output, Object* object) override {
        object ? output.String(static_cast<Sprite*>(object)->AssetID()) : output.Null();
    }

    Ref<Object> ReadJson(JsonInput& input, const JsonValue& json) override {
        return json.IsNull() ? nullptr : Assets::Load<Sprite>(json.AsString());
    }
};

} // namespace

void ADataParser::Consume(RemoteDataBundle& bundle, const std::string& key, Reader read) {
    const std::string* text = bundle.DataEntries.Find(key);
    if (!text) return;
    // The key counts as claimed even if its text turns out to be broken. Claiming it again in the
    // second pass changes nothing, as the keys are a set.
    bundle.ConsumedKeys.insert(key);
    Read(key, *text, read);
}

void ADataParser::Read(const std::string& key, const std::string& text, Reader read) {
    // Covers the parsing and the reader alike. Nothing is rolled back: what the reader changed
    // before it threw stays changed.
    try {
        read(JsonValue::Parse(text));
    } catch (...) {
        Debug::LogException(std::make_exception_ptr(
            InvalidDataException("The remote value '" + key + "' is broken.", std::current_exception())));
    }
}

std::vector<Ref<ADataParser>> DataParserDefinitionsProvider::GetParsers() {
    std::vector<Ref<ADataParser>> parsers = Instance()->GetDefinitions();
    // Listed as A with 0, B with -1 and C with 0, they run as B, A, C.
    std::ranges::stable_sort(parsers, {}, [](const Ref<ADataParser>& parser) { return parser->Priority(); });
    return parsers;
}

std::vector<std::string> DataParserDefinitionsProvider::GetAllKeys() {
    std::vector<std::string> keys;
    // A key that several parsers support is listed once, at its first place: {a, b} and {b, c}
    // give a, b, c.
    for (const Ref<ADataParser>& parser : GetParsers())
        for (const std::string& key : parser->GetAllSupportedKeys())
            if (std::ranges::count(keys, key) == 0) keys.push_back(key);
    return keys;
}

void DataParserDefinitionsProvider::ImportDataBundle(JsonSerializer& serializer, RemoteDataBundle bundle) {
    const std::vector<Ref<ADataParser>> parsers = GetParsers();
    for (const Ref<ADataParser>& parser : parsers)
        parser->ImportPreprocessPass(bundle, serializer);
    for (const Ref<ADataParser>& parser : parsers)
        parser->ImportPopulatePass(bundle, serializer);
}

void DataParserDefinitionsProvider::PopulateDataBundle(JsonSerializer& serializer, RemoteDataBundle& bundle,
                                                       const KeySelection& keys) {
    for (const Ref<ADataParser>& parser : GetParsers())
        parser->Export(bundle, serializer, keys);
}

JsonSerializer RemoteDataUtils::CreateTempJsonSerializer() {
    JsonSerializerSettings settings = JsonNetDataStorageUtils::CreateSerializerSettings();
    settings.objectCreationHandling = ObjectCreationHandling::Replace;
    settings.unknownEnumNumberHandling = UnknownEnumNumberHandling::Error;
    settings.converters.push_back(std::make_shared<SpriteConverter>());
    return JsonSerializer(std::move(settings));
}

} // namespace Qorv
