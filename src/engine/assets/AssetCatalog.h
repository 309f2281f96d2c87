#pragma once
// Knows which IDs there are and where each comes from: a file, a document source, or a text that a test defined.
// Since an ID is only ever looked up here, none can lead to a file outside the assets folder.

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class JsonValue;

namespace AssetCatalog {

bool Contains(std::string_view id);
// In name order.
std::vector<std::string> IDsStartingWith(std::string_view prefix);
// Empty for a document that has no file.
std::filesystem::path FileOf(std::string_view id);
// Parsed once. Throws if it is missing or broken.
const JsonValue& Document(std::string_view id);
// Parses all files now, so that no frame has to.
void ReadAhead();

void Define(std::string id, JsonValue document);
void ForgetDefined();

} // namespace AssetCatalog
} // namespace Engine
