/*
 * Carries one saved value between its container file and memory. Loading registers the value with
 * its container, requests the saved data, and then parses the item that OnDataLoaded stored or
 * takes the default. From then on the value counts as valid, and the dirty flag tells the
 * container what is still to be written. LeaveStorage takes all of this back, so that the same
 * object can register and load again later.
 */
#include "framework/persistence/variables/PersistentValue.h"

#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/persistence/containers/DataContainerStorage.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

void OnDeserializationError(JsonReadError& failure) {
    if (failure.isHandled) return;
    try {
        // Only by rethrowing can the type of a stored exception be told: a value that doesn't fit
        // is logged and settled, anything else is left to end the read.
        std::rethrow_exception(failure.error);
    } catch (const JsonSerializationException&) {
        Debug::LogException(failure.error);
        failure.isHandled = true;
    } catch (...) {
        // Any other error ends the read.
    }
}

} // namespace

std::string PersistentValue::LogInfo() const {
    return Log::I(this) + "(" + SaveID_ + ")";
}

void PersistentValue::SetDirty(DirtyFlag flag) {
    if (flag != DirtyFlag::NoChange) onSaveRequested_.Invoke();
    // The flag only rises here. A weaker or equal one asks for a save above, but leaves the flag
    // and its listeners alone.
    if (flag <= dirtyFlag_) return;
    RegisterInStorageIfNot();
    // The exchange runs before the call, so listeners get the old flag as argument and already
    // find the new one in the value.
    onDirtyChangeEvent_.Invoke(*this, std::exchange(dirtyFlag_, flag));
}

void PersistentValue::ClearDirty() {
    if (IsDirty()) onDirtyChangeEvent_.Invoke(*this, std::exchange(dirtyFlag_, DirtyFlag::NoChange));
}

void PersistentValue::RegisterInStorageIfNot() {
    if (isRegisteredInStorage_) return;
    DataContainerDefinition_->AddPersistentDataContainer(*this);
    // Marked last, so that a registration that throws is tried again at the next use.
    isRegisteredInStorage_ = true;
}

// An unsaved value counts for more than the file; a mere flag doesn't.
void PersistentValue::OnDataLoaded(const Ref<DataContainerStorageItemSO>& item) {
    if (!IsDirty() || !isValueValid_) itemSO_ = item;
}

void PersistentValue::LoadValue() {
    RegisterInStorageIfNot();
    DataContainerDefinition_->RequestSavedData();
    if (itemSO_) {
        ParseEntry(itemSO_->Data);
    } else {
        TakeDefaultValue();
        WriteValueDefaults();
    }
    // Not reached when something above throws. The value then stays invalid, and the next access
    // starts the load afresh.
    isValueValid_ = true;
}

// The next change will overwrite what cannot be read of an entry, so a copy of the file is kept.
void PersistentValue::ParseEntry(const std::string& data) {
    DataContainerStorage& storage = *DataContainerDefinition_->ContainerStorage();
    try {
        // Reset for each entry, since ReadJson only sets it.
        hasPassedOverMembers_ = false;
        if (TryParseData(data)) {
            wasReadWhole_ = !hasPassedOverMembers_ && storage.IsWhole();
            if (hasPassedOverMembers_) storage.BackupData();
            return;
        }
    } catch (const JsonException&) {
        // Thrown on, it would end this start-up and every later one.
        Debug::LogException(std::current_exception());
    }
    // Reached when the parser refuses the entry or throws a JsonException. Other exceptions leave
    // this method without a backup, because they say nothing about the entry.
    storage.BackupData();
    LogUnreadable(data);
    TakeFallbackValue();
}

void PersistentValue::LogUnreadable(const std::string& data) const {
    const auto& asset = dynamic_cast<const DataAsset&>(*this);
    Debug::LogErrorFormat("[{0}]({1}) Unable to deserialize '{2}'", asset.TypeName(), asset.Name(), data);
}

bool PersistentValue::TryLoadBeforeChange() {
    if (isValueValid_) return true;
    RegisterInStorageIfNot();
    Logger::Guard([this] { LoadValue(); });
    // Gives back what LoadValue left behind, which is false if it threw, and marks the value valid
    // in either case, as the caller is about to replace it.
    return std::exchange(isValueValid_, true);
}

bool PersistentValue::TrySerializeData(std::string& data) {
    data = isValueValid_ ? SerializeValue() : "";
    return isValueValid_;
}

bool PersistentValue::TryLoadDataFromExternalString(const std::string& data, DirtyFlag flag) {
    RegisterInStorageIfNot();
    bool isParsed = false;
    // An exception counts like a refusal, and as validity and flag change only further down, a bad
    // text alters neither.
    Logger::Guard([&] { isParsed = TryParseData(data); });
    if (!isParsed) {
        LogUnreadable(data);
        return false;
    }
    isValueValid_ = true;
    SetDirty(flag);
    return true;
}

void PersistentValue::LeaveStorage() {
    // Removal comes before the clearing below, because the container may still ask a dirty value
    // for its text. The exchange keeps a second call from removing it twice.
    if (std::exchange(isRegisteredInStorage_, false) && DataContainerDefinition_)
        DataContainerDefinition_->RemovePersistentDataContainer(*this);
    onDirtyChangeEvent_.Clear();
    onSaveRequested_.Clear();
    dirtyFlag_ = DirtyFlag::NoChange;
    itemSO_ = nullptr;
    isValueValid_ = false;
    wasReadWhole_ = false;
}

bool PersistentValue::ReadJson(const std::string& data, const Type& type, void* value) {
    const auto passOver = [this](JsonReadError& failure) {
        hasPassedOverMembers_ = true;
        OnDeserializationError(failure);
    };
    const auto read = [&](JsonSerializer& shared) {
        // A copy, so that the handler, which points to this variable, isn't left behind in the
        // shared serializer.
        JsonSerializer serializer = shared;
        if (DontThrowSerializationExceptions_) serializer.Settings().errorHandlers.push_back(passOver);
        serializer.Populate(data, type, value);
    };
    return JsonNetDataStorageUtils::DeserializeOrPopulate(read, customOstrelDictionary_);
}

std::string PersistentValue::WriteJson(const Type& type, const void* value) const {
    // Must live until Serialize has returned, as the dictionary applies only within the scope.
    const OstrelDictionaryScope scope(customOstrelDictionary_);
    return SaveSerializer::GlobalJsonSerializer().Serialize(
        type, value, SerializeIndented_ ? JsonFormatting::Indented : JsonFormatting::Compact);
}

} // namespace Qorv
