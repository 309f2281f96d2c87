/*
 * Measures what saving costs with an inventory of 1,000 items: making the text, encrypting and
 * writing it, starting a background save, and loading. LoadTranslator has to run before the
 * storage is created, because the save serializer needs GlobalData and the items share one
 * definition.
 */
#include "bench/Bench.h"
#include "bench/SaveFolder.h"
#include "engine/app/Frame.h"
#include "engine/reflection/Describe.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"

namespace Qorv {
namespace {

struct BenchDefinition : SavedDefinition {};
struct BenchTranslator : ADefinitionsTranslator<BenchDefinition, BenchTranslator> {};

struct BenchItem : Object {
    static void Describe(TypeBuilder<BenchItem>& type) {
        type.Saved("Def", &BenchItem::definition);
        type.Saved("UID", &BenchItem::id);
        type.Saved("Lvl", &BenchItem::level);
        type.Saved("Prg", &BenchItem::progress);
        type.Saved("Eqpd", &BenchItem::isEquipped).OmitDefault();
    }
    Ref<BenchDefinition> definition;
    std::string id = "0c41d7aa-52e9-b6f8";
    int level = 17;
    float progress = 0.37f;
    bool isEquipped = false;
};

// The list is declared with BenchItem but filled with this type, so declared and actual type
// differ for its items.
struct BenchCard : BenchItem {};

struct BenchInventory : ASaveObjectDirty {
    static void Describe(TypeBuilder<BenchInventory>& type) { type.Saved("Items", &BenchInventory::items); }
    void WriteDefaults() override { items.clear(); }
    std::vector<Ref<BenchItem>> items;
};

REGISTER_TYPE(BenchDefinition);
REGISTER_TYPE(BenchTranslator);
REGISTER_TYPE(BenchItem);
REGISTER_TYPE_AS("BenchCard", BenchCard);
REGISTER_TYPE(BenchInventory);

void LoadTranslator() {
    Assets::Define("bench/sword", R"({"$type": "BenchDefinition", "UniqueID": "iron_sword"})");
    Assets::Define("bench/translator", R"({"$type": "BenchTranslator", "Definitions": ["bench/sword"]})");
    Assets::Define("GlobalData", R"({"$type": "GlobalData", "RegisteredOstrels": ["bench/translator"]})");
    // Loading is a task that needs frames to proceed, so the loop runs them until it is done.
    for (const Task<> load = GlobalData::Instance()->Load(); !load.IsDone();)
        RunFrame(0);
}

// The fastest of 50 attempts leaves out those that other work slowed down. The start value also
// caps the result at one second.
double MainThreadSecondsOfSaveAsync(ADataStorage& storage) {
    double fastest = 1;
    for (int attempt = 0; attempt < 50; ++attempt) {
        fastest = std::min(fastest, Bench::SecondsOf([&] { storage.SaveAsync(nullptr); }));
        // Waits outside the timed lambda, so the background work neither counts nor overlaps the
        // next attempt.
        storage.FinishAsyncWork();
    }
    return fastest;
}

BENCH(Save) {
    const Bench::SaveFolder folder;
    LoadTranslator();

    const auto storage = JsonNetDataStorageDirty<BenchInventory>::Create({.uniqueSaveID = "bench", .password = "key"});
    for (int item = 0; item < 1000; ++item)
        storage->Data()->items.emplace_back(New<BenchCard>())->definition =
            Assets::Load<BenchDefinition>("bench/sword");

    Bench::ReportTime("a save of 1,000 items as text",
                      [&] { Bench::Keep(storage->ExternalSaveData(Encryption::Disabled)); });
    Bench::ReportTime("the same, encrypted and on the disk", [&] { storage->Save(); });
    Bench::ReportSeconds("the main thread's share in the background", MainThreadSecondsOfSaveAsync(*storage));
    // Reads the file that the saves above have written, so it has to come after them.
    Bench::ReportTime("reading it back", [&] { storage->Load(LoadInto::NewObject); });
}

} // namespace
} // namespace Qorv
