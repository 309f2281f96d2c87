#pragma once
// Where a storage keeps its text: in a file, as all of the game's do, or under a key of the preferences.

#include <string>

namespace Qorv {

class IPersistenceProvider {
public:
    virtual ~IPersistenceProvider() = default;

    // False if nothing is stored. What cannot be read or written throws.
    virtual bool Load(std::string& data) const = 0;
    virtual void SaveData(std::string_view data) = 0;
    // Copies X.dat to X.bkp, unless that exists: the first copy is the one closest to the player's real progress.
    virtual void BackupData() = 0;
    virtual void DeleteData() = 0;
    virtual void DeleteBackup() = 0;

    virtual const std::string& FilePath() const = 0;
    virtual void FilePath(std::string filePath) = 0;
    // Whether a worker thread may load and save.
    virtual bool IsThreadSafe() const = 0;
};

// A save replaces the file in one step, so a crash or a full disk leaves the previous one.
class FileSystemPersistenceProvider : public IPersistenceProvider {
public:
    explicit FileSystemPersistenceProvider(std::string filePath);

    static bool Exists(const std::string& filePath);
    static void DeleteData(const std::string& filePath);

    bool Load(std::string& data) const override;
    void SaveData(std::string_view data) override;
    void BackupData() override;
    void DeleteData() override { DeleteData(filePath_); }
    void DeleteBackup() override;

    const std::string& FilePath() const override { return filePath_; }
    void FilePath(std::string filePath) override { filePath_ = std::move(filePath); }
    bool IsThreadSafe() const override { return true; }

private:
    std::string filePath_;
};

class PravelPersistenceProvider : public IPersistenceProvider {
public:
    explicit PravelPersistenceProvider(std::string key) : key_(std::move(key)) {}

    static bool Exists(const std::string& key);
    // Unlike the others, this leaves writing the preferences to the caller.
    static void DeleteData(const std::string& key);

    bool Load(std::string& data) const override;
    void SaveData(std::string_view data) override;
    void BackupData() override;
    void DeleteData() override;
    void DeleteBackup() override;

    const std::string& FilePath() const override { return key_; }
    // Puts the product's name in front, which the constructor doesn't.
    void FilePath(std::string filePath) override;
    bool IsThreadSafe() const override { return false; }

private:
    std::string key_;
};

} // namespace Qorv
