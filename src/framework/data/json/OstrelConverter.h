#pragma once
// Lets a save refer to data assets that have no translator, by the IDs of a dictionary that its storage or variable
// brings along for one operation. Without a dictionary the converter stands aside.

#include "engine/Engine.h"
#include "engine/serialization/JsonConverter.h"

#include <unordered_map>

namespace Qorv {

class OstrelDictionary : public Object {
public:
    // An asset that is already there keeps its ID; an ID that is already taken is an error.
    void AddEntry(const std::string& guid, const Ref<DataAsset>& asset);
    // Under the asset's name.
    void AddEntry(const Ref<DataAsset>& asset);
    // A further ID for an asset of the dictionary, which is read but never written.
    void AddMigrationEntry(const std::string& guid, const Ref<DataAsset>& asset);
    bool RemoveEntry(const std::string& guid);
    bool RemoveEntry(const Ref<DataAsset>& asset);

    std::unordered_map<std::string, Ref<DataAsset>> GuidToOstrel;
    std::unordered_map<Ref<DataAsset>, std::string> OstrelToGuid;

private:
    bool IsComplete(const std::string& guid, const Ref<DataAsset>& asset) const;
};

class OstrelConverter : public ObjectJsonConverter {
public:
    bool CanConvert(const Type& type) const override { return Dictionary && type.IsA(typeid(DataAsset)); }
    void WriteJson(JsonOutput& output, Object* object) override;
    Ref<Object> ReadJson(JsonInput& input, const JsonValue& json) override;

    // Both log an error and give nothing for what the dictionary lacks.
    std::optional<std::string> ToGUID(const Ref<DataAsset>& asset) const;
    Ref<DataAsset> FromGUID(const std::string& guid) const;

    Ref<OstrelDictionary> Dictionary;
};

// Hands a dictionary, if there is one, to the shared converter until the end of the scope.
class OstrelDictionaryScope {
public:
    explicit OstrelDictionaryScope(const Ref<OstrelDictionary>& dictionary);
    ~OstrelDictionaryScope();
    OstrelDictionaryScope(const OstrelDictionaryScope&) = delete;
    OstrelDictionaryScope& operator=(const OstrelDictionaryScope&) = delete;

private:
    Ref<OstrelDictionary> previous_;
};

} // namespace Qorv
