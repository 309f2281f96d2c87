#pragma once
// The storage whose file is written by the save serializer. It needs GlobalData, unless it brings its own serializer.
//
//     const auto storage = JsonNetDataStorage<Diary>::Create({.uniqueSaveID = "diary"});
//     storage->Data()->pages.push_back(page);
//     storage->Save();

#include "engine/json/JsonValue.h"
#include "framework/persistence/storage/ADataStorage.h"

namespace Qorv {

enum class Encryption { AsTheFile, Disabled };

class AJsonNetDataStorage : public ADataStorage {
public:
    // The save object as a text and back, for the cloud; the file isn't touched. A text that cannot be decrypted or
    // read is logged, changes nothing and gives false.
    std::string ExternalSaveData(Encryption encryption, JsonFormatting formatting = JsonFormatting::Compact);
    bool ExternalLoadData(const std::string& data, LoadInto target, Encryption encryption);

    std::string GetIndentedJsonString() { return GetSerializedData(Serializer(), JsonFormatting::Indented); }
    std::string GetSerializedData(JsonSerializer& serializer, JsonFormatting formatting);

protected:
    void Open(const StorageOptions& options) override;
    void OnSaveObjectCreated(ASaveObject& saveObject) override;
    void OnSaveObjectDisposed(ASaveObject& saveObject) override;
    bool Populate(const std::string& text) override { return ReadInto(*BaseSaveObject(), text); }
    std::string MakeText() override { return GetSerializedData(Serializer(), JsonFormatting::Compact); }

private:
    JsonSerializer& Serializer() const;
    bool ReadInto(ASaveObject& saveObject, const std::string& text) const;

    std::shared_ptr<JsonSerializer> ownSerializer_;
    Ref<OstrelDictionary> customDictionary_;
};

template <class T> class JsonNetDataStorage : public StorageOf<T, AJsonNetDataStorage, JsonNetDataStorage<T>> {};

} // namespace Qorv
