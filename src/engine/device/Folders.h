#pragma once
// The two places on the disk that the program knows: where its assets are, and where it may write.

#include <filesystem>

namespace Engine::Folders {

// The nearest folder "assets" beside the executable or above it, so that a build runs wherever it is put.
const std::filesystem::path& Assets();

// The user's own folder for saves and preferences, after the platform's convention. It may not exist yet.
std::filesystem::path Data();
void Data(std::filesystem::path folder);

} // namespace Engine::Folders
