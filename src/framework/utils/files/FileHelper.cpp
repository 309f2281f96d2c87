/*
 * Loads text files as UTF-8, saves them, probes them for locks, and converts paths and sizes. On
 * loading, the byte-order mark decides how the bytes are decoded; on saving, the text is passed on
 * as it is. The project paths are worked out from the assets folder, whose parent counts as the
 * root of the project.
 */
#include "framework/utils/files/FileHelper.h"

#include "engine/Engine.h"
#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "framework/utils/logging/Debug.h"

#include <bit>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Qorv {
namespace {

using namespace std::string_view_literals;

// Without the first, which is the byte-order mark.
template <class Unit> std::basic_string<Unit> UnitsOf(std::string_view bytes, std::endian order) {
    // The division drops bytes at the end that do not fill a unit: 7 bytes make three units of 2.
    std::basic_string<Unit> units(bytes.size() / sizeof(Unit), 0);
    for (std::size_t index = 0; index < units.size() * sizeof(Unit); ++index) {
        const std::size_t place = index % sizeof(Unit);
        // In little-endian order the first byte is the lowest, so FF FE reads as 0xFEFF. In
        // big-endian order the first byte gets the largest shift.
        const std::size_t shift = 8 * (order == std::endian::little ? place : sizeof(Unit) - 1 - place);
        units[index / sizeof(Unit)] |= Unit{static_cast<unsigned char>(bytes[index])} << shift;
    }
    // Needs at least one unit, which holds because the callers have matched a whole mark.
    return units.substr(1);
}

std::string ToUtf8(std::string bytes) {
    using enum std::endian;
    // The marks of four bytes must be tried first, as FF FE 00 00 also starts with the two-byte
    // mark FF FE. The `sv` suffix keeps the zero bytes, at which a plain C string would end.
    if (bytes.starts_with("\xFF\xFE\0\0"sv)) return Unicode::Encode(UnitsOf<char32_t>(bytes, little));
    if (bytes.starts_with("\0\0\xFE\xFF"sv)) return Unicode::Encode(UnitsOf<char32_t>(bytes, big));
    if (bytes.starts_with("\xFF\xFE")) return Unicode::FromUtf16(UnitsOf<char16_t>(bytes, little));
    if (bytes.starts_with("\xFE\xFF")) return Unicode::FromUtf16(UnitsOf<char16_t>(bytes, big));
    return bytes;
}

// The system's error number, or 0.
int TryLock(const std::filesystem::path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return errno;
    // LOCK_NB returns at once where flock would otherwise wait. The error is saved before `close`,
    // which may change errno. Closing also gives up the lock, so the answer holds only for this
    // moment.
    const int error = flock(file, LOCK_EX | LOCK_NB) == 0 ? 0 : errno;
    close(file);
    return error;
}

} // namespace

bool FileHelper::LoadData(const std::filesystem::path& path, std::string& text) {
    // Emptied before the check, so a missing file does not leave old text with the caller.
    text.clear();
    if (!std::filesystem::is_regular_file(path)) return false;
    text = ToUtf8(Files::ReadText(path));
    return true;
}

void FileHelper::SaveData(const std::filesystem::path& path, std::string_view text) {
    Files::Write(path, text);
}

std::exception_ptr FileHelper::IsFileLocked(const std::filesystem::path& path) {
    const int error = TryLock(path);
    // Null means that the lock could be had. Any failure is returned as an exception and not
    // thrown, with a type of its own for a missing file.
    if (error == 0) return nullptr;
    const std::string message = Format("{0}: {1}", path.string(), std::generic_category().message(error));
    if (error == ENOENT) {
        Debug::LogError("File not found! Filepath: " + path.string());
        return std::make_exception_ptr(FileNotFoundException(message));
    }
    if (error == EACCES) Debug::LogError("Unauthorized file access!");
    return std::make_exception_ptr(IOException(message));
}

bool FileHelper::ArePathsEqual(const std::filesystem::path& first, const std::filesystem::path& second) {
    // Works on the text of the paths and does not resolve symbolic links: "a/../b" equals "b", and
    // "B" as well.
    return Strings::EqualsIgnoreCase(absolute(first).lexically_normal().string(),
                                     absolute(second).lexically_normal().string());
}

std::string FileUtils::GetReadableBytesSize(std::int64_t bytes) {
    const char* sign = bytes < 0 ? "-" : "";
    // Negated as unsigned, because the lowest 64-bit value has no positive counterpart.
    std::uint64_t count = bytes < 0 ? 0 - static_cast<std::uint64_t>(bytes) : bytes;
    if (count < 1024) return Format("{0} B", bytes);
    const char* prefix = "KMGTPE";
    // Stops one step early to keep the fraction for the division below: 5242880 is shifted once to
    // 5120, which gives 5 MB.
    for (; count >= 1024 * 1024; count >>= 10)
        ++prefix;
    return Format("{0}{1:0.###} {2}B", sign, static_cast<double>(count) / 1024, *prefix);
}

std::string PathUtility::GetAbsolutePath(std::string_view projectRelativePath) {
    // The empty part adds the separator at the end, so the relative path can follow directly.
    return (Folders::Assets().parent_path() / "").string().append(projectRelativePath);
}

std::string PathUtility::GetProjectRelativePath(std::string_view absolutePath) {
    const std::string folder = Folders::Assets().string();
    // The added slashes make the match end at a folder border: "/p/AssetsOld" is not within
    // "/p/Assets", but "/p/Assets" itself is.
    if (!(ConvertPathSeparator(absolutePath) + '/').starts_with(folder + '/')) return {};
    // Converting separators keeps the length, so the folder's size also fits the unconverted path.
    // "/p/Assets/a.png" gives "Assets/a.png".
    return Folders::Assets().filename().string().append(absolutePath.substr(folder.size()));
}

std::string PathUtility::GetFullPathWithoutExtension(std::string_view path) {
    // Removes the last extension only: "a/b.tar.gz" becomes "a/b.tar".
    return std::filesystem::path(path).replace_extension().string();
}

std::string PathUtility::ConvertPathSeparator(std::string_view path) {
    return Strings::Replace(path, "\\", "/");
}

} // namespace Qorv
