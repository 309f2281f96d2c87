#pragma once
// Whole text files, their sizes as a person reads them, and their paths.

#include <cstdint>
#include <exception>
#include <filesystem>
#include <string>

namespace Qorv {

// Failures of reading and writing throw an IOException.
namespace FileHelper {

// False, with an empty text, if there is no such file. A byte-order mark may announce UTF-16 or UTF-32.
bool LoadData(const std::filesystem::path& path, std::string& text);
// Creates missing folders. A crash leaves the old text or the new one.
void SaveData(const std::filesystem::path& path, std::string_view text);

// None if the file can be had exclusively, otherwise what stands in the way.
std::exception_ptr IsFileLocked(const std::filesystem::path& path);

// Ignores case.
bool ArePathsEqual(const std::filesystem::path& first, const std::filesystem::path& second);

} // namespace FileHelper

namespace FileUtils {

// "1023 B", "1.5 KB"
std::string GetReadableBytesSize(std::int64_t bytes);

} // namespace FileUtils

// A project-relative path begins with the name of the asset folder.
namespace PathUtility {

std::string GetAbsolutePath(std::string_view projectRelativePath);
// Empty for a path outside the asset folder.
std::string GetProjectRelativePath(std::string_view absolutePath);
std::string GetFullPathWithoutExtension(std::string_view path);
// Backslashes become slashes.
std::string ConvertPathSeparator(std::string_view path);

} // namespace PathUtility

} // namespace Qorv
