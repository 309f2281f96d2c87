#pragma once
// A persistent variable that is synced by itself. Every request to save it counts as a change.

#include "framework/online/cloudsave/objects/ADataContainerSyncObject.h"

namespace Qorv {

class IPersistentDataContainer;

class PersistentVariableContainerSyncObject : public ADataContainerSyncObject {
public:
    PersistentVariableContainerSyncObject(Ref<IPersistentDataContainer> container, Ref<Qorv::CloudSaveSO> metadata);

    std::string SaveId() const override;
    std::string GetData() override;
    void LoadData(const std::string& data) override;
    bool ReadsWhole() override;
    void RegisterOnChangedHandler() override;
    void Dispose() override;

private:
    Ref<IPersistentDataContainer> container_;
};

} // namespace Qorv
