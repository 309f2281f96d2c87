#include "framework/persistence/containers/DataContainerStorage.h"

#include "engine/serialization/JsonConverter.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

using Items = std::vector<Ref<DataContainerStorageItemSO>>;

class DataContainerStorageItemListConverter : public TypedJsonConverter<Items> {
    void WriteJson(JsonOutput& output, const Items& items) override {
        output.BeginObject();
        for (const auto& item : items) {
            output.Name(item->ItemID);
            output.String(item->Data);
        }
        output.EndObject();
    }

    void ReadJson(JsonInput& input, const JsonValue& json, Items& items) override {
        if (json.IsNull()) return;
        for (const auto& [id, text] : json.Members())
            items.push_back(New<DataContainerStorageItemSO>(id, input.Read<std::string>(text)));
    }
};

} // namespace

REGISTER_TYPE(DataContainerStorageSO);

void DataContainerStorageSO::Describe(TypeBuilder<DataContainerStorageSO>& type) {
    type.Base<ASaveObjectDirty>();
    type.Saved("D", &DataContainerStorageSO::ItemSOs).With<DataContainerStorageItemListConverter>();
}

// The file holds nothing but texts. With a serializer of its own it can also be saved while GlobalData is away, as it
// is in the first frames after a reboot.
void DataContainerStorage::Open(const StorageOptions& options) {
    StorageOptions own = options;
    if (!own.jsonSerializer) own.jsonSerializer = std::make_shared<JsonSerializer>(SaveSerializer::PlainSerializer());
    AJsonNetDataStorageDirty::Open(own);
}

void DataContainerStorage::AddPersistentDataContainer(IPersistentDataContainer& value) {
    RequireSaveID(value, "add");
    if (IsDisposed()) return;
    const std::string logPrefix = LogInfo() + ".AddPersistentDataContainer()";
    DropVanishedValues(logPrefix);

    const std::string id = value.SaveID();
    const auto present = std::ranges::find(persistentDataCouples_, id, &PersistentDataCouple::saveID);
    if (present == persistentDataCouples_.end()) {
        persistentDataCouples_.push_back({&value, id});
        value.OnDirtyChangeEvent().Add(Bind<&DataContainerStorage::HandleContainerDirtyChangeEvent>(this).Weak());
        value.OnDataLoaded(FindItem(id));
    } else if (present->container.Lock() == &value) {
        Debug::LogWarning(logPrefix + "  - Trying to add container which was already added. ID:" + id);
    } else {
        Debug::LogError(logPrefix + "  - Trying to add different container with the same ID '" + id + "'");
    }
}

bool DataContainerStorage::RemovePersistentDataContainer(IPersistentDataContainer& value) {
    RequireSaveID(value, "remove");
    if (IsDisposed()) return false;
    const std::string logPrefix = LogInfo() + ".RemovePersistentDataContainer()";
    DropVanishedValues(logPrefix);

    if (std::ranges::count(LiveValues(), Ref(&value)) == 0) {
        Debug::LogWarning(logPrefix + "  - Container with ID:" + value.SaveID() + " not found");
        return false;
    }
    Release(value);
    return true;
}

void DataContainerStorage::Release(IPersistentDataContainer& value) {
    value.OnDirtyChangeEvent().Remove(Bind<&DataContainerStorage::HandleContainerDirtyChangeEvent>(this));
    Logger::Guard([&] { SaveContainerEntry(value); });
    std::erase_if(persistentDataCouples_, [&](const auto& couple) { return couple.container.Lock() == &value; });
}

void DataContainerStorage::RequireSaveID(const IPersistentDataContainer& value, std::string_view verb) const {
    if (!value.SaveID().empty()) return;
    throw ArgumentException(
        Format("Trying to {0} IPersistentDataContainer with null or empty ID to storage '{1}'", verb, SaveID()));
}

void DataContainerStorage::DropVanishedValues(const std::string& logPrefix) {
    std::erase_if(persistentDataCouples_, [&](const PersistentDataCouple& couple) {
        if (!couple.container) LogVanishedValue(logPrefix, couple);
        return !couple.container;
    });
}

void DataContainerStorage::LogVanishedValue(const std::string& logPrefix, const PersistentDataCouple& couple) const {
    Debug::LogErrorFormat("{0} - Reference to container '{1}' is null (will be removed from list)", logPrefix,
                          FindItem(couple.saveID) ? couple.saveID : "N/A");
}

// A copy, since values that are called may register others.
std::vector<Ref<IPersistentDataContainer>> DataContainerStorage::LiveValues() const {
    std::vector<Ref<IPersistentDataContainer>> values;
    for (const PersistentDataCouple& couple : persistentDataCouples_)
        if (couple.container) values.push_back(couple.container.Lock());
    return values;
}

// Of two entries with one ID, the later counts.
Ref<DataContainerStorageItemSO> DataContainerStorage::FindItem(const std::string& saveID) const {
    const Items& items = Data()->ItemSOs;
    const auto found = std::find_if(items.rbegin(), items.rend(), [&](auto& item) { return item->ItemID == saveID; });
    return found == items.rend() ? nullptr : *found;
}

void DataContainerStorage::RequestSavedData() {
    FinishAsyncWork();
    if (!IsLoaded() && !IsDisposed()) Load(LoadInto::ExistingObject);
}

void DataContainerStorage::OnLoaded() {
    AJsonNetDataStorageDirty::OnLoaded();
    DropVanishedValues("[" + LogInfo() + "].OnLoaded()");
    HandOutEntries();
}

void DataContainerStorage::DeleteData() {
    AJsonNetDataStorageDirty::DeleteData();
    HandOutEntries();
}

void DataContainerStorage::HandOutEntries() {
    for (const auto& value : LiveValues())
        value->OnDataLoaded(FindItem(value->SaveID()));
}

void DataContainerStorage::HandleContainerDirtyChangeEvent(IPersistentDataContainer& value, DirtyFlag previous) {
    SetDirty(value.DirtyFlagValue());
}

std::string DataContainerStorage::MakeText() {
    // Even if no value has anything to write, the entries in the file must not be lost.
    RequestSavedData();
    for (const PersistentDataCouple& couple : persistentDataCouples_)
        if (!couple.container) LogVanishedValue(LogInfo() + ".Save()", couple);
    for (const auto& value : LiveValues())
        SaveContainerEntry(*value);
    return AJsonNetDataStorageDirty::MakeText();
}

void DataContainerStorage::SaveContainerEntry(IPersistentDataContainer& value) {
    if (!value.IsDirty()) return;
    if (std::string text; value.TrySerializeData(text)) {
        RequestSavedData();
        if (const auto item = FindItem(value.SaveID()))
            item->Data = std::move(text);
        else
            Data()->ItemSOs.push_back(New<DataContainerStorageItemSO>(value.SaveID(), std::move(text)));
    }
    value.ClearDirty();
}

void DataContainerStorage::Dispose() {
    if (IsDisposed()) return;
    const auto values = LiveValues();
    for (auto value = values.rbegin(); value != values.rend(); ++value)
        Release(**value);
    persistentDataCouples_.clear();
    if (IsDirty()) Logger::Guard([this] { Save(); });
    AJsonNetDataStorageDirty::Dispose();
}

} // namespace Qorv
