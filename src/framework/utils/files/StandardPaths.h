#pragma once
// Where saves, settings and logs live, by the custom of the platform. A phone has one folder for all three, the
// engine's data folder, and so has the desktop window that stands in for one.

#include "engine/app/Application.h"

#include <filesystem>

namespace Qorv::StandardPaths {

// Each is created if it is missing.
std::filesystem::path SaveDataDirectory();
std::filesystem::path ConfigDirectory();
std::filesystem::path LogDirectory();

// Puts a folder for the company in front of that for the product. Off at first.
bool IncludeCompanyName();
void IncludeCompanyName(bool include);

struct Directories {
    std::filesystem::path saveData, config, log;
};

// Creates nothing.
Directories DirectoriesOn(Engine::PlatformKind platform);

} // namespace Qorv::StandardPaths
