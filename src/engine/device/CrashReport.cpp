/*
 * Keeps a finished text of all notes in a fixed buffer, so that the signal handler has nothing
 * left to do but write it out. SetKey rebuilds that text after each change; Install prepares the
 * file's path and registers the handler.
 */
#include "engine/device/CrashReport.h"

#include "engine/device/Folders.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <climits>
#include <csignal>
#include <map>
#include <mutex>

namespace Engine::CrashReport {
namespace {

std::mutex mutex;
std::map<std::string, std::string> keys;

// Kept ready, because a signal handler may neither allocate nor lock.
char report[8192] = "The game crashed.\n";
// Static and so zeroed at first; Install leaves the last byte alone, which keeps the path
// terminated.
char file[PATH_MAX];
struct sigaction earlierHandlers[NSIG];

void WriteReport(int signal) {
    // If the file can't be created, its descriptor is -1 and only that write fails.
    for (const int output : {STDERR_FILENO, creat(file, S_IRUSR | S_IWUSR)}) [[maybe_unused]]
        const auto written = write(output, report, std::string_view(report).size());
    // The signal stays blocked while its handler runs, so the one raised here arrives on return
    // and meets the restored handler.
    sigaction(signal, &earlierHandlers[signal], nullptr);
    raise(signal);
}

} // namespace

void SetKey(const std::string& key, const std::string& value) {
    const std::lock_guard lock(mutex);
    keys[key] = value;

    std::string text = "The game crashed.\n";
    for (const auto& [name, note] : keys)
        text += "  " + name + ": " + note + "\n";
    // At most 8191 bytes are copied, which leaves room for the closing zero.
    report[text.copy(report, sizeof report - 1)] = '\0';
}

std::optional<std::string> GetKey(const std::string& key) {
    const std::lock_guard lock(mutex);
    const auto found = keys.find(key);
    return found == keys.end() ? std::nullopt : std::optional(found->second);
}

void Install() {
    std::error_code ignored;
    std::filesystem::create_directories(Folders::Data(), ignored);
    (Folders::Data() / "crash.txt").string().copy(file, sizeof file - 1);

    struct sigaction handler {};
    handler.sa_handler = WriteReport;
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
        sigaction(signal, &handler, &earlierHandlers[signal]);
}

} // namespace Engine::CrashReport
