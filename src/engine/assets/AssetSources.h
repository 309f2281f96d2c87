#pragma once
// How a module teaches the asset store a kind of file, or gives it documents that have no file. Both register as static
// objects beside the class that they make:
//
//   const AssetReader pictures{"", ".svg", &ReadSprite};

#include "engine/assets/DataAsset.h"

#include <filesystem>
#include <string_view>
#include <vector>

namespace Engine {

class JsonValue;

struct AssetReader {
    // Makes the asset with New, or throws.
    using Read = Ref<DataAsset> (*)(const std::string& id, const std::filesystem::path& file);
    // For a JSON file that is no asset by itself, and is only looked into through Assets::Document.
    static Ref<DataAsset> ReadNothing(const std::string&, const std::filesystem::path&) { return nullptr; }

    AssetReader(std::string_view idPrefix, std::string_view ending, Read read);
    static const AssetReader* For(std::string_view id, const std::filesystem::path& file);

    std::string_view idPrefix;
    std::string_view ending;
    Read read;
};

// Documents that are made from other data, as the templates of figures are from their rig.
struct DocumentSource {
    using ListIDs = std::vector<std::string> (*)();
    using Make = JsonValue (*)(const std::string& id);

    DocumentSource(ListIDs listIDs, Make make);
    static const std::vector<const DocumentSource*>& All();

    ListIDs listIDs;
    Make make;
};

} // namespace Engine
