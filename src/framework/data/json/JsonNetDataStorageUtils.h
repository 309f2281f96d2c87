#pragma once
// JSON in the form of saves, for code outside the storages: persistent variables, cloud saves, remote data.
// Errors of a read are thrown. Only a missing member under SaveSerializer::WarnAboutMissingMember is logged instead;
// the read then gives nothing, or leaves its target filled up to that member.

#include "framework/data/json/OstrelConverter.h"
#include "framework/data/json/SaveSerializer.h"

namespace Qorv::JsonNetDataStorageUtils {

JsonSerializerSettings CreateSerializerSettings();
JsonSerializer& GetJsonSerializer();

// A Ref is written with "$type" if its object is of a derived class; an object itself never is.
template <class T>
std::string Serialize(const T& target, JsonFormatting formatting = JsonFormatting::Compact,
                      const Ref<OstrelDictionary>& dictionary = nullptr) {
    const OstrelDictionaryScope scope(dictionary);
    return GetJsonSerializer().Serialize(target, formatting);
}

// False if a missing member ended the read.
bool DeserializeOrPopulate(FunctionRef<void(JsonSerializer&)> read, const Ref<OstrelDictionary>& dictionary = nullptr);

// An object is asked for as its Ref.
template <class T> T Deserialize(const JsonSource& data, const Ref<OstrelDictionary>& dictionary = nullptr) {
    T result{};
    DeserializeOrPopulate([&](JsonSerializer& serializer) { result = serializer.Deserialize<T>(data); }, dictionary);
    return result;
}
Ref<Object> Deserialize(const JsonSource& data, const Type& type);

template <class T> bool Populate(const JsonSource& data, T& target, const Ref<OstrelDictionary>& dictionary = nullptr) {
    return DeserializeOrPopulate([&](JsonSerializer& serializer) { serializer.Populate(data, target); }, dictionary);
}

// These two answer true whenever they return.
template <class T>
bool TryDeserialize(const JsonSource& data, T& result, const Ref<OstrelDictionary>& dictionary = nullptr) {
    result = Deserialize<T>(data, dictionary);
    return true;
}
template <class T>
bool TryPopulate(const JsonSource& data, T& target, const Ref<OstrelDictionary>& dictionary = nullptr) {
    Populate(data, target, dictionary);
    return true;
}

// The first text under that name, at any depth. A damaged text is an error only if the break comes first.
std::optional<std::string> PreloadStringValue(std::string_view data, std::string_view propertyName);

} // namespace Qorv::JsonNetDataStorageUtils
