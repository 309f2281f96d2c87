/*
 * Keeps one list for each kind of source, to which the constructors add their own address. Such an
 * object must therefore stay in place for as long as lookups are made.
 */
#include "engine/assets/AssetSources.h"

namespace Engine {
namespace {

// The list is created at its first use, so it is ready whichever static object registers first.
template <class Source> std::vector<const Source*>& Registered() {
    static std::vector<const Source*> sources;
    return sources;
}

} // namespace

AssetReader::AssetReader(std::string_view idPrefix, std::string_view ending, Read read)
    : idPrefix(idPrefix), ending(ending), read(read) {
    Registered<AssetReader>().push_back(this);
}

const AssetReader* AssetReader::For(std::string_view id, const std::filesystem::path& file) {
    // The first registered match wins.
    for (const AssetReader* reader : Registered<AssetReader>())
        if (id.starts_with(reader->idPrefix) && file.extension() == reader->ending) return reader;
    return nullptr;
}

DocumentSource::DocumentSource(ListIDs listIDs, Make make) : listIDs(listIDs), make(make) {
    Registered<DocumentSource>().push_back(this);
}

const std::vector<const DocumentSource*>& DocumentSource::All() {
    return Registered<DocumentSource>();
}

} // namespace Engine
