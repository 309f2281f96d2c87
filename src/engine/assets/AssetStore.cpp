/*
 * Turns an ID into one shared object and carries it through its life. Load answers from the map of
 * loaded objects or reads the ID inside a Batch, where an AssetReader, the class named in the
 * document or the TreeReader makes the object. Adopted assets queue up until the outermost Batch
 * ends, which runs their OnCreate and OnEnable. Destroy runs the closing hooks, and Check sends
 * the catalog's IDs through the same reading with waking switched off.
 */
#include "engine/assets/AssetStore.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/assets/AssetSources.h"
#include "engine/assets/FieldReader.h"
#include "engine/assets/ICheckedAsset.h"
#include "engine/assets/RequiredFields.h"
#include "engine/assets/TreeReader.h"
#include "engine/base/Exceptions.h"
#include "engine/base/Finally.h"
#include "engine/base/Format.h"
#include "engine/base/Logger.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

#include <map>

namespace Engine {
namespace {

// Counts the asset itself: sixteen documents pass if the last has no "$base". A circle never runs
// out of bases and so ends at this limit too.
constexpr std::size_t LongestInheritance = 16;

std::map<std::string, Ref<Object>, std::less<>> loadedByID;
// Weak, so that this list keeps nothing alive, and in order of adoption.
std::vector<WeakRef<DataAsset>> liveAssets;
// Strong, so that an asset lives at least until its first hooks have run.
std::vector<Ref<DataAsset>> waitingToWake;
int batchDepth = 0;
bool isChecking = false;

// The asset's own ID last, the one that names the class first.
std::vector<std::string> InheritanceOf(const std::string& id) {
    // If C is based on B and B on A, this grows from C to B, C and then to A, B, C.
    std::vector<std::string> ids{id};
    while (const JsonValue* base = AssetCatalog::Document(ids.front()).Find("$base")) {
        if (ids.size() == LongestInheritance) throw InvalidDataException("It is its own \"$base\".");
        ids.insert(ids.begin(), base->AsString());
    }
    return ids;
}

bool IsScene(const std::string& id) {
    // The reader is asked first, since a file that has one need not be JSON.
    return !AssetReader::For(id, AssetCatalog::FileOf(id)) && AssetCatalog::Document(id).Find("objects") &&
           !AssetCatalog::Document(id).Find("$type");
}

void CheckOne(const std::string& id) {
    // Load refuses scenes, so they are read directly and their roots destroyed at once.
    if (!IsScene(id)) return static_cast<void>(AssetStore::Load(id));
    for (const Ref<SceneObject>& root : TreeReader::ReadScene(id))
        DestroyNow(root);
}

} // namespace

REGISTER_TYPE(DataAsset);

void Destroy(const Ref<DataAsset>& asset) {
    if (asset) AssetStore::Destroy(*asset);
}

Ref<Object> AssetStore::Load(std::string_view id) {
    // In a circle, where A refers to B and B to A, the inner request for A ends here with an
    // object whose fields are not all filled yet.
    if (IsLoaded(id)) return loadedByID.find(id)->second;
    Ref<Object> loaded;
    Batch([&] { loaded = Read(std::string(id)); });
    return loaded;
}

bool AssetStore::IsLoaded(std::string_view id) {
    const auto found = loadedByID.find(id);
    // Destroy leaves the entry in the map, so the Ref is tested too; if it is empty, the next Load
    // reads the ID again.
    return found != loadedByID.end() && found->second;
}

void AssetStore::Batch(FunctionRef<void()> work) {
    ++batchDepth;
    // Runs even if the work throws, so the depth stays right and what was adopted before the
    // failure still wakes.
    const Finally end([] {
        if (--batchDepth == 0) WakeBatch();
    });
    work();
}

Ref<Object> AssetStore::Read(const std::string& id) {
    const std::filesystem::path file = AssetCatalog::FileOf(id);
    if (const AssetReader* reader = AssetReader::For(id, file)) {
        const Ref<DataAsset> asset = reader->read(id, file);
        // Nothing is entered for such a file, so each Load asks the reader again.
        if (!asset) return nullptr;
        Enter(id, asset);
        Adopt(asset);
        return asset;
    }
    const JsonValue& document = AssetCatalog::Document(id);
    if (document.Find("$type") || document.Find("$base")) return ReadDataAsset(id);
    if (IsScene(id)) throw InvalidDataException(Format("\"{0}\" is a scene: refer to it by an AssetReference.", id));
    return TreeReader::ReadTemplate(id, [&](SceneObject& root) { loadedByID[id] = &root; });
}

Ref<DataAsset> AssetStore::ReadDataAsset(const std::string& id) {
    const std::vector<std::string> ids = InheritanceOf(id);
    const Type& type = FieldReader::ClassNamedIn(AssetCatalog::Document(ids.front()), TypeOf<DataAsset>());
    const Ref<DataAsset> asset = Share(static_cast<DataAsset*>(type.Create()));
    Enter(id, asset);
    // The asset's own document is read last, so its values replace those of its bases.
    for (const std::string& layer : ids)
        FieldReader().ReadFields(type, AddressOf(*asset), AssetCatalog::Document(layer), Location(layer));
    // Comes before the check of required fields, so the hook can still fill one.
    Location(id).Try([&] { type.RunHook(TypeHook::AfterLoad, AddressOf(*asset)); });
    RequiredFields::Check(*asset, id);
    // Adopted last: what was loaded while the fields were read is already in the queue and wakes
    // first.
    Adopt(asset);
    return asset;
}

void AssetStore::Enter(const std::string& id, const Ref<DataAsset>& asset) {
    asset->assetID_ = id;
    // "ui/star" is named "star". Without a slash, npos + 1 wraps to 0 and the whole ID is the
    // name.
    asset->name_ = id.substr(id.rfind('/') + 1);
    loadedByID[id] = asset;
}

void AssetStore::Adopt(const Ref<DataAsset>& asset) {
    // Making room is the moment to forget those that are gone.
    if (liveAssets.size() == liveAssets.capacity()) std::erase_if(liveAssets, [](const auto& other) { return !other; });
    liveAssets.emplace_back(asset);
    // Outside any load this Batch is the outermost, so the asset wakes before Adopt returns.
    Batch([&] { waitingToWake.push_back(asset); });
}

void AssetStore::WakeBatch() {
    // The queue is emptied first, because the depth is zero by now: a hook that loads something
    // starts a WakeBatch of its own.
    const std::vector<Ref<DataAsset>> batch = std::exchange(waitingToWake, {});
    // The assets stay marked as not awake, so Destroy will skip their closing hooks as well.
    if (isChecking) return;
    for (const Ref<DataAsset>& asset : batch) {
        if (!asset) continue;
        asset->isAwake_ = true;
        Logger::Guard([&] { asset->OnCreate(); }, asset.Get());
    }
    // A second pass, so that OnEnable finds the whole batch created. Each Ref is tested again,
    // since a hook may have destroyed its asset.
    for (const Ref<DataAsset>& asset : batch)
        if (asset) Logger::Guard([&] { asset->OnEnable(); }, asset.Get());
}

std::vector<Ref<DataAsset>> AssetStore::LiveAssets() {
    std::vector<Ref<DataAsset>> assets;
    for (const WeakRef<DataAsset>& asset : liveAssets)
        if (asset) assets.push_back(asset.Lock());
    return assets;
}

void AssetStore::Destroy(DataAsset& asset) {
    // The mark is cleared before the hooks, so a Destroy called from one of them doesn't run them
    // twice.
    if (std::exchange(asset.isAwake_, false)) {
        Logger::Guard([&] { asset.OnDisable(); }, &asset);
        Logger::Guard([&] { asset.OnDestroy(); }, &asset);
    }
    Graveyard::Bury(asset);
}

void AssetStore::ReleaseUnreferenced() {
    // Collected first, since removing entries would break the loop over the map. A count of 1 is
    // the map's own Ref.
    std::vector<std::string> unwanted;
    for (const auto& [id, object] : loadedByID)
        if (object && object->GetLife().references == 1 && AssetReader::For(id, AssetCatalog::FileOf(id)))
            unwanted.push_back(id);
    for (const std::string& id : unwanted)
        Engine::Destroy(loadedByID.extract(id).mapped().As<DataAsset>());
}

void AssetStore::UnloadAll() {
    // Last in, first out: what an asset depends on is still there in its last hooks.
    for (auto assets = LiveAssets(); !assets.empty(); assets = LiveAssets())
        for (auto asset = assets.rbegin(); asset != assets.rend(); ++asset)
            Engine::Destroy(*asset);
    // Roots of templates are not among the live assets and go here. The map is emptied first, so
    // no lookup can find a root on its way out.
    for (const auto& [id, loaded] : std::exchange(loadedByID, {}))
        DestroyNow(loaded.As<SceneObject>());
    liveAssets.clear();
}

int AssetStore::Check() {
    int mistakes = 0;
    // Counts through the log, so it includes mistakes after which a load went on.
    const LogSubscription counter([&](const LogEntry& entry) { mistakes += entry.IsFailure(); });
    isChecking = true;
    for (const std::string& id : AssetCatalog::IDsStartingWith(""))
        Location(id).Try([&] { CheckOne(id); });
    for (const Ref<DataAsset>& asset : LiveAssets()) {
        const Location file(asset->AssetID());
        if (const auto checked = asset.As<ICheckedAsset>()) file.Try([&] { checked->Check(file); });
    }
    // Also unloads whatever was loaded before the check began.
    UnloadAll();
    isChecking = false;
    return mistakes;
}

bool AssetStore::IsChecking() {
    return isChecking;
}

} // namespace Engine
