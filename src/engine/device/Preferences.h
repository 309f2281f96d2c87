#pragma once
// Small values that outlive the run, by key, in one file of the data folder. Changes reach the disk on Save, which the
// application also calls when it is paused and when it quits. A value of another kind than the one asked for reads as
// the fallback. Trouble with the file is logged, and the game goes on with what is in memory.

#include <string>
#include <string_view>

namespace Engine::Preferences {

bool HasKey(std::string_view key);
void DeleteKey(std::string_view key);
void DeleteAll();

int GetInt(std::string_view key, int fallback = 0);
void SetInt(std::string_view key, int value);

float GetFloat(std::string_view key, float fallback = 0);
void SetFloat(std::string_view key, float value);

std::string GetString(std::string_view key, std::string_view fallback = {});
void SetString(std::string_view key, std::string_view value);

// For tokens. They are sealed with a key that is drawn for each user and lies in a file that only that user can read.
std::string GetEncryptedString(std::string_view key, std::string_view fallback = {});
void SetEncryptedString(std::string_view key, std::string_view value);

void Save();

// Drops what is in memory, saved or not, as a new run would. The next access reads the file again.
void Unload();

} // namespace Engine::Preferences
