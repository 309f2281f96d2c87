#pragma once
// Keeps one save object in one file of the save folder. A missing file gives the defaults; so does a damaged one, as
// far as it cannot be read, and a copy of it is kept. The storage doesn't decide when to save: its owner does, or, for
// a JsonNetDataStorageDirty, the SavingManager.
//
// Everything happens on the main thread, except the file access and the cipher of the two asynchronous operations.
// Whatever else needs the file first waits for them.

#include "framework/persistence/storage/ASaveObject.h"
#include "framework/persistence/storage/SaveFile.h"

namespace Engine {
class JsonSerializer;
}

namespace Qorv {

class OstrelDictionary;

struct StorageOptions {
    // The file's name without its extension.
    std::string uniqueSaveID;
    // From SaveKeys. Without one the file is plain JSON.
    std::string password;
    // Otherwise the object starts with its defaults, and the owner loads later.
    bool autoLoad = true;
    // Whether a dirty storage takes part in cloud saves.
    bool serverSync = false;
    std::string extension = "dat";
    // These take the place of the file, of no dictionary, and of the shared serializer.
    std::shared_ptr<IPersistenceProvider> persistenceProvider;
    Ref<OstrelDictionary> customDictionary;
    std::shared_ptr<JsonSerializer> jsonSerializer;
};

enum class LoadInto {
    NewObject,      // Those who hold the old one are left behind.
    ExistingObject, // What is read is added to its lists.
    ResetObject,    // The existing one, which takes its defaults first.
};

class IDataStorage {
public:
    virtual ~IDataStorage() = default;
    virtual const std::string& SaveID() const = 0;
    // None once the storage is disposed.
    virtual const Ref<ASaveObject>& BaseSaveObject() const = 0;
    // After every write, except while the application quits.
    virtual Event<>& OnSaved() = 0;
    // The same, but also while it quits. This is for keeping records of the file; most listeners are gone by then.
    virtual Event<>& OnWritten() = 0;
    // Asks for a save at the next pause, if the storage has a flag.
    virtual void SetAsDirty() {}
    // Deletes the file and writes the defaults into the save object.
    virtual void DeleteData() = 0;
    // Waits for a running asynchronous operation and completes it.
    virtual void FinishAsyncWork() = 0;
};

class ADataStorage : public Object, public virtual IDataStorage, public virtual ISavableObject {
public:
    ~ADataStorage() override;

    static std::string GetFilePath(const std::string& uniqueSaveID, const std::string& extension = "dat");
    static std::string GetDirectoryPath(const std::string& subPath);
    static bool Exists(const std::string& uniqueSaveID, const std::string& extension = "dat");
    static void DeleteSaveFile(const std::string& uniqueSaveID, const std::string& extension = "dat");

    // These throw if the file cannot be read or written. Once disposed, nothing is saved and the answer is false.
    void Load(LoadInto target);
    bool Save() override;
    // False, with a warning, while either of the two runs. A failure is logged, and the callback isn't called.
    virtual bool LoadAsync(const Completion& callback);
    bool SaveAsync(const Completion& callback) override;
    bool IsBusy() const { return work_ != nullptr; }
    void FinishAsyncWork() override;

    void WriteDefaults();
    void DeleteData() override;
    // Keeps a copy of the file as it is, unless there is one already.
    void BackupData();
    void DeleteBackup();
    // The file's plain text, without a backup or any effect on the save object.
    bool DirectLoad(std::string& data);
    // The first text under that name in the file, at any depth.
    std::optional<std::string> PreloadStringValue(std::string_view propertyName);
    // Writes the text as if it were the save object's.
    void Save_Internal(const std::string& data);
    virtual void Dispose();

    const std::string& SaveID() const override { return uniqueSaveID_; }
    const std::string& SaveFileExtension() const { return extension_; }
    const Ref<ASaveObject>& BaseSaveObject() const override { return saveObject_; }
    bool IsLoaded() const { return isLoaded_; }
    // False while the save object stands in for a file that was missing or damaged, until the next save.
    bool IsWhole() const { return isWhole_; }
    bool IsLocked() const { return file_ && file_->IsLocked(); }
    bool IsDisposed() const { return !file_; }
    // What the last look at the file found.
    bool SaveFileExists() const { return saveFileExists_; }
    bool IsFileDecrypted() const { return isFileDecrypted_; }
    std::string LogInfo() const;

    Event<>& OnSaved() override { return onSaved_; }
    Event<>& OnWritten() override { return onWritten_; }
    Event<ADataStorage&>& OnDisposed() { return onDisposed_; }

protected:
    ADataStorage();
    // The second half of creation, which may call virtual functions.
    virtual void Open(const StorageOptions& options);

    virtual Ref<ASaveObject> CreateSaveObject() const = 0;
    virtual void OnSaveObjectCreated(ASaveObject& saveObject);
    virtual void OnSaveObjectDisposed(ASaveObject& saveObject);

    // False if the text could not be read to its end.
    bool ParseData(const std::string& text, LoadInto target);
    virtual bool Populate(const std::string& text) = 0;
    virtual void OnLoaded() { saveObject_->OnLoaded(); }

    virtual std::string MakeText() = 0;
    virtual void SaveData(const std::string& text);
    virtual void OnAsyncSaveStarted() {}
    virtual void OnAsyncSaveFailed() {}

    const SaveFile& File() const;

private:
    struct AsyncWork;

    SaveFile::Content ReadFile();
    void TakeContent(const SaveFile::Content& content, LoadInto target);
    // False if there is no text to be had from it.
    bool Inspect(const SaveFile::Content& content);
    void DropSaveObject();
    void AnnounceSave();

    Task<> FinishWhenReady();
    bool IsWorkerDone() const;
    void CompleteWork();
    void FinishWriting(AsyncWork& work);

    std::string uniqueSaveID_;
    std::string extension_;
    std::optional<SaveFile> file_;
    Ref<ASaveObject> saveObject_;
    std::unique_ptr<AsyncWork> work_;
    bool isLoaded_ = false;
    bool isWhole_ = false;
    bool saveFileExists_ = false;
    bool isFileDecrypted_ = false;
    Event<> onSaved_;
    Event<> onWritten_;
    Event<ADataStorage&> onDisposed_;
};

// Gives a kind of storage its type of save object, and the class TStorage its Create.
template <class T, class TBase, class TStorage> class StorageOf : public TBase {
public:
    static Ref<TStorage> Create(const StorageOptions& options) {
        const Ref<TStorage> storage = New<TStorage>();
        static_cast<StorageOf&>(*storage).Open(options);
        return storage;
    }

    Ref<T> Data() const { return static_cast<T*>(this->BaseSaveObject().Get()); }

private:
    Ref<ASaveObject> CreateSaveObject() const override { return New<T>(); }
};

} // namespace Qorv
