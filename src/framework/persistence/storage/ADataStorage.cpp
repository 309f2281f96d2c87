/*
 * Moves one save object's data between memory and its SaveFile. A load reads the content, inspects
 * it, and parses it into the object or falls back to the defaults; a save makes a text, writes it
 * and announces it. The asynchronous versions put the file access into a future held in work_,
 * which FinishWhenReady completes, or FinishAsyncWork if somebody needs the file sooner. Open must
 * come first, since it creates file_; Dispose empties file_, and that is what marks a storage as
 * disposed.
 */
#include "framework/persistence/storage/ADataStorage.h"

#include "framework/core/game/AGame.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/persistence/storage/DataStorageUtils.h"
#include "framework/utils/logging/Debug.h"

#include <future>

namespace Qorv {
namespace {

// A provider that belongs to the main thread does its work when the result is asked for.
template <class Work> auto StartWorker(const SaveFile& file, Work work) {
    // std::async copies the SaveFile for the worker, so the work doesn't depend on file_ staying
    // in place.
    return std::async(file.Provider().IsThreadSafe() ? std::launch::async : std::launch::deferred, std::move(work),
                      file);
}

} // namespace

// One of the two futures is valid.
struct ADataStorage::AsyncWork {
    Completion callback;
    std::future<SaveFile::Content> reading;
    std::future<void> writing;
};

ADataStorage::ADataStorage() = default;
ADataStorage::~ADataStorage() = default;

std::string ADataStorage::GetFilePath(const std::string& uniqueSaveID, const std::string& extension) {
    return DataStorageUtils::GetFilePath(uniqueSaveID + "." + extension);
}

std::string ADataStorage::GetDirectoryPath(const std::string& subPath) {
    return DataStorageUtils::GetSaveFolderPath("/" + subPath);
}

bool ADataStorage::Exists(const std::string& uniqueSaveID, const std::string& extension) {
    return FileSystemPersistenceProvider::Exists(GetFilePath(uniqueSaveID, extension));
}

void ADataStorage::DeleteSaveFile(const std::string& uniqueSaveID, const std::string& extension) {
    FileSystemPersistenceProvider::DeleteData(GetFilePath(uniqueSaveID, extension));
}

void ADataStorage::Open(const StorageOptions& options) {
    uniqueSaveID_ = options.uniqueSaveID;
    extension_ = options.extension;
    auto provider = options.persistenceProvider;
    if (!provider) provider = std::make_shared<FileSystemPersistenceProvider>(GetFilePath(uniqueSaveID_, extension_));
    file_.emplace(std::move(provider), options.password);

    if (options.autoLoad)
        Load(LoadInto::ExistingObject);
    else
        WriteDefaults();
    // Both branches have created the save object by now: a load does so through WriteDefaults,
    // even if it finds no file.
    saveObject_->OnInitialized();
}

void ADataStorage::Load(LoadInto target) {
    TakeContent(ReadFile(), target);
}

SaveFile::Content ADataStorage::ReadFile() {
    FinishAsyncWork();
    return file_ ? file_->Read() : SaveFile::Content();
}

void ADataStorage::TakeContent(const SaveFile::Content& content, LoadInto target) {
    isWhole_ = false;
    // Without usable text the object takes its defaults. Text that fails to parse or doesn't look
    // intact is backed up, and what Populate managed to read stays in the object. An empty text is
    // not backed up, as there is nothing to keep.
    if (!Inspect(content))
        WriteDefaults();
    else if (ParseData(*content.text, target) && DataStorageUtils::LooksIntact(*content.text))
        isWhole_ = true;
    else if (!content.text->empty())
        BackupData();
    isLoaded_ = true;
    OnLoaded();
}

bool ADataStorage::Inspect(const SaveFile::Content& content) {
    saveFileExists_ = content.exists;
    if (!content.exists) return false;
    // Only a locked file updates this; otherwise the earlier answer stands.
    if (IsLocked()) isFileDecrypted_ = content.text.has_value();
    if (content.text) return true;
    Debug::LogError(LogInfo() + "Unable to Decrypt file " + file_->Provider().FilePath());
    BackupData();
    return false;
}

// The game goes on even if there is no room for the copy.
void ADataStorage::BackupData() {
    if (file_) Logger::Guard([&] { file_->Provider().BackupData(); });
}

void ADataStorage::DeleteBackup() {
    if (file_) file_->Provider().DeleteBackup();
}

bool ADataStorage::ParseData(const std::string& text, LoadInto target) {
    // Dropping the object here makes the next line create a new one. With ExistingObject and an
    // object already present, neither line acts, and the text is read over the current members.
    if (target == LoadInto::NewObject) DropSaveObject();
    if (!saveObject_ || target == LoadInto::ResetObject) WriteDefaults();
    return text.empty() || Populate(text);
}

void ADataStorage::WriteDefaults() {
    if (!saveObject_) {
        saveObject_ = CreateSaveObject();
        // The hook runs before the defaults are set, so an override must not rely on the members
        // yet.
        OnSaveObjectCreated(*saveObject_);
    }
    saveObject_->WriteDefaults();
}

void ADataStorage::DropSaveObject() {
    if (const Ref<ASaveObject> dropped = std::exchange(saveObject_, nullptr)) OnSaveObjectDisposed(*dropped);
}

void ADataStorage::OnSaveObjectCreated(ASaveObject& saveObject) {
    saveObject.SaveEvent().Add(Bind<&ADataStorage::Save>(this).Weak());
}

void ADataStorage::OnSaveObjectDisposed(ASaveObject& saveObject) {
    // Otherwise an old object that somebody still holds could go on making this storage save.
    saveObject.SaveEvent().Remove(Bind<&ADataStorage::Save>(this));
}

bool ADataStorage::Save() {
    // This comes before the check because a completion callback may dispose the storage.
    FinishAsyncWork();
    if (IsDisposed()) return false;
    SaveData(MakeText());
    return true;
}

void ADataStorage::Save_Internal(const std::string& data) {
    FinishAsyncWork();
    SaveData(data);
}

void ADataStorage::SaveData(const std::string& text) {
    // This throws if the storage is disposed or the write fails, and then no save is announced.
    File().Write(text);
    AnnounceSave();
}

void ADataStorage::AnnounceSave() {
    isWhole_ = true;
    onWritten_.Invoke();
    // The weak reference lets the call lapse if the storage is gone before its turn comes.
    AGame::CallOnMainThread([storage = WeakRef(this)] {
        if (storage) storage->onSaved_.Invoke();
    });
}

bool ADataStorage::LoadAsync(const Completion& callback) {
    if (IsDisposed()) return false;
    if (IsBusy()) {
        Debug::LogWarning(LogInfo() +
                          "Calling LoadAsync while another async load is running! - Returning false without action");
        return false;
    }
    work_ = std::make_unique<AsyncWork>(AsyncWork{callback, StartWorker(*file_, &SaveFile::Read)});
    FinishWhenReady().Forget();
    return true;
}

bool ADataStorage::SaveAsync(const Completion& callback) {
    if (IsDisposed()) return false;
    if (IsBusy()) {
        Debug::LogWarning(LogInfo() +
                          "Calling SaveAsync while another async save is running! - Returning false without action");
        return false;
    }
    // The text is made here, before the worker starts, so later changes to the save object can't
    // get into a write that is under way.
    auto writing = StartWorker(*file_, [text = MakeText()](const SaveFile& file) { file.Write(text); });
    work_ = std::make_unique<AsyncWork>(AsyncWork{.callback = callback, .writing = std::move(writing)});
    OnAsyncSaveStarted();
    FinishWhenReady().Forget();
    return true;
}

Task<> ADataStorage::FinishWhenReady() {
    // Keeps the storage alive across the wait. The work may have been completed by FinishAsyncWork
    // meanwhile, so work_ is checked again afterwards.
    const Ref<ADataStorage> staysUntilThen = this;
    co_await Wait::Until(Bind<&ADataStorage::IsWorkerDone>(this));
    if (work_) CompleteWork();
}

bool ADataStorage::IsWorkerDone() const {
    // Somebody is waiting for a load, and it is worth a moment to spare them a frame. Nobody waits for a save.
    constexpr std::chrono::milliseconds PatienceWithLoads(1);
    if (!work_) return true;
    const std::future_status status = work_->reading.valid() ? work_->reading.wait_for(PatienceWithLoads)
                                                             : work_->writing.wait_for(std::chrono::seconds(0));
    // A deferred future counts as done: waiting would never make it ready, since its work runs in
    // the get() of CompleteWork.
    return status != std::future_status::timeout;
}

void ADataStorage::FinishAsyncWork() {
    // A callback may start the next operation.
    while (work_)
        CompleteWork();
}

void ADataStorage::CompleteWork() {
    // Taken out of work_ first, so the storage is no longer busy when the callback runs and the
    // callback can start another operation. If the worker threw, get() throws it again here and
    // the callback is skipped.
    const std::unique_ptr<AsyncWork> work = std::move(work_);
    Logger::Guard([&] {
        if (work->reading.valid())
            TakeContent(work->reading.get(), LoadInto::ExistingObject);
        else
            FinishWriting(*work);
        work->callback(saveObject_);
    });
}

void ADataStorage::FinishWriting(AsyncWork& work) {
    try {
        work.writing.get();
    } catch (...) {
        // The hook hears of the failure first; the rethrow then skips both AnnounceSave and the
        // callback.
        OnAsyncSaveFailed();
        throw;
    }
    AnnounceSave();
}

void ADataStorage::DeleteData() {
    // A save still running could otherwise write the file anew after its deletion.
    FinishAsyncWork();
    if (file_) file_->Provider().DeleteData();
    saveFileExists_ = false;
    WriteDefaults();
}

bool ADataStorage::DirectLoad(std::string& data) {
    const SaveFile::Content content = ReadFile();
    // A missing file and one that can't be decrypted look the same to the caller: empty text and
    // false.
    data = content.text.value_or("");
    return content.text.has_value();
}

std::optional<std::string> ADataStorage::PreloadStringValue(std::string_view propertyName) {
    const SaveFile::Content content = ReadFile();
    if (Inspect(content)) return JsonNetDataStorageUtils::PreloadStringValue(*content.text, propertyName);
    if (content.exists) WriteDefaults();
    return std::nullopt;
}

void ADataStorage::Dispose() {
    if (IsDisposed()) return;
    // Nobody is left to want what is being read.
    if (work_ && work_->reading.valid()) work_.reset();
    // Only a save can be left here; it is completed, so its data still reaches the file. Letting
    // go of a read above may still block, because a future from std::async waits for its launched
    // worker when destroyed.
    FinishAsyncWork();
    DropSaveObject();
    file_.reset();
    isLoaded_ = false;
    // The listeners are moved out before the call, so they are told once, and they find the
    // storage already disposed.
    std::exchange(onDisposed_, {}).Invoke(*this);
}

const SaveFile& ADataStorage::File() const {
    if (!file_) throw ObjectDisposedException(LogInfo() + "The storage is disposed.");
    return *file_;
}

std::string ADataStorage::LogInfo() const {
    return Log::I(this) + "(" + uniqueSaveID_ + ") ";
}

} // namespace Qorv
