#pragma once
// Whole files in and out. Any thread may call. Failures throw an IOException that names the file and the reason.

#include <filesystem>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine::Files {

enum class Access { Everyone, OwnerOnly };

// Both throw FileNotFoundException for a file that isn't there. Text is UTF-8; a byte-order mark is dropped.
std::string ReadBytes(const std::filesystem::path& file);
std::string ReadText(const std::filesystem::path& file);

// Writes beside the file, flushes to the disk and renames, so that a crash or a full disk leaves either the old
// content or the new one. Missing folders are created.
void Write(const std::filesystem::path& file, std::string_view content, Access access = Access::Everyone);

// For files that belong together. While a batch exists, what this thread writes stays beside the old files; its end
// puts everything in place at once, so that a sudden death hardly ever finds a moment in which it could part them.
class Batch {
public:
    Batch();
    ~Batch();
    Batch(const Batch&) = delete;

private:
    friend void Write(const std::filesystem::path&, std::string_view, Access);

    std::vector<std::pair<std::filesystem::path, std::filesystem::path>> drafts_; // With the files that they replace.
    Batch* const outer_;
};

// Deletes what other processes left beside the file when they were killed in the middle of a Write. Never throws.
void RemoveAbandonedDrafts(const std::filesystem::path& file);

} // namespace Engine::Files
