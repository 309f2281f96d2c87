/*
 * Reads files whole and replaces them by way of drafts: Write fills and flushes a draft beside the
 * file, and a rename puts it in place at once or, inside a Batch, when the batch ends. Write finds
 * the batch through a thread-local pointer. Names carry what must outlast a crash: the IDs of
 * drafts and marks begin with the writer's process ID, by which CleanUp tells what a dead process
 * left. errno carries the reason of a failure from WriteAndFlush to Abandon.
 */
#include "engine/device/Files.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <system_error>
#include <utility>

namespace Engine::Files {
namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

constexpr std::string_view DraftEnding = ".tmp", MarkEnding = ".batch";

// The outermost batch of this thread, or null.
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
std::string NewDraftId() {
    static std::atomic<unsigned> drafts;
    return std::to_string(getpid()) + "-" + std::to_string(drafts++);
}

// Only ESRCH means that the process is gone; another failure counts as running, so that its files
// are left alone. Process 0 stands for the caller, so a name without a number counts as running
// too.
bool IsRunning(pid_t process) {
    return getpgid(process) >= 0 || errno != ESRCH;
}

std::filesystem::path DraftOf(const std::filesystem::path& file, const std::string& id) {
    return file.string() + "." + id + std::string(DraftEnding);
}

// Its existence says that all drafts of the batch are complete.
std::filesystem::path MarkOf(const std::filesystem::path& folder, const std::string& batchId) {
    return folder / (batchId + std::string(MarkEnding));
}

// On false, errno still tells why, also when opening had failed; Write must read it before another
// call can change it.
bool WriteAndFlush(const OpenFile& file, std::string_view content) {
    if (!file.IsOpen()) return false;
    while (!content.empty()) {
        const ssize_t written = write(file.Descriptor(), content.data(), content.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) content.remove_prefix(written);
    }
    return fsync(file.Descriptor()) == 0;
}

bool MeansNoRoom(int error) {
    return error == ENOSPC || error == EDQUOT || error == EFBIG;
}

[[noreturn]] void Abandon(const std::filesystem::path& draft, const std::filesystem::path& file) {
    // unlink may change errno, so the reason is saved first.
    const int error = errno;
    unlink(draft.c_str());
    throw IOException(Complaint("write", file, error));
}

void PutInPlace(const std::filesystem::path& draft, const std::filesystem::path& file) {
    if (rename(draft.c_str(), file.c_str()) != 0) Abandon(draft, file);
}

std::vector<std::filesystem::path> FilesIn(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    std::error_code ignored;
    // An error turns the iterator into the end, so a folder that can't be read gives an empty
    // list.
    for (std::filesystem::directory_iterator entry(folder, ignored), end; entry != end; entry.increment(ignored))
        files.push_back(entry->path());
    return files;
}

// Not so a file that is dated in the future: it comes from before the clock was set back.
bool WasWrittenSince(const std::filesystem::path& draft, const std::filesystem::path& file) {
    std::error_code missing, ignored;
    const auto written = std::filesystem::last_write_time(file, missing);
    return !missing && written > std::filesystem::last_write_time(draft, ignored) &&
           written <= std::filesystem::file_time_type::clock::now();
}

// A file that was written since stays as it is: the writer may long have seemed alive, because another program had got
// its process ID.
void CompleteBatch(const std::filesystem::path& mark, const std::vector<std::filesystem::path>& files) {
    // A mark "4711-3.batch" gives the ending ".4711-3.tmp", which turns the draft
    // "price.4711-3.tmp" into "price".
    const std::string ending = "." + mark.stem().string() + std::string(DraftEnding);
    for (const std::filesystem::path& draft : files) {
        if (!draft.native().ends_with(ending)) continue;
        const std::filesystem::path file = draft.native().substr(0, draft.native().size() - ending.size());
        if (!WasWrittenSince(draft, file)) rename(draft.c_str(), file.c_str());
    }
    // Last, so that a crash in the loop leaves the mark, and the next CleanUp goes on with the
    // drafts that remain.
    unlink(mark.c_str());
}

} // namespace

std::string ReadBytes(const std::filesystem::path& file) {
    const OpenFile source(file, O_RDONLY);
    if (!source.IsOpen() && errno == ENOENT) throw FileNotFoundException(Complaint("read", file, ENOENT));
    if (!source.IsOpen()) throw IOException(Complaint("read", file, errno));

    std::string content;
    char chunk[16384];
    // Zero is the end of the file. A directory can be opened but fails here, at the first read.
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

    // In a batch a file has the same draft name each time, so a second write truncates the first
    // draft and the last content wins.
    const std::filesystem::path draft = DraftOf(file, currentBatch ? currentBatch->id_ : NewDraftId());
    // The rename gives the file the draft's permissions, so OwnerOnly must hold from the draft's
    // creation on.
    const OpenFile target(draft, O_WRONLY | O_CREAT | O_TRUNC, access == Access::OwnerOnly ? 0600 : 0666);
    if (!WriteAndFlush(target, content)) {
        if (currentBatch && MeansNoRoom(errno)) currentBatch->hasFoundNoRoom_ = true;
        Abandon(draft, file);
    }
    if (!currentBatch) return PutInPlace(draft, file);
    if (std::ranges::count(currentBatch->files_, file) == 0) currentBatch->files_.push_back(file);
}

Batch::Batch() : id_(NewDraftId()) {
    if (!currentBatch) currentBatch = this;
}

bool Batch::HasFoundNoRoom() {
    return currentBatch && currentBatch->hasFoundNoRoom_;
}

void Batch::OnDropped(std::function<void()> callback) {
    if (currentBatch) currentBatch->onDropped_.push_back(std::move(callback));
}

Batch::~Batch() {
    if (currentBatch != this) return;
    // Cleared first, so that whatever a dropped callback writes goes straight into place and not
    // into this ending batch.
    currentBatch = nullptr;
    // Drop empties files_, which ends the destructor at the next line.
    if (hasFoundNoRoom_) Drop();
    if (files_.empty()) return;
    const std::filesystem::path mark = MarkOf(files_.front().parent_path(), id_);
    // The mark may appear only after the drafts have been flushed. It is opened and closed in one
    // go, as its name is all that counts. A single file needs none, because one rename is atomic.
    if (files_.size() > 1) OpenFile(mark, O_WRONLY | O_CREAT, 0666);
    // An exception that left a destructor would end the program, and one failed rename must not
    // keep the other files from their place.
    for (const std::filesystem::path& file : files_)
        Logger::Guard([&] { PutInPlace(DraftOf(file, id_), file); });
    if (files_.size() > 1) unlink(mark.c_str());
}

void Batch::Drop() {
    for (const std::filesystem::path& file : std::exchange(files_, {}))
        unlink(DraftOf(file, id_).c_str());
    for (const auto& callback : onDropped_)
        Logger::Guard(callback);
}

void CleanUp(const std::filesystem::path& file) {
    const std::vector<std::filesystem::path> files = FilesIn(file.parent_path());
    for (const std::filesystem::path& mark : files) {
        // The number ends at the dash: "4711-3.batch" gives 4711. A mark with our own ID is
        // completed too, since process IDs are reused.
        const pid_t writer = std::atoi(mark.filename().c_str());
        if (mark.extension() == MarkEnding && (writer == getpid() || !IsRunning(writer))) CompleteBatch(mark, files);
    }
    const std::string prefix = file.filename().string() + ".";
    for (const std::filesystem::path& draft : files) {
        const std::string name = draft.filename();
        if (!name.starts_with(prefix) || !name.ends_with(DraftEnding)) continue;
        const pid_t writer = std::atoi(name.c_str() + prefix.size());
        // The list was made before the batches were completed, so a draft may be gone by now;
        // unlink then merely fails.
        if (writer > 0 && !IsRunning(writer)) unlink(draft.c_str());
    }
}

} // namespace Engine::Files
