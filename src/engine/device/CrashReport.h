#pragma once
// Notes on what the game was doing, such as the open window, printed on the error output if the process crashes.
// Any thread may call.

#include <optional>
#include <string>

namespace Engine::CrashReport {

void SetKey(const std::string& key, const std::string& value);
std::optional<std::string> GetKey(const std::string& key);

// Prints the keys on a fatal signal, then lets whoever handled that signal before go on.
void Install();

} // namespace Engine::CrashReport
