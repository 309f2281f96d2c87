#pragma once
// What a desktop never does by itself, or what no button leads to yet, on request: `--do 120:low-memory`. Any layer may
// add a command, and `--help` lists them all.
//
//     DEBUG_COMMAND("toast:TEXT", "show a toast", [](const std::string& text) { Device::ShowToast(text); });

#include "engine/reflection/Enum.h"

#include <functional>
#include <string>
#include <string_view>

#define DEBUG_COMMAND(form, help, ...) ENGINE_AT_START_UP(::Engine::DebugCommands::Add(form, help, __VA_ARGS__))

namespace Engine::DebugCommands {

// The form is the name, and behind a colon what the argument stands for.
bool Add(std::string_view form, std::string_view help, void (*run)());
bool Add(std::string_view form, std::string_view help, void (*run)(const std::string& argument));

// Reads "NAME" or "NAME:ARGUMENT", or throws a FormatException. What the command throws when it runs is logged.
std::function<void()> Parse(std::string_view request);

// A line for each command, by name.
std::string Help();

} // namespace Engine::DebugCommands
