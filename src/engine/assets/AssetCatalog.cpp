/*
 * Keeps two maps from ID to entry: definitions held in memory, and lasting entries filled once, on
 * first use, from the assets folder and then from the document sources. Lookups try the
 * definitions first, so a defined document hides a file with the same ID. A document is parsed or
 * made at its first request and then stays in its entry, which later requests share.
 */
#include "engine/assets/AssetCatalog.h"

#include "engine/assets/AssetSources.h"
#include "engine/base/Format.h"
#include "engine/base/Logger.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/json/JsonValue.h"

#include <map>
#include <optional>
#include <set>

namespace Engine {
namespace {

// A file's entry has a path, a generated one has a source, and a defined one has just its
// document.
struct Entry {
    std::filesystem::path file;
    const DocumentSource* source = nullptr;
    std::optional<JsonValue> document;
};

using Entries = std::map<std::string, Entry, std::less<>>;

Entries definedEntries;

void AddFiles(Entries& entries) {
    const std::filesystem::path& folder = Folders::Assets();
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (!file.is_regular_file()) continue;
        // The ID is the path below the folder without its last ending: "ui/star.svg" becomes
        // "ui/star", and so would "ui/star.json". Of two such files the first one met stays.
        const std::string id = file.path().lexically_relative(folder).replace_extension().generic_string();
        if (file.path().extension() != ".json" && !AssetReader::For(id, file.path())) continue;
        if (!entries.try_emplace(id, Entry{file.path()}).second)
            Logger::Error(Format("{0}: two files have this ID.", id));
    }
}

void AddGenerated(Entries& entries, const DocumentSource& source) {
    // Files are added before this, so a file wins over a generated document with its ID, without a
    // message.
    for (const std::string& id : source.listIDs())
        entries.try_emplace(id, Entry{{}, &source});
}

Entries& LastingEntries() {
    static Entries entries;
    // Set first, because the sources read files in order to list their IDs.
    static bool isFilled = false;
    // A source that asks the catalog for something while it lists its IDs comes back in here and
    // gets the map as filled so far, instead of starting over.
    if (std::exchange(isFilled, true)) return entries;
    Logger::Guard([] { AddFiles(entries); });
    for (const DocumentSource* source : DocumentSource::All())
        Logger::Guard([&] { AddGenerated(entries, *source); });
    return entries;
}

Entry* Find(std::string_view id) {
    for (Entries* entries : {&definedEntries, &LastingEntries()})
        if (const auto found = entries->find(id); found != entries->end()) return &found->second;
    return nullptr;
}

} // namespace

bool AssetCatalog::Contains(std::string_view id) {
    return Find(id) != nullptr;
}

std::vector<std::string> AssetCatalog::IDsStartingWith(std::string_view prefix) {
    // The set drops the second copy of an ID that is in both maps. Within a map, IDs with the same
    // prefix are neighbours, so the walk stops at the first that lacks it.
    std::set<std::string> ids;
    for (const Entries* entries : {&definedEntries, &LastingEntries()})
        for (auto entry = entries->lower_bound(prefix); entry != entries->end() && entry->first.starts_with(prefix);
             ++entry)
            ids.insert(entry->first);
    return {ids.begin(), ids.end()};
}

std::filesystem::path AssetCatalog::FileOf(std::string_view id) {
    const Entry* entry = Find(id);
    return entry ? entry->file : std::filesystem::path();
}

const JsonValue& AssetCatalog::Document(std::string_view id) {
    Entry* entry = Find(id);
    if (!entry) throw FileNotFoundException(Format("There is no asset \"{0}\".", id));
    // If reading or making throws, the document stays unset and the next call tries again. The
    // returned reference to a lasting entry stays good, since map nodes don't move and these are
    // not erased; one to a defined entry ends with ForgetDefined.
    if (!entry->document)
        entry->document =
            entry->source ? entry->source->make(std::string(id)) : JsonValue::Parse(Files::ReadText(entry->file));
    return *entry->document;
}

void AssetCatalog::ReadAhead() {
    for (const auto& [id, entry] : LastingEntries()) {
        try {
            // Generated entries have an empty path and are skipped.
            if (entry.file.extension() == ".json") Document(id);
        } catch (const std::exception&) {
            // Whoever needs the file meets the mistake again, and reports it.
        }
    }
}

void AssetCatalog::Define(std::string id, JsonValue document) {
    // Replaces an earlier definition of the ID. An asset that is already loaded keeps what it
    // read.
    definedEntries[std::move(id)].document = std::move(document);
}

void AssetCatalog::ForgetDefined() {
    definedEntries.clear();
}

} // namespace Engine
