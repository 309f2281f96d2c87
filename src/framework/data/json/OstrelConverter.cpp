/*
 * Writes data assets as IDs and finds them again by ID, through the two maps of a dictionary.
 * AddEntry fills both maps, while a migration entry goes only into GuidToOstrel, so several IDs
 * can lead to an asset that has one ID for writing. All serializers that hold the shared converter
 * see its current Dictionary, which OstrelDictionaryScope swaps and puts back.
 */
#include "framework/data/json/OstrelConverter.h"

#include "framework/data/json/SaveSerializer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void OstrelDictionary::AddEntry(const std::string& guid, const Ref<DataAsset>& asset) {
    // A known asset is turned away before its ID is looked at, so adding the same pair twice is no
    // error.
    if (!IsComplete(guid, asset) || OstrelToGuid.contains(asset)) return;
    // A taken ID throws before the second map is touched, which keeps the two in step.
    if (!GuidToOstrel.emplace(guid, asset).second) throw ArgumentException("The ID '" + guid + "' is taken.");
    OstrelToGuid.emplace(asset, guid);
}

void OstrelDictionary::AddEntry(const Ref<DataAsset>& asset) {
    if (asset)
        AddEntry(asset->Name(), asset);
    else
        Debug::LogError(Log::I(this) + "AddEntry([1]) - ostrel is null!");
}

// An ID that is already in use stays with its asset, without an error.
void OstrelDictionary::AddMigrationEntry(const std::string& guid, const Ref<DataAsset>& asset) {
    if (!IsComplete(guid, asset)) return;
    if (OstrelToGuid.contains(asset))
        GuidToOstrel.emplace(guid, asset);
    else
        Debug::LogError(Log::I(this) + "Cannot add a migration for '" + asset->Name() +
                        "', which is not in the dictionary!");
}

// The entry taken out of the first map tells which asset to erase from the second. An unknown ID
// gives an empty entry and false.
bool OstrelDictionary::RemoveEntry(const std::string& guid) {
    const auto entry = GuidToOstrel.extract(guid);
    if (entry) OstrelToGuid.erase(entry.mapped());
    return !entry.empty();
}

bool OstrelDictionary::RemoveEntry(const Ref<DataAsset>& asset) {
    const auto entry = OstrelToGuid.extract(asset);
    if (entry) GuidToOstrel.erase(entry.mapped());
    return !entry.empty();
}

bool OstrelDictionary::IsComplete(const std::string& guid, const Ref<DataAsset>& asset) const {
    if (!asset)
        Debug::LogError(Log::I(this) + "AddEntry([2]) - ostrel is null!");
    else if (guid.empty())
        Debug::LogError(Log::I(this) + "AddEntry([2]) - guid is null or empty!");
    return asset && !guid.empty();
}

// An asset without an ID is written as null, just like a null reference. The cast relies on
// CanConvert, which admits only data assets.
void OstrelConverter::WriteJson(JsonOutput& output, Object* object) {
    const auto guid = object ? ToGUID(static_cast<DataAsset*>(object)) : std::nullopt;
    if (guid)
        output.String(*guid);
    else
        output.Null();
}

Ref<Object> OstrelConverter::ReadJson(JsonInput& input, const JsonValue& json) {
    return FromGUID(json.IsString() ? json.AsString() : "");
}

// Needs a dictionary in place and an asset that isn't null, whose name goes into the error.
std::optional<std::string> OstrelConverter::ToGUID(const Ref<DataAsset>& asset) const {
    const auto found = Dictionary->OstrelToGuid.find(asset);
    if (found != Dictionary->OstrelToGuid.end()) return found->second;
    Debug::LogError("[OstrelConverter] ToGUID() - unable to translate Ostrel '" + asset->Name() + "'");
    return std::nullopt;
}

Ref<DataAsset> OstrelConverter::FromGUID(const std::string& guid) const {
    const auto found = Dictionary->GuidToOstrel.find(guid);
    if (found != Dictionary->GuidToOstrel.end()) return found->second;
    Debug::LogError("[OstrelConverter] FromGUID() - unable to translate GUID '" + guid + "'");
    return nullptr;
}

// The previous dictionary is remembered even when none is given; the outer one then stays in
// force. Nested scopes must end in reverse order.
OstrelDictionaryScope::OstrelDictionaryScope(const Ref<OstrelDictionary>& dictionary)
    : previous_(SaveSerializer::GlobalOstrelConverter()->Dictionary) {
    if (dictionary) SaveSerializer::GlobalOstrelConverter()->Dictionary = dictionary;
}

OstrelDictionaryScope::~OstrelDictionaryScope() {
    SaveSerializer::GlobalOstrelConverter()->Dictionary = previous_;
}

} // namespace Qorv
