#pragma once
// Which variables take part in the cloud save, and what causes an upload. The asset check sees to it that every
// variable in the metadata's file is listed: one that isn't would stay behind when the player changes devices.

#include "engine/assets/ICheckedAsset.h"
#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

template <class T> class AVariable;
class ASyncTrigger;
class CloudSaveVariable;

class CloudSaveConfig : public DataAsset, public virtual ICheckedAsset {
public:
    using Triggers = std::vector<Ref<ASyncTrigger>>;
    using Variables = std::vector<Ref<AVariable<void>>>;

    static void Describe(TypeBuilder<CloudSaveConfig>& type);

    const Triggers& SyncTriggers() const { return SyncTriggers_; }
    void SyncTriggers(Triggers triggers) { SyncTriggers_ = std::move(triggers); }
    const Ref<CloudSaveVariable>& MetadataVariable() const { return MetadataVariable_; }
    const Variables& VariablesToSyncWithServer() const { return VariablesToSyncWithServer_; }
    // False for a unit that also changes while the player does nothing. It is no reason to upload.
    bool IsProgress(const std::string& saveID) const;

    void Check(const Location& file) override;

private:
    bool BelongsInList(const Ref<AVariable<void>>& variable) const;
    std::string HowToList(const std::string& assetID) const;

    Triggers SyncTriggers_;
    Ref<CloudSaveVariable> MetadataVariable_;
    Variables VariablesToSyncWithServer_;
    std::vector<std::string> UnitsWithoutProgress_;
};

class CloudSaveGlobalData : public AGlobalDataObject<CloudSaveGlobalData> {
public:
    static void Describe(TypeBuilder<CloudSaveGlobalData>& type);

    const Ref<CloudSaveConfig>& Config() const { return Config_; }

private:
    Ref<CloudSaveConfig> Config_;
};

} // namespace Qorv
