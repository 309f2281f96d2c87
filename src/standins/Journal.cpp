/*
 * Gathers journal lines in memory and appends them to a file on another thread, so that a frame
 * seldom waits for the disk. Record adds to journalState.unwritten, and each second JournalWriter
 * moves that batch into a new write. Pausing, destruction and reading the journal use WriteNow
 * instead, which waits for the result. One write runs at a time, so batches reach the file in the
 * order they were recorded.
 */
#include "standins/Journal.h"

#include "engine/app/Application.h"
#include "engine/async/Futures.h"
#include "engine/base/Clock.h"
#include "engine/base/Logger.h"
#include "engine/base/Strings.h"
#include "engine/device/Files.h"
#include "engine/reflection/Describe.h"

#include <fstream>

namespace StandIns {

REGISTER_TYPE(JournalWriter);

namespace {

constexpr const char* NewFileName = "journal.jsonl";
constexpr const char* OldFileName = "journal.old.jsonl";

struct Line {
    DateTime time;
    std::string service;
    std::string call;
    JsonValue arguments;
};

struct JournalState {
    std::vector<Line> unwritten;
    // Valid from the start of a write until get() collects its result.
    std::future<bool> write; // Whether it succeeded.
    bool hasWarned = false;
} journalState;
CLEAR_WITH_MODES(journalState);

std::string TextOf(Line line) {
    JsonValue json = JsonValue::Object(
        {{"time", line.time.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'")}, {"service", line.service}, {"call", line.call}});
    json.Set("arguments", std::move(line.arguments));
    return json.ToString() + '\n';
}

// Runs on the writing thread. Both parameters are taken by value, so it shares no lines with the
// main thread, which goes on recording.
bool Append(const std::filesystem::path& folder, std::vector<Line> lines) {
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    std::ofstream file(folder / NewFileName, std::ios::app | std::ios::binary);
    for (Line& line : lines)
        file << TextOf(std::move(line));
    // Closing flushes the buffer, so the check below also notices a failure in the last bytes, as
    // well as a file that never opened.
    file.close();
    if (!file) return false;

    // The size is checked after a whole batch, so a file may pass the limit of 1,048,576 bytes:
    // one of 1,048,000 that receives 1,000 more is renamed at 1,049,000. The next write then
    // creates a new file.
    if (std::filesystem::file_size(folder / NewFileName, error) >= JournalWriter::FullFileSize)
        std::filesystem::rename(folder / NewFileName, folder / OldFileName, error);
    return !error;
}

bool IsWriting() {
    return journalState.write.valid() && !IsReady(journalState.write);
}

void FinishWriting() {
    // The order of these conditions matters. get() may be called only on a valid future, waits for
    // the thread and leaves the future invalid; hasWarned is set only after a failed write, so the
    // warning appears once.
    if (!journalState.write.valid() || journalState.write.get() || std::exchange(journalState.hasWarned, true)) return;
    Logger::Warning(Format("The journal can't be written to {0}.", Folder().string()));
}

void StartWriting() {
    // Collects the earlier write first, so that two threads never append at once. This can block,
    // which is why FlushEachSecond asks IsWriting beforehand.
    FinishWriting();
    if (journalState.unwritten.empty()) return;
    // The exchange leaves an empty list behind, where new lines gather while the thread writes
    // these.
    journalState.write = std::async(std::launch::async, Append, Folder(), std::exchange(journalState.unwritten, {}));
}

void WriteNow() {
    // StartWriting waits for an earlier write, and the call after it for the one just started.
    StartWriting();
    FinishWriting();
}

} // namespace

void Record(std::string_view service, std::string_view call, JsonValue arguments) {
    // The time is taken now, not at the flush up to a second or more later.
    journalState.unwritten.push_back({Clock::UtcNow(), std::string(service), std::string(call), std::move(arguments)});
    // A paused game may never see another frame.
    if (Application::IsPaused()) WriteNow();
}

std::vector<JsonValue> Journal(std::string_view service) {
    // Without this, lines still in memory would be missing from the result.
    WriteNow();
    std::vector<JsonValue> lines;
    // The old file holds the earlier lines, so reading it first keeps the order of time.
    for (const char* name : {OldFileName, NewFileName}) {
        if (!std::filesystem::exists(Folder() / name)) continue;
        for (const std::string& text : Strings::Split(Files::ReadText(Folder() / name), "\n")) {
            std::optional<JsonValue> line = JsonValue::TryParse(text);
            // Pieces that aren't JSON objects are passed over, such as an empty one after the
            // final newline.
            if (!line || !line->IsObject()) continue;
            if (service.empty() || (*line)["service"] == service) lines.push_back(std::move(*line));
        }
    }
    return lines;
}

void JournalWriter::Describe(TypeBuilder<JournalWriter>& type) {
    type.Base<Component>();
}

void JournalWriter::OnCreate() {
    StartRoutine(FlushEachSecond());
}

Routine JournalWriter::FlushEachSecond() {
    for (;;) {
        co_await Wait::RealSeconds(1);
        // If the last write is still running, the lines wait for another second rather than hold
        // up the frame.
        if (!IsWriting()) StartWriting();
    }
}

void JournalWriter::OnAppPause(bool isPaused) {
    if (isPaused) WriteNow();
}

void JournalWriter::OnDestroy() {
    WriteNow();
}

} // namespace StandIns
