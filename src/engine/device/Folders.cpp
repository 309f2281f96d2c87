/*
 * Finds the asset folder once and keeps it, and finds the data folder at the first request unless
 * one was set before. A mutex guards the data folder, which is handed out as a copy, so that no
 * caller holds a reference to what another thread may replace.
 */
#include "engine/device/Folders.h"

#include <SDL_filesystem.h>

#include <mutex>

namespace Engine::Folders {
namespace {

constexpr const char* DataFolderName = "two-gates";

// Saves are written on worker threads.
std::mutex dataMutex;
std::filesystem::path dataFolder;

// Frees SDL's text. SDL's paths end in a separator, so parent_path strips only that: "/opt/game/"
// becomes "/opt/game".
std::filesystem::path TakeFolder(char* text, const std::filesystem::path& fallback) {
    if (!text) return fallback;
    const std::filesystem::path withTrailingSlash = text;
    SDL_free(text);
    return withTrailingSlash.parent_path();
}

std::filesystem::path FindAssets() {
    const std::filesystem::path executableFolder = TakeFolder(SDL_GetBasePath(), std::filesystem::current_path());
    std::error_code ignored;
    // Ends at the root, which has no relative part.
    for (auto folder = executableFolder; folder.has_relative_path(); folder = folder.parent_path()) {
        if (std::filesystem::is_directory(folder / "assets", ignored)) return folder / "assets";
    }
    return executableFolder / "assets";
}

} // namespace

const std::filesystem::path& Assets() {
    static const std::filesystem::path folder = FindAssets();
    return folder;
}

std::filesystem::path Data() {
    const std::lock_guard lock(dataMutex);
    if (dataFolder.empty()) dataFolder = TakeFolder(SDL_GetPrefPath(nullptr, DataFolderName), "two-gates-data");
    return dataFolder;
}

void Data(std::filesystem::path folder) {
    const std::lock_guard lock(dataMutex);
    dataFolder = std::move(folder);
}

} // namespace Engine::Folders
