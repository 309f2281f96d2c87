/*
 * Works out folders from environment variables and the names of the company and the product.
 * DirectoriesOn only computes paths; the three functions for a single folder pick theirs for the
 * running platform and create it on each call. Nothing is cached, so a change of the company
 * switch shows in the next call.
 */
#include "framework/utils/files/StandardPaths.h"

#include "engine/device/Folders.h"

#include <algorithm>
#include <atomic>

namespace Qorv::StandardPaths {
namespace {

using namespace Engine;
using Path = std::filesystem::path;

std::atomic<bool> includeCompanyName = false;

Path Created(Path folder) {
    std::filesystem::create_directories(folder);
    return folder;
}

Path FromEnvironment(const char* variable, const Path& fallback = {}) {
    const char* value = std::getenv(variable);
    // A variable that is set but empty counts as missing.
    return value && *value ? value : fallback;
}

// A name stays one level, whatever is in it, on the strictest of the file systems.
Path WithLevel(const Path& folder, std::string name) {
    // As a signed char, a byte of a non-ASCII UTF-8 letter would be negative, fall below the blank
    // and be replaced.
    const auto isForbidden = [](unsigned char character) {
        return character < ' ' ||
               std::string_view(R"(/\:*?"<>|)").find(static_cast<char>(character)) != std::string_view::npos;
    };
    // "A/B: C" becomes "A_B_ C".
    std::ranges::replace_if(name, isForbidden, '_');
    // An empty name adds no level, which is how WithProduct leaves out the company.
    return name.empty() ? folder : folder / name;
}

Path WithProduct(const Path& folder) {
    return WithLevel(WithLevel(folder, includeCompanyName ? Application::CompanyName() : ""),
                     Application::ProductName());
}

} // namespace

Path SaveDataDirectory() {
    return Created(DirectoriesOn(Application::Platform()).saveData);
}

Path ConfigDirectory() {
    return Created(DirectoriesOn(Application::Platform()).config);
}

Path LogDirectory() {
    return Created(DirectoriesOn(Application::Platform()).log);
}

bool IncludeCompanyName() {
    return includeCompanyName;
}

void IncludeCompanyName(bool include) {
    includeCompanyName = include;
}

Directories DirectoriesOn(PlatformKind platform) {
    const Path home = FromEnvironment("HOME", FromEnvironment("USERPROFILE"));
    switch (platform) {
    case PlatformKind::MacOs: {
        const Path product = WithProduct(home / "Library/Application Support");
        // Logs have a root of their own here, so the product level is added under both roots.
        return {product / "Saves", product / "Config", WithProduct(home / "Library/Logs")};
    }
    case PlatformKind::Windows: {
        const Path product = WithProduct(home / "Documents" / "My Games");
        return {product / "Saves", product / "Config", product / "Logs"};
    }
    case PlatformKind::Linux:
        // An XDG variable replaces the whole default path, and the product level follows either
        // way.
        return {WithProduct(FromEnvironment("XDG_DATA_HOME", home / ".local/share")),
                WithProduct(FromEnvironment("XDG_CONFIG_HOME", home / ".config")), WithProduct("/var/log")};
    default: return {Folders::Data(), Folders::Data(), Folders::Data()};
    }
}

} // namespace Qorv::StandardPaths
