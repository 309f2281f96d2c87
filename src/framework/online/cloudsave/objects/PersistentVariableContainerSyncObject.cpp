/*
 * Syncs a single persistent variable through its container, which does the serializing and
 * loading. The variable is read lazily, so GetData and ReadsWhole both touch its value before they
 * ask the container for anything else. Changes are heard when a save is requested, not when it has
 * been written.
 */
#include "framework/online/cloudsave/objects/PersistentVariableContainerSyncObject.h"

#include "engine/objects/Any.h"
#include "framework/persistence/containers/IPersistentDataContainer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

PersistentVariableContainerSyncObject::PersistentVariableContainerSyncObject(Ref<IPersistentDataContainer> container,
                                                                             Ref<Qorv::CloudSaveSO> metadata)
    : ADataContainerSyncObject(std::move(metadata)), container_(std::move(container)) {}

std::string PersistentVariableContainerSyncObject::SaveId() const {
    return container_->SaveID();
}

std::string PersistentVariableContainerSyncObject::GetData() {
    container_->GetObjectValue(); // A variable reads its entry at the first use.
    // On failure the error is logged and the result is an empty text, which is all the caller gets
    // to see.
    if (std::string data; container_->TrySerializeData(data)) return data;
    Debug::LogError("Couldn't serialize data");
    return {};
}

void PersistentVariableContainerSyncObject::LoadData(const std::string& data) {
    container_->TryLoadDataFromExternalString(data, DirtyFlag::OnEndOfFrame);
}

bool PersistentVariableContainerSyncObject::ReadsWhole() {
    // This has to come before WasReadWhole, which can only tell about a read that has been tried.
    Logger::Guard([this] { container_->GetObjectValue(); });
    return container_->WasReadWhole();
}

void PersistentVariableContainerSyncObject::RegisterOnChangedHandler() {
    // AddUnique keeps a repeated registration from reporting each request twice.
    container_->OnSaveRequested().AddUnique(Bind<&PersistentVariableContainerSyncObject::OnChanged>(this).Weak());
}

void PersistentVariableContainerSyncObject::Dispose() {
    if (container_) container_->OnSaveRequested().Remove(Bind<&PersistentVariableContainerSyncObject::OnChanged>(this));
    ADataContainerSyncObject::Dispose();
}

} // namespace Qorv
