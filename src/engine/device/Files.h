#pragma once
// Whole files in and out. Any thread may call. Failures throw an IOException that names the file and the reason.

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine::Files {

enum class Access { Everyone, OwnerOnly };

// Both throw FileNotFoundException for a file that isn't there. Text is UTF-8; a byte-order mark is dropped.
std::string ReadBytes(const std::filesystem::path& file);
std::string ReadText(const std::filesystem::path& file);

// Writes beside the file, flushes to the disk and renames, so that a crash or a full disk leaves either the old
// content or the new one. Missing folders are created.
void Write(const std::filesystem::path& file, std::string_view content, Access access = Access::Everyone);

// For files of one folder that belong together. While a batch exists, what this thread writes stays beside the old
// files, which is also what is read; its end puts everything in place. If a sudden death comes between, CleanUp does
// the rest: all are new, or none. If the disk is too full for one of them, none is. A batch inside another one leaves
// everything to that.
class Batch {
public:
    Batch();
    ~Batch();
    Batch(const Batch&) = delete;

    // Whether a file of this thread's batch has found no room. At its end the others are then dropped too.
    static bool HasFoundNoRoom();
    // For whoever writes in a batch and must know if that came to nothing. Without one it does nothing.
    static void OnDropped(std::function<void()> callback);

private:
    void Drop();

    friend void Write(const std::filesystem::path&, std::string_view, Access);

    const std::string id_; // In the names of its drafts.
    std::vector<std::filesystem::path> files_;
    bool hasFoundNoRoom_ = false;
    std::vector<std::function<void()>> onDropped_;
};

// For what other processes left in this file's folder when they were killed: completes their batches, and deletes the
// file's drafts. Call it before the file is read. It never throws.
void CleanUp(const std::filesystem::path& file);

} // namespace Engine::Files
