#include "game/online/cloudsave/CloudSaveSyncManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Finally.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/cloudsave/CloudSaveConfig.h"
#include "framework/online/cloudsave/CloudSaveSO.h"
#include "framework/online/cloudsave/objects/DataStorageSyncObject.h"
#include "framework/online/cloudsave/objects/PersistentVariableContainerSyncObject.h"
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"
#include "framework/persistence/containers/DataContainerStorage.h"
#include "framework/persistence/storage/SavingManager.h"

namespace Entities {
namespace {

void SetAllDirty(const std::vector<Ref<ADataContainerSyncObject>>& units, bool isDirty) {
    for (const Ref<ADataContainerSyncObject>& unit : units)
        unit->IsDirty(isDirty);
}

std::string FingerprintOf(const std::string& text) {
    constexpr std::size_t Digits = 16;
    return Encoding::ToHex(Crypto::Sha256(text)).substr(0, Digits);
}

} // namespace

REGISTER_TYPE(CloudSaveSyncManager);

void CloudSaveSyncManager::Describe(TypeBuilder<CloudSaveSyncManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
}

CloudSaveConfig& CloudSaveSyncManager::Config() {
    return *CloudSaveGlobalData::Instance()->Config();
}

Ref<CloudSaveSO> CloudSaveSyncManager::Metadata() {
    return Config().MetadataVariable()->GetValue();
}

void CloudSaveSyncManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<AuthenticationManager>();
}

Task<> CloudSaveSyncManager::LoadRoutine(Action<float>) {
    co_await provider_->Initialize();
    unconsumedServerData_ = co_await provider_->LoadDataFromServer();
    if (IsDestroyed()) co_return;

    AdoptSignedInPlayer();
    InitializeDataContainers();
    if (const auto account = AGame::Service<AuthenticationManager>())
        account->OnPlatformAccountLinked().AddListener(Bind<&CloudSaveSyncManager::OnPlatformAccountLinked>(this));
    AGame::WhenLoadedPromise()->Then(Bind<&CloudSaveSyncManager::InitializeSyncTriggers>(this));
}

// Changes that were made as somebody else must not win against this player's cloud save, however new they are. Nor may
// they fill its gaps: an older version of the game has uploaded no copy of a newer variable.
void CloudSaveSyncManager::AdoptSignedInPlayer() {
    const auto account = AGame::Service<AuthenticationManager>();
    if (!account || !account->IsSignedIn() || IsOwnerSignedIn()) return;
    const bool isProgressOfAnother = !Metadata()->PlayerID().empty();
    if (isProgressOfAnother && !unconsumedServerData_.empty()) Logger::Guard([] { SetVariablesAside(); });
    Logger::Guard([this] { InvalidateData(); }); // A full disk is no reason not to start.
    Metadata()->PlayerID(account->PlayerId().value());
}

void CloudSaveSyncManager::SetVariablesAside() {
    const auto storage = Config().MetadataVariable()->ContainerDefinition()->ContainerStorage();
    storage->BackupData();
    storage->DeleteData();
}

bool CloudSaveSyncManager::IsOwnerSignedIn() {
    const auto account = AGame::Service<AuthenticationManager>();
    return !account || (account->IsSignedIn() && account->PlayerId() == Metadata()->PlayerID());
}

void CloudSaveSyncManager::InvalidateData() {
    Metadata()->ClearData();
}

void CloudSaveSyncManager::InitializeDataContainers() {
    syncObjects_.clear();
    hasSyncObjects_ = true;
    for (const Ref<AVariable<>>& variable : Config().VariablesToSyncWithServer())
        if (const auto container = variable.As<IPersistentDataContainer>())
            AddSyncObject(New<PersistentVariableContainerSyncObject>(container, Metadata()));

    const Ref<SavingManager> saving = SavingManager::Instance();
    for (const Ref<IDataStorageDirty>& storage : SavingManager::Storages(saving->DataStorages()))
        OnDataStorageLoaded(storage);
    saving->OnDataStorageAdded().AddUnique(Bind<&CloudSaveSyncManager::OnDataStorageLoaded>(this));
    saving->OnDataStorageRemoved().AddUnique(Bind<&CloudSaveSyncManager::OnDataStorageRemoved>(this));
}

void CloudSaveSyncManager::OnDataStorageLoaded(Ref<IDataStorageDirty> storage) {
    if (storage->ServerSync()) AddSyncObject(New<DataStorageSyncObject>(storage, Metadata()));
}

void CloudSaveSyncManager::OnDataStorageRemoved(Ref<IDataStorageDirty> storage) {
    if (!storage->ServerSync()) return;
    const auto found = std::ranges::find_if(syncObjects_, [&](const Ref<ADataContainerSyncObject>& unit) {
        return unit.Is<DataStorageSyncObject>() && unit->SaveId() == storage->SaveID();
    });
    if (found != syncObjects_.end()) RemoveSyncObject(*found);
}

// The unit is watched only afterwards, since loading the cloud's copy is no local change.
void CloudSaveSyncManager::AddSyncObject(Ref<ADataContainerSyncObject> syncObject) {
    syncObjects_.push_back(syncObject);
    hasSyncObjects_ = true;
    Logger::Guard([&] { TryToUpdateDataFromServer(*syncObject); });
    syncObject->RegisterOnChangedHandler();
    provider_->RegisterSyncObject(*syncObject);
}

void CloudSaveSyncManager::RemoveSyncObject(Ref<ADataContainerSyncObject> syncObject) {
    provider_->UnregisterSyncObject(*syncObject);
    syncObject->Dispose();
    std::erase(syncObjects_, syncObject);
}

// The time of a change can outlive the file that held the change, and the defaults in its place must not win.
void CloudSaveSyncManager::TryToUpdateDataFromServer(ADataContainerSyncObject& syncObject) {
    const auto inCloud = unconsumedServerData_.extract(syncObject.SaveId());
    if (!inCloud || (HasChangedSince(inCloud.key(), inCloud.mapped()) && syncObject.ReadsWhole()))
        syncObject.IsDirty(true);
    else
        syncObject.LoadData(inCloud.mapped().Value);
}

bool CloudSaveSyncManager::HasChangedSince(const std::string& saveID, const CloudDataEntry& entry) {
    UDateTime changed;
    if (!Metadata()->TryGetLocalSaveTimestamp(saveID, changed)) return false;
    std::optional<CloudSaveSO::SyncData> upload;
    const bool hasUploaded = Metadata()->TryGetCloudSaveTriggeredTimestamp(saveID, upload);
    // If nobody has written there since this device, only its own clock counts, however wrong it is.
    if (hasUploaded && upload->Fingerprint == FingerprintOf(entry.Value))
        return upload->SyncTriggered.UTC() < changed.UTC();

    const DateTime stored = entry.Modified ? entry.Modified->UTC() : DateTime::MinValue;
    if (stored < changed.UTC()) return true;
    // A change that was made while our own upload was under way is not in it.
    return hasUploaded && upload->IsDuringThisSync(stored) && upload->IsDuringThisSync(changed.UTC());
}

void CloudSaveSyncManager::InitializeSyncTriggers() {
    for (const Ref<ASyncTrigger>& trigger : Config().SyncTriggers()) {
        trigger->ClearEvents();
        trigger->Register();
        trigger->OnSyncTriggered().Add(Bind<&CloudSaveSyncManager::OnSyncTriggered>(this));
    }
    syncTriggersInitialized_ = true;
}

void CloudSaveSyncManager::OnSyncTriggered(ASyncTrigger&) {
    if (!isUploadingData_) SyncDataWithServer(/*forceAll=*/false).Forget();
}

Task<bool> CloudSaveSyncManager::SyncDataWithServer(bool forceAll) {
    if (!hasSyncObjects_) co_return false;
    SyncObjects units = syncObjects_;
    if (!forceAll) std::erase_if(units, [](const Ref<ADataContainerSyncObject>& unit) { return !unit->IsDirty(); });
    if (units.empty()) co_return true;
    // The game runs on while its account is deleted, or another one is signed in to be recovered at the next start.
    if (!IsOwnerSignedIn()) co_return false;

    try {
        if (co_await Upload(units)) co_return true;
    } catch (...) {
        SetAllDirty(units, true);
        throw;
    }
    Debug::LogErrorFormat("[CloudSave] Data {0} couldn't be synced", units.size());
    SetAllDirty(units, true);
    co_return false;
}

// The units count as clean from the start, so that a change during the upload makes them dirty again.
Task<bool> CloudSaveSyncManager::Upload(SyncObjects units) {
    ICloudSaveSyncProvider::Texts texts;
    for (const Ref<ADataContainerSyncObject>& unit : units)
        texts[unit->SaveId()] = unit->GetData();
    SetAllDirty(units, false);
    const DateTime started = Clock::UtcNow();

    isUploadingData_ = true;
    const Finally end([this] { isUploadingData_ = false; });
    const bool isStored = co_await provider_->SaveDataToCloud(texts);
    if (isStored) RecordUpload(texts, started);
    co_return isStored;
}

void CloudSaveSyncManager::RecordUpload(const ICloudSaveSyncProvider::Texts& texts, DateTime started) {
    const DateTime completed = Clock::UtcNow();
    for (const auto& [saveID, text] : texts)
        Metadata()->TrySetCloudSaveTriggeredTimestamp(saveID, {started, completed, FingerprintOf(text)});
    if (!syncTriggersInitialized_) return;
    for (const Ref<ASyncTrigger>& trigger : Config().SyncTriggers())
        trigger->OnDataSynced();
}

bool CloudSaveSyncManager::IsAllSaved() const {
    return std::ranges::none_of(syncObjects_,
                                [](const Ref<ADataContainerSyncObject>& unit) { return unit->IsDirty(); });
}

void CloudSaveSyncManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    for (const Ref<ADataContainerSyncObject>& unit : syncObjects_)
        unit->Dispose();
}

} // namespace Entities
