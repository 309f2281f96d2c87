#pragma once
// One write of a JsonSerializer: walks described values straight into text. Converters get it to write with, tokens
// through the JsonWriter that it is, and whole values through Write.

#include "engine/json/JsonWriter.h"
#include "engine/serialization/ConverterChoice.h"
#include "engine/serialization/JsonSerializer.h"

namespace Engine {

class JsonOutput : public JsonWriter {
public:
    JsonOutput(JsonSerializer& serializer, JsonFormatting formatting);

    JsonSerializer& Serializer() const { return serializer_; }

    template <class T> void Write(const T& value) { Write(TypeOf<T>(), &value); }
    void Write(const Type& type, const void* value);
    // Without a declared class the object gets no "$type", unless the settings ask for it everywhere.
    void WriteObject(const Object* object, const Type* declared);
    void WriteKey(const Type& type, const void* key);

private:
    void Write(const Type& type, const void* value, const SaveRules& rules);
    void WriteObject(const Object* object, const Type* declared, const SaveRules& rules);
    void WriteList(const Type& type, const void* list, const SaveRules& rules);
    void WriteMap(const Type& type, const void* map, const SaveRules& rules);
    void WriteAny(const Any& value);
    void WriteMembers(const Type& type, const void* owner, bool withTypeName);
    void WriteMember(const Field& field, const void* value);
    bool TryConvert(const Type& chosenBy, const Type& type, const void* value);
    bool IsIgnoredLoop(const Type& type, const void* value) const;

    JsonSerializer& serializer_;
    const JsonSerializerSettings& settings_;
    ConverterChoice converters_;
    std::unordered_map<const Type*, std::string> typeNames_;
    std::vector<const Object*> openObjects_;
};

} // namespace Engine
