#pragma once
// A storage as the SavingManager and its listeners see it.

#include "framework/persistence/storage/ADataStorage.h"

namespace Qorv {

enum class SavingTime { None, ApplicationPaused, OneSecond, EndOfFrame };

class IDataStorageDirty : public virtual IDataStorage {
public:
    virtual SavingTime CurrentSavingTime() const = 0;
    // With the previous time.
    virtual Event<IDataStorageDirty&, SavingTime>& OnSavingTimeChangeEvent() = 0;
    // Saves, whatever the time.
    virtual void SaveEventHandle(SavingTime savingTime) = 0;
    virtual void OnApplicationQuit() = 0;

    virtual bool ServerSync() const = 0;
    // Most storages belong to a service, and the next boot makes new ones from their files.
    virtual bool OutlivesReboot() const { return false; }
};

} // namespace Qorv
