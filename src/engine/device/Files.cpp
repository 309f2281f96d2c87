#include "engine/device/Files.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"

#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <system_error>

namespace Engine::Files {
namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

thread_local Batch* currentBatch = nullptr;

class OpenFile {
public:
    OpenFile(const std::filesystem::path& file, int flags, mode_t mode = 0)
        : descriptor_(open(file.c_str(), flags | O_CLOEXEC, mode)) {}
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() {
        if (IsOpen()) close(descriptor_);
    }

    bool IsOpen() const { return descriptor_ >= 0; }
    int Descriptor() const { return descriptor_; }

private:
    int descriptor_;
};

std::string Complaint(const std::string& verb, const std::filesystem::path& file, int error) {
    return "Could not " + verb + " '" + file.string() + "': " + std::generic_category().message(error);
}

// Unique, so that two threads or two processes that write one file never share a draft.
std::filesystem::path DraftOf(const std::filesystem::path& file) {
    static std::atomic<unsigned> drafts;
    return file.string() + "." + std::to_string(getpid()) + "-" + std::to_string(drafts++) + ".tmp";
}

bool WriteAndFlush(const OpenFile& file, std::string_view content) {
    if (!file.IsOpen()) return false;
    while (!content.empty()) {
        const ssize_t written = write(file.Descriptor(), content.data(), content.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) content.remove_prefix(written);
    }
    return fsync(file.Descriptor()) == 0;
}

[[noreturn]] void Abandon(const std::filesystem::path& draft, const std::filesystem::path& file) {
    const int error = errno;
    unlink(draft.c_str());
    throw IOException(Complaint("write", file, error));
}

void PutInPlace(const std::filesystem::path& draft, const std::filesystem::path& file) {
    if (rename(draft.c_str(), file.c_str()) != 0) Abandon(draft, file);
}

} // namespace

std::string ReadBytes(const std::filesystem::path& file) {
    const OpenFile source(file, O_RDONLY);
    if (!source.IsOpen() && errno == ENOENT) throw FileNotFoundException(Complaint("read", file, ENOENT));
    if (!source.IsOpen()) throw IOException(Complaint("read", file, errno));

    std::string content;
    char chunk[16384];
    while (const ssize_t count = read(source.Descriptor(), chunk, sizeof chunk)) {
        if (count < 0 && errno != EINTR) throw IOException(Complaint("read", file, errno));
        if (count > 0) content.append(chunk, count);
    }
    return content;
}

std::string ReadText(const std::filesystem::path& file) {
    std::string text = ReadBytes(file);
    if (text.starts_with(ByteOrderMark)) text.erase(0, ByteOrderMark.size());
    return text;
}

void Write(const std::filesystem::path& file, std::string_view content, Access access) {
    std::error_code reportedByOpen;
    std::filesystem::create_directories(file.parent_path(), reportedByOpen);

    const std::filesystem::path draft = DraftOf(file);
    const OpenFile target(draft, O_WRONLY | O_CREAT | O_TRUNC, access == Access::OwnerOnly ? 0600 : 0666);
    if (!WriteAndFlush(target, content)) Abandon(draft, file);
    if (currentBatch)
        currentBatch->drafts_.emplace_back(draft, file);
    else
        PutInPlace(draft, file);
}

Batch::Batch() : outer_(std::exchange(currentBatch, this)) {}

Batch::~Batch() {
    currentBatch = outer_;
    for (const auto& [draft, file] : drafts_)
        Logger::Guard([&] { PutInPlace(draft, file); });
}

void RemoveAbandonedDrafts(const std::filesystem::path& file) {
    const std::string prefix = file.filename().string() + ".";
    std::error_code ignored;
    for (std::filesystem::directory_iterator entry(file.parent_path(), ignored), end; entry != end;
         entry.increment(ignored)) {
        const std::string name = entry->path().filename();
        if (!name.starts_with(prefix) || !name.ends_with(".tmp")) continue;
        const pid_t writer = std::atoi(name.c_str() + prefix.size());
        if (writer > 0 && getpgid(writer) < 0 && errno == ESRCH) unlink(entry->path().c_str());
    }
}

} // namespace Engine::Files
