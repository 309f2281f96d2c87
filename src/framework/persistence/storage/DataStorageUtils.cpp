/*
 * Lists, reads and writes save files by path, and moves a file from a device-bound password to a
 * key of its own. The migration uses the other functions in turn: GetFilePath names source and
 * backup, GetSaveKeyWithDeviceID rebuilds the old password, ReadData and LooksIntact accept or
 * refuse the text, and SaveData writes both files.
 */
#include "framework/persistence/storage/DataStorageUtils.h"

#include "engine/Engine.h"
#include "engine/base/Unicode.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Files.h"
#include "framework/utils/files/StandardPaths.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::DataStorageUtils {
namespace {

std::string Absolute(const std::string& path, PathKind kind) {
    return kind == PathKind::Absolute ? path : GetSaveFolderPath(path);
}

} // namespace

// No separator is added, so the argument brings its own slash: "/_BKP_OLD_" is a folder inside the
// save folder, and an empty path is the save folder itself.
std::string GetSaveFolderPath(const std::string& appRelativePath) {
    return StandardPaths::SaveDataDirectory().string() + appRelativePath;
}

std::string GetFilePath(const std::string& fileName, const std::string& appRelativePath) {
    return GetSaveFolderPath(appRelativePath) + "/" + fileName;
}

std::optional<std::vector<std::string>> GetAvailableSaveFiles(const std::string& appRelativePath) {
    return GetAvailableFiles(GetSaveFolderPath(appRelativePath));
}

std::optional<std::vector<std::string>> GetAvailableFiles(const std::string& absolutePath) {
    // A missing folder gives no list, whereas an existing one without files gives an empty list.
    if (!std::filesystem::is_directory(absolutePath)) return std::nullopt;
    std::vector<std::string> names;
    try {
        for (const auto& entry : std::filesystem::directory_iterator(absolutePath))
            if (entry.is_regular_file()) names.push_back(entry.path().filename());
    } catch (const std::exception& error) {
        Debug::LogError(
            "[DataStorageUtils].GetAvailableSaveFilesAbsolutePath() Exception while getting files at path '" +
            absolutePath + "': " + error.what());
        throw;
    }
    // A directory_iterator has no specified order, so sorting is what makes the result repeatable.
    std::ranges::sort(names);
    return names;
}

bool LoadData(const std::string& path, PathKind kind, std::string& data) {
    const std::string file = Absolute(path, kind);
    // The empty key means that the file is read as plain text. One that SaveData wrote with a key
    // has to be read with ReadData.
    if (std::filesystem::is_regular_file(file)) return ReadData(file, {}, data);
    Debug::LogError("[DataStorageUtils] LoadData - File \"" + file + "\" not found");
    data.clear();
    return false;
}

void SaveData(const std::string& path, PathKind kind, const std::string& data, const std::string& key) {
    Files::Write(Absolute(path, kind), key.empty() ? data : Crypt(key).Encrypt(data));
}

bool ReadData(const std::string& path, const std::string& key, std::string& data, DecryptionErrors errors) {
    std::string stored = Files::ReadText(path);
    if (!key.empty()) return Crypt(key).Decrypt(stored, data, errors);
    data = std::move(stored);
    return true;
}

bool LooksIntact(std::string_view text) {
    // Malformed bytes don't survive decoding and encoding again, so only valid UTF-8 compares
    // equal. Empty text needs its own test, because Decrypt returns true for it.
    return !text.empty() && Unicode::Encode(Unicode::Decode(text)) == text;
}

std::string AddStrings(std::string_view first, std::string_view second) {
    std::string mixed;
    // Once the shorter string runs out, the rest of the longer one follows unmixed: "ab" and "xyz"
    // give "axbyz".
    for (std::size_t index = 0; index < std::max(first.size(), second.size()); ++index) {
        if (index < first.size()) mixed += first[index];
        if (index < second.size()) mixed += second[index];
    }
    return mixed;
}

std::string GetSaveKeyWithDeviceID(std::string_view originalKey) {
    // The order of the arguments is part of the password. Swapping them would lock out the files
    // already written.
    return AddStrings(DeviceFacts::UniqueID(), originalKey);
}

bool TryToMigrateAndSave(const std::string& uniqueSaveID, const std::string& oldKey, const std::string& newKey,
                         ExistingBackup existingBackup, const std::string& extension) {
    const std::string source = GetFilePath(uniqueSaveID + "." + extension);
    const std::string backup = GetFilePath(uniqueSaveID + "." + extension, "/_BKP_OLD_");
    const auto report = [&](std::string_view outcome) {
        Debug::LogWarningFormat("[DataStorageUtils] TryToMigrate - File at '{0}' {1}", source, outcome);
    };
    const std::string oldPassword = GetSaveKeyWithDeviceID(oldKey);
    std::string text;
    // Has to be the first test, because ReadData throws for a missing file.
    if (!std::filesystem::exists(source)) {
        report("does not exist - file will not be migrated");
    } else if (std::filesystem::exists(backup) && existingBackup == ExistingBackup::Keep) {
        // An existing backup counts as the mark of a finished migration unless the caller asks to
        // override it.
        report("exists and forceOverride is false - file will not be migrated");
    } else if (!ReadData(source, oldPassword, text) || !LooksIntact(text)) {
        report("cannot be loaded - file will NOT be migrated");
    } else {
        report("loaded - file will be migrated");
        // The backup comes last. If it came first and the game died in between, the file would count as migrated.
        SaveData(source, PathKind::Absolute, text, newKey);
        // Written with the old password, so the backup opens just as the source did before. If
        // this throws, the source is already complete under the new key.
        SaveData(backup, PathKind::Absolute, text, oldPassword);
        return true;
    }
    return false;
}

} // namespace Qorv::DataStorageUtils
