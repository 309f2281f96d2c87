#pragma once
// Work on the files of the save folder without a storage. A relative path starts with "/", and a key is a password as
// storages have it; an empty one means plain text.

#include "framework/persistence/storage/Crypt.h"

#include <optional>
#include <vector>

namespace Qorv::DataStorageUtils {

enum class PathKind { InSaveFolder, Absolute };
enum class ExistingBackup { Keep, Override };

std::string GetSaveFolderPath(const std::string& appRelativePath = {});
std::string GetFilePath(const std::string& fileName, const std::string& appRelativePath = {});

// The names of the files in a folder; nothing if there is no such folder.
std::optional<std::vector<std::string>> GetAvailableSaveFiles(const std::string& appRelativePath = {});
std::optional<std::vector<std::string>> GetAvailableFiles(const std::string& absolutePath);

// A missing file is logged.
bool LoadData(const std::string& path, PathKind kind, std::string& data);
void SaveData(const std::string& path, PathKind kind, const std::string& data, const std::string& key = {});
// The path is absolute, and a missing file throws.
bool ReadData(const std::string& path, const std::string& key, std::string& data,
              DecryptionErrors errors = DecryptionErrors::Catch);

// Damage in the middle of an encrypted file, or a wrong password that goes unnoticed, turns into random bytes. A few
// may well parse inside a name or a text, but they are hardly ever UTF-8.
bool LooksIntact(std::string_view text);

// Takes a letter from each in turn.
std::string AddStrings(std::string_view first, std::string_view second);
// A password that only this installation has.
std::string GetSaveKeyWithDeviceID(std::string_view originalKey);
// Rewrites a file that has such a password with `newKey` alone, and keeps the old one in the folder _BKP_OLD_.
bool TryToMigrateAndSave(const std::string& uniqueSaveID, const std::string& oldKey, const std::string& newKey,
                         ExistingBackup existingBackup, const std::string& extension = "dat");

} // namespace Qorv::DataStorageUtils
