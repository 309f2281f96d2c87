/*
 * Keeps a save's text, and one backup of it, in a file or in the preferences. Both providers
 * derive the backup's name from their own path or key and skip the copy if a backup exists or
 * there is nothing to copy.
 */
#include "framework/persistence/storage/PersistenceProviders.h"

#include "engine/app/Application.h"
#include "engine/device/Files.h"
#include "engine/device/Preferences.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

using namespace Engine;

namespace {

// Swaps the last four characters, so "game.dat" becomes "game.bkp". The ending isn't checked, so a
// name needs a dot and three letters there.
std::string BackupPathOf(const std::string& path) {
    constexpr std::string_view Ending = ".bkp";
    return path.substr(0, path.size() - Ending.size()).append(Ending);
}

} // namespace

FileSystemPersistenceProvider::FileSystemPersistenceProvider(std::string filePath) : filePath_(std::move(filePath)) {
    // Removes what an interrupted write may have left beside the file.
    Files::CleanUp(filePath_);
}

bool FileSystemPersistenceProvider::Exists(const std::string& filePath) {
    return std::filesystem::is_regular_file(filePath);
}

void FileSystemPersistenceProvider::DeleteData(const std::string& filePath) {
    // A missing file is no error, as remove then just returns false; other failures throw.
    std::filesystem::remove(filePath);
}

bool FileSystemPersistenceProvider::Load(std::string& data) const {
    const bool exists = Exists(filePath_);
    // Without a file the caller's string is emptied, so no earlier content stays in it.
    data = exists ? Files::ReadText(filePath_) : "";
    return exists;
}

void FileSystemPersistenceProvider::SaveData(std::string_view data) {
    Files::Write(filePath_, data);
}

void FileSystemPersistenceProvider::BackupData() {
    const std::string backupPath = BackupPathOf(filePath_);
    if (Exists(backupPath) || !Exists(filePath_)) return;
    Debug::LogWarningFormat("{0}({1}) Making backup file ({2})", Log::I(this), filePath_, backupPath);
    // Copies the stored bytes as they are, so an encrypted save has an encrypted backup.
    Files::Write(backupPath, Files::ReadBytes(filePath_));
}

void FileSystemPersistenceProvider::DeleteBackup() {
    DeleteData(BackupPathOf(filePath_));
}

bool PravelPersistenceProvider::Exists(const std::string& key) {
    return Preferences::HasKey(key);
}

void PravelPersistenceProvider::DeleteData(const std::string& key) {
    Preferences::DeleteKey(key);
}

bool PravelPersistenceProvider::Load(std::string& data) const {
    data = Preferences::GetString(key_);
    // The result, not the text, tells a missing key from an empty save.
    return Exists(key_);
}

void PravelPersistenceProvider::SaveData(std::string_view data) {
    Preferences::SetString(key_, data);
    Preferences::Save();
}

void PravelPersistenceProvider::BackupData() {
    const std::string backupKey = BackupPathOf(key_);
    if (Exists(backupKey) || !Exists(key_)) return;
    Debug::LogWarningFormat("{0}({1})Making backup file ({1})", Log::I(this), key_);
    Preferences::SetString(backupKey, Preferences::GetString(key_));
    Preferences::Save();
}

void PravelPersistenceProvider::DeleteData() {
    DeleteData(key_);
    Preferences::Save();
}

void PravelPersistenceProvider::DeleteBackup() {
    DeleteData(BackupPathOf(key_));
    Preferences::Save();
}

void PravelPersistenceProvider::FilePath(std::string filePath) {
    // With a product named "Foo", "a.dat" becomes "Foo_a.dat". Passing in what the getter returned
    // would add the name a second time.
    key_ = Application::ProductName() + "_" + filePath;
}

} // namespace Qorv
