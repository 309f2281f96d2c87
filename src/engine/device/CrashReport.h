#pragma once
// Notes on what the game was doing, such as the open window. If the process crashes, they go to the error output and
// into crash.txt in the data folder. Any thread may call.

#include <optional>
#include <string>

namespace Engine::CrashReport {

void SetKey(const std::string& key, const std::string& value);
std::optional<std::string> GetKey(const std::string& key);

// Writes the keys on a fatal signal, then lets whoever handled that signal before go on.
void Install();

} // namespace Engine::CrashReport
