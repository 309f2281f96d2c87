#pragma once
// One unit of the cloud save, a file or a variable, as the sync sees it: a key, a text, and whether it has changed
// since it was last uploaded.

#include "framework/data/values/UDateTime.h"

namespace Qorv {

class CloudSaveSO;

class ADataContainerSyncObject : public Object {
public:
    // The unit's key, in the cloud and in the metadata.
    virtual std::string SaveId() const = 0;
    virtual std::string GetData() = 0;
    // Replaces the unit's contents and has them saved. A text that can't be read is logged and changes nothing.
    virtual void LoadData(const std::string& data) = 0;
    // Reads the unit, unless that has happened. False if it was missing or damaged, so that defaults stand in for it.
    virtual bool ReadsWhole() = 0;

    // From now on, a local change makes it dirty.
    virtual void RegisterOnChangedHandler() = 0;
    // An override stops watching, and calls the base.
    virtual void Dispose() { cloudSaveSO_ = nullptr; }

    // Whether the player has made a change that the cloud doesn't have yet.
    bool IsDirty() const;
    void SetDirty();
    // At every change.
    Signal<ADataContainerSyncObject&>& OnDirtyChanged() { return onDirtyChanged_; }

    const Ref<Qorv::CloudSaveSO>& CloudSaveSO() const { return cloudSaveSO_; }
    UDateTime LastSyncTime() const { return lastSyncTime_; }
    void LastSyncTime(UDateTime time) { lastSyncTime_ = time; }

protected:
    explicit ADataContainerSyncObject(Ref<Qorv::CloudSaveSO> metadata) : cloudSaveSO_(std::move(metadata)) {}

    // What changes as the game starts, or as a timer ends while nobody touches the screen, isn't the player's doing.
    // It goes up only together with something that is.
    void OnChanged();

private:
    Ref<Qorv::CloudSaveSO> cloudSaveSO_;
    UDateTime lastSyncTime_;
    Signal<ADataContainerSyncObject&> onDirtyChanged_;
};

} // namespace Qorv
