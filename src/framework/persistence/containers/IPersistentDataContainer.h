#pragma once
// A value that is kept as one entry of a container file. Its storage and the cloud save know it only by this.

#include "framework/data/variables/IVariable.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

// One entry: a value's save ID, and its text exactly as the value made it.
struct DataContainerStorageItemSO : Object {
    DataContainerStorageItemSO(std::string itemID, std::string data)
        : ItemID(std::move(itemID)), Data(std::move(data)) {}

    std::string ItemID;
    std::string Data;
};

class IPersistentDataContainer : public virtual IDirtyFlag, public virtual IPersistentVariable<> {
public:
    // None if the file has no entry for it, or has not been read yet.
    virtual void OnDataLoaded(const Ref<DataContainerStorageItemSO>& item) = 0;
    // False while it holds no value.
    virtual bool TrySerializeData(std::string& data) = 0;
    // Takes its value from an entry text and raises the flag. A text that doesn't parse is logged and changes nothing.
    virtual bool TryLoadDataFromExternalString(const std::string& data, DirtyFlag flag) = 0;
    // Whether its value was read from an entry of an undamaged file, with nothing passed over.
    virtual bool WasReadWhole() const = 0;
    // With the previous flag.
    virtual Event<IPersistentDataContainer&, DirtyFlag>& OnDirtyChangeEvent() = 0;
    // Whenever a save is asked for, also if the flag stands that high already, and before the save can happen.
    virtual Event<>& OnSaveRequested() = 0;
};

} // namespace Qorv
