#pragma once
// Keeps the saves in step with the player's cloud save. At start-up it downloads everything once and decides, unit by
// unit, whether the cloud's copy or this device's counts. From then on it only uploads, when a trigger asks for it.
//
// Nobody is told when a cloud copy is loaded, so whatever reads a save loads after this. See
// docs/framework/cloud-save.md.

#include "framework/core/services/AService.h"
#include "game/online/cloudsave/ZelCloudSaveSyncProvider.h"

namespace Qorv {
class ASyncTrigger;
class CloudSaveConfig;
class CloudSaveSO;
class IDataStorageDirty;
} // namespace Qorv

namespace Entities {

class CloudSaveSyncManager : public ALoadableServiceManager<CloudSaveSyncManager> {
public:
    static void Describe(TypeBuilder<CloudSaveSyncManager>& type);

    // Uploads everything, or what differs from the cloud once the player has changed something. It waits for an upload
    // that is under way. True if it has succeeded, or there was nothing to upload.
    Task<bool> SyncDataWithServer(bool forceAll);
    // Whether the cloud has all that the player has done.
    bool IsAllSaved() const;
    // Forgets when anything was changed or uploaded, so that every cloud copy wins at the next start.
    void InvalidateData();

    // The units. One that is added is first reconciled with the download of start-up.
    void InitializeDataContainers();
    void OnDataStorageLoaded(Ref<IDataStorageDirty> storage);
    void OnDataStorageRemoved(Ref<IDataStorageDirty> storage);
    void AddSyncObject(Ref<ADataContainerSyncObject> syncObject);
    void RemoveSyncObject(Ref<ADataContainerSyncObject> syncObject);
    void TryToUpdateDataFromServer(ADataContainerSyncObject& syncObject);

    // The reasons to upload.
    void InitializeSyncTriggers();
    void OnSyncTriggered(ASyncTrigger&) { SyncDataWithServer(/*forceAll=*/false).Forget(); }
    void OnPlatformAccountLinked() { SyncDataWithServer(/*forceAll=*/true).Forget(); }

    const Ref<ICloudSaveSyncProvider>& Provider() const { return provider_; }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    static CloudSaveConfig& Config();
    static Ref<CloudSaveSO> Metadata();

    void AdoptSignedInPlayer();
    static void SetVariablesAside();
    static bool IsOwnerSignedIn();
    ICloudSaveSyncProvider::Texts TakeTexts(bool all);
    void RecordUpload(const ICloudSaveSyncProvider::Texts& texts, DateTime started);

    Ref<ICloudSaveSyncProvider> provider_ = New<ZelCloudSaveSyncProvider>();
    ICloudSaveSyncProvider::Entries unconsumedServerData_;
    bool isCloudEmpty_ = false;
    std::vector<Ref<ADataContainerSyncObject>> syncObjects_;
    bool hasSyncObjects_ = false; // From start-up on, even if there are none.
    bool syncTriggersInitialized_ = false;
    bool isUploadingData_ = false;
};

} // namespace Entities
