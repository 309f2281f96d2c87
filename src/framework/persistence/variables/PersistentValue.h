#pragma once
// The part of a persistent variable that doesn't depend on the type of its value: its place in a container file, its
// dirty flag, and the moment at which its entry is read.

#include "framework/persistence/containers/DataContainerDefinition.h"
#include "framework/persistence/containers/IPersistentDataContainer.h"

namespace Qorv {

class OstrelDictionary;

class PersistentValue : public virtual IPersistentDataContainer {
public:
    std::string SaveID() const override { return SaveID_; }
    void SaveID(std::string saveID) { SaveID_ = std::move(saveID); }
    const Ref<DataContainerDefinition>& ContainerDefinition() const { return DataContainerDefinition_; }
    void ContainerDefinition(Ref<DataContainerDefinition> definition) {
        DataContainerDefinition_ = std::move(definition);
    }
    PersistentVariableLoadMode LoadMode() const { return LoadMode_; }
    void LoadMode(PersistentVariableLoadMode mode) { LoadMode_ = mode; }
    bool SerializeIndented() const { return SerializeIndented_; }
    void SerializeIndented(bool isIndented) { SerializeIndented_ = isIndented; }
    const Ref<OstrelDictionary>& CustomOstrelDictionary() const { return customOstrelDictionary_; }
    void CustomOstrelDictionary(Ref<OstrelDictionary> dictionary) { customOstrelDictionary_ = std::move(dictionary); }

    // Whether the value has been read, set or given its default.
    bool IsValueValid() const { return isValueValid_; }
    // Whether it is valid and had an entry when the file was read.
    bool IsDefinedInStorage() const { return isValueValid_ && itemSO_; }
    bool WasReadWhole() const override { return wasReadWhole_; }
    std::string LogInfo() const;

    void SetDirty(DirtyFlag flag) override;
    void ClearDirty() override;
    DirtyFlag DirtyFlagValue() const override { return dirtyFlag_; }
    Event<IPersistentDataContainer&, DirtyFlag>& OnDirtyChangeEvent() override { return onDirtyChangeEvent_; }
    Event<>& OnSaveRequested() override { return onSaveRequested_; }

    void OnDataLoaded(const Ref<DataContainerStorageItemSO>& item) override;
    bool TrySerializeData(std::string& data) override;
    bool TryLoadDataFromExternalString(const std::string& data, DirtyFlag flag) override;

protected:
    // An entry that cannot be read is logged and gives the fallback. After any other error the value stays invalid.
    virtual void LoadValue();
    // For a value that is about to be replaced: an error is only logged. False after one.
    bool TryLoadBeforeChange();
    // Hands in a dirty value's text, and forgets everything.
    void LeaveStorage();

    // When it fails or throws, the value is as it was.
    virtual bool TryParseData(const std::string& data) = 0;
    virtual std::string SerializeValue() = 0;
    virtual void TakeDefaultValue() = 0;
    // In place of an entry that could not be read.
    virtual void TakeFallbackValue() { TakeDefaultValue(); }
    // After the default was taken because there was no entry.
    virtual void WriteValueDefaults() {}

    // Through the save serializer, with this variable's options. False if a missing member ended the read.
    bool ReadJson(const std::string& data, const Type& type, void* value);
    std::string WriteJson(const Type& type, const void* value) const;

    std::string SaveID_;
    Ref<DataContainerDefinition> DataContainerDefinition_;
    PersistentVariableLoadMode LoadMode_ = PersistentVariableLoadMode::OnDemand;
    bool SerializeIndented_ = false;
    // A member that doesn't fit is logged and passed over, instead of ending the read.
    bool DontThrowSerializationExceptions_ = false;

private:
    void RegisterInStorageIfNot();
    void ParseEntry(const std::string& data);
    void LogUnreadable(const std::string& data) const;

    Ref<OstrelDictionary> customOstrelDictionary_;
    Ref<DataContainerStorageItemSO> itemSO_;
    DirtyFlag dirtyFlag_ = DirtyFlag::NoChange;
    bool isValueValid_ = false;
    bool wasReadWhole_ = false;
    bool hasPassedOverMembers_ = false; // In the last read.
    bool isRegisteredInStorage_ = false;
    Event<IPersistentDataContainer&, DirtyFlag> onDirtyChangeEvent_;
    Event<> onSaveRequested_;
};

} // namespace Qorv
