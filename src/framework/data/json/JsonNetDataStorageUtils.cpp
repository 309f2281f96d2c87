/*
 * Runs reads on the shared save serializer while a caller's asset dictionary is in force. Typed
 * reads pass their work as a callback to DeserializeOrPopulate, which sorts a missing member from
 * other errors. PreloadStringValue goes without the serializer and searches the parsed tree.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv::JsonNetDataStorageUtils {
namespace {

// Searches depth first in document order: in {"a":{"id":"x"},"id":"y"} the name "id" gives "x". A
// value under the right name that isn't a string is no match, but is still searched inside.
const JsonValue* FindString(const JsonValue& json, std::string_view name) {
    for (std::size_t index = 0; index < json.Size(); ++index) {
        const JsonValue& value = json.IsArray() ? json[index] : json.Members()[index].value;
        if (json.IsObject() && value.IsString() && json.Members()[index].name == name) return &value;
        if (const JsonValue* inner = FindString(value, name)) return inner;
    }
    return nullptr;
}

} // namespace

JsonSerializerSettings CreateSerializerSettings() {
    return SaveSerializer::CreateJsonSerializerSettings();
}

JsonSerializer& GetJsonSerializer() {
    return SaveSerializer::GlobalJsonSerializer();
}

bool DeserializeOrPopulate(FunctionRef<void(JsonSerializer&)> read, const Ref<OstrelDictionary>& dictionary) {
    JsonSerializer& serializer = GetJsonSerializer();
    const OstrelDictionaryScope scope(dictionary);
    const std::exception_ptr missingMember = SaveSerializer::ReadCheckingMembers(serializer, [&] { read(serializer); });
    if (missingMember) Debug::LogWarning(Log::I("JsonNetDataStorageUtils") + MessageOf(missingMember));
    return !missingMember;
}

// If a missing member ends the read, the assignment is never reached and the result stays null.
Ref<Object> Deserialize(const JsonSource& data, const Type& type) {
    Ref<Object> result;
    DeserializeOrPopulate([&](JsonSerializer& serializer) { result = serializer.DeserializeObject(data, type); });
    return result;
}

std::optional<std::string> PreloadStringValue(std::string_view data, std::string_view propertyName) {
    const JsonSource source(data);
    if (const JsonValue* found = FindString(source.Root(), propertyName)) return found->AsString();
    if (!source.Damage().empty()) throw JsonReaderException(source.Damage());
    return std::nullopt;
}

} // namespace Qorv::JsonNetDataStorageUtils
