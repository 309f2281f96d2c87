/*
 * Times the writing and the reading of a list of 1,000 items, each holding a definition that a
 * converter turns into a text. The text for the read is made once beforehand, so its cost stays
 * out of both times.
 */
#include "bench/Bench.h"
#include "engine/serialization/JsonConverter.h"

namespace Engine {
namespace {

struct BenchDefinition : Object {};

struct BenchItem : Object {
    static void Describe(TypeBuilder<BenchItem>& type) {
        type.Saved("Def", &BenchItem::definition);
        type.Saved("UID", &BenchItem::id);
        type.Saved("Lvl", &BenchItem::level);
        type.Saved("Prg", &BenchItem::progress);
        // The items keep the default false, so "Eqpd" is missing from the measured text.
        type.Saved("Eqpd", &BenchItem::isEquipped).OmitDefault();
    }
    Ref<BenchDefinition> definition = New<BenchDefinition>();
    std::string id = "5b17c2e0-9a44-f1d3";
    int level = 17;
    float progress = 0.37f;
    bool isEquipped = false;
};

// Differs from the list's declared class, so under the default Auto each item carries a "$type"
// that the read must resolve.
struct BenchCard : BenchItem {};

REGISTER_TYPE(BenchDefinition);
REGISTER_TYPE(BenchItem);
REGISTER_TYPE_AS("BenchCard", BenchCard);

struct DefinitionAsID : ObjectJsonConverter {
    bool CanConvert(const Type& type) const override { return type.IsA(typeid(BenchDefinition)); }
    void WriteJson(JsonOutput& output, Object*) override { output.String("iron_sword"); }
    // Ignores the JSON, so no lookup by ID is timed.
    Ref<Object> ReadJson(JsonInput&, const JsonValue&) override { return New<BenchDefinition>(); }
};

BENCH(Save) {
    JsonSerializer serializer({.converters = {std::make_shared<DefinitionAsID>()}});
    std::vector<Ref<BenchItem>> items(1000);
    for (auto& item : items)
        item = New<BenchCard>();
    const std::string text = serializer.Serialize(items);
    Bench::ReportTime("write a save of 1,000 items", [&] { Bench::Keep(serializer.Serialize(items)); });
    Bench::ReportTime("read a save of 1,000 items",
                      [&] { Bench::Keep(serializer.Deserialize<decltype(items)>(text)); });
}

} // namespace
} // namespace Engine
