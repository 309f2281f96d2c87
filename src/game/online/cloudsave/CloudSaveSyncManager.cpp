#include "game/online/cloudsave/CloudSaveSyncManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Finally.h"
#include "engine/base/Strings.h"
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

std::string FingerprintOf(const std::string& text) {
    constexpr std::size_t Digits = 16;
    return Encoding::ToHex(Crypto::Sha256(text)).substr(0, Digits);
}

// Whether the device's copy does. The times are asked only if both have changed since they were the same.
bool CountsOver(const CloudDataEntry& inCloud, const std::string& saveID, const CloudSaveSO& metadata) {
    CloudSaveSO::SyncData last;
    metadata.TryGetCloudSaveTriggeredTimestamp(saveID, last);
    if (Strings::Contains(last.Fingerprints, FingerprintOf(inCloud.Value))) return true;
    UDateTime changed;
    if (!metadata.TryGetLocalSaveTimestamp(saveID, changed)) return false;

    const DateTime stored = inCloud.Modified ? inCloud.Modified->UTC() : DateTime::MinValue;
    if (stored < changed.UTC()) return true;
    // A change that was made while our own upload was under way is not in it.
    return last.IsDuringThisSync(stored) && last.IsDuringThisSync(changed.UTC());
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
    isCloudEmpty_ = unconsumedServerData_.empty();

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

void CloudSaveSyncManager::TryToUpdateDataFromServer(ADataContainerSyncObject& syncObject) {
    const std::string saveID = syncObject.SaveId();
    const auto inCloud = unconsumedServerData_.extract(saveID);
    // An update may have brought it. It goes up with the next upload, but causes none.
    if (!inCloud) return Metadata()->TrySetCloudSaveTriggeredTimestamp(saveID, {});

    const CloudDataEntry& entry = inCloud.mapped();
    // What is known of a unit can outlive its file, and the defaults in its place must not win.
    const bool isReplaced = !CountsOver(entry, saveID, *Metadata()) || !syncObject.ReadsWhole();
    if (isReplaced) syncObject.LoadData(entry.Value);
    // The cloud may have a change though the answer to its upload was lost.
    if (isReplaced || syncObject.GetData() == entry.Value) Metadata()->ForgetLocalSaveTimestamp(saveID);
    Metadata()->TrySetCloudSaveTriggeredTimestamp(saveID, {.Fingerprints = FingerprintOf(entry.Value)});
}

void CloudSaveSyncManager::InitializeSyncTriggers() {
    for (const Ref<ASyncTrigger>& trigger : Config().SyncTriggers()) {
        trigger->ClearEvents();
        trigger->Register();
        trigger->OnSyncTriggered().Add(Bind<&CloudSaveSyncManager::OnSyncTriggered>(this));
    }
    syncTriggersInitialized_ = true;
}

Task<bool> CloudSaveSyncManager::SyncDataWithServer(bool forceAll) {
    while (isUploadingData_)
        co_await Wait::NextFrame();
    if (!hasSyncObjects_ || IsDestroyed()) co_return false;
    if (!forceAll && IsAllSaved()) co_return true;
    // The game runs on while its account is deleted, or another one is signed in to be recovered at the next start.
    if (!IsOwnerSignedIn()) co_return false;

    isUploadingData_ = true;
    const Finally end([this] { isUploadingData_ = false; });
    const ICloudSaveSyncProvider::Texts texts = TakeTexts(forceAll);
    const DateTime started = Clock::UtcNow();
    const bool isStored = co_await provider_->SaveDataToCloud(texts);
    if (isStored)
        RecordUpload(texts, started);
    else
        Debug::LogErrorFormat("[CloudSave] Data {0} couldn't be synced", texts.size());
    co_return isStored;
}

// What differs from the cloud's copy goes up. It is remembered before, since the game may end before the answer comes.
ICloudSaveSyncProvider::Texts CloudSaveSyncManager::TakeTexts(bool all) {
    ICloudSaveSyncProvider::Texts texts;
    for (const Ref<ADataContainerSyncObject>& unit : syncObjects_) {
        const std::string text = unit->GetData(), fingerprint = FingerprintOf(text);
        CloudSaveSO::SyncData last;
        Metadata()->TryGetCloudSaveTriggeredTimestamp(unit->SaveId(), last);
        if (!all && !unit->IsDirty() && last.Fingerprints == fingerprint) continue;
        Metadata()->AddFingerprint(unit->SaveId(), fingerprint);
        texts[unit->SaveId()] = text;
    }
    return texts;
}

void CloudSaveSyncManager::RecordUpload(const ICloudSaveSyncProvider::Texts& texts, DateTime started) {
    isCloudEmpty_ = false;
    const DateTime completed = Clock::UtcNow();
    for (const Ref<ADataContainerSyncObject>& unit : syncObjects_) {
        const auto sent = texts.find(unit->SaveId());
        if (sent == texts.end()) continue;
        const auto& [saveID, text] = *sent;
        Metadata()->TrySetCloudSaveTriggeredTimestamp(saveID, {started, completed, FingerprintOf(text)});
        // It may have changed meanwhile.
        if (unit->GetData() == text) Metadata()->ForgetLocalSaveTimestamp(saveID);
    }
    if (!syncTriggersInitialized_) return;
    for (const Ref<ASyncTrigger>& trigger : Config().SyncTriggers())
        trigger->OnDataSynced(started);
}

bool CloudSaveSyncManager::IsAllSaved() const {
    return !isCloudEmpty_ && std::ranges::none_of(syncObjects_, [](const Ref<ADataContainerSyncObject>& unit) {
        return unit->IsDirty() && Config().IsProgress(unit->SaveId());
    });
}

void CloudSaveSyncManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    for (const Ref<ADataContainerSyncObject>& unit : syncObjects_)
        unit->Dispose();
}

} // namespace Entities
