#pragma once
// What would have been told to an outside service is written to stand-ins/journal.jsonl instead, a line for each call:
//
//     {"time":"2026-01-31T09:30:00.250Z","service":"analytics","call":"LogEvent","arguments":{"name":"first_open"}}
//
// Anybody may read that file, so keys, tokens, receipts and secret addresses must stay out of it.

#include "engine/json/JsonValue.h"
#include "standins/StandIns.h"

namespace StandIns {

// On the main thread. The line waits in memory for the next flush.
void Record(std::string_view service, std::string_view call, JsonValue arguments = JsonValue::Object());

// All lines that are still kept, the oldest first; or only those of one service. For tests.
std::vector<JsonValue> Journal(std::string_view service = {});

// Has the recorded lines written each second, on another thread, and at once when the game pauses or ends.
class JournalWriter : public Component {
public:
    // A file that has reached this size becomes journal.old.jsonl, in place of the one before.
    static constexpr std::size_t FullFileSize = 1 << 20;

    static void Describe(TypeBuilder<JournalWriter>& type);

protected:
    void OnCreate() override;
    void OnAppPause(bool isPaused) override;
    void OnDestroy() override;

private:
    Routine FlushEachSecond();
};

} // namespace StandIns
