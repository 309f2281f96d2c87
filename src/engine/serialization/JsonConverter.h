#pragma once
// Takes the writing and reading of some values out of the serializer's hands. A converter stands in the serializer's
// settings, or on one member: type.Saved("D", &Container::items_).With<ItemListConverter>().

#include "engine/serialization/JsonInput.h"
#include "engine/serialization/JsonOutput.h"

namespace Engine {

class JsonConverter {
public:
    virtual ~JsonConverter() = default;

    // For a reference, `type` is the class of its object, or the declared class where there is no object yet. The
    // answer is remembered until the end of the operation.
    virtual bool CanConvert(const Type& type) const = 0;
    // Asked before each use; after a no, the serializer treats that value in its own way.
    virtual bool CanRead() { return true; }
    virtual bool CanWrite() { return true; }
    // A list of converters needs only one of each kind.
    virtual bool IsSameKindAs(const JsonConverter& other) const { return typeid(other) == typeid(*this); }

    virtual void WriteJson(JsonOutput& output, const Type& type, const void* value) = 0;
    virtual void ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* value) = 0;
};

// For values of exactly one type.
template <class T> class TypedJsonConverter : public JsonConverter {
public:
    bool CanConvert(const Type& type) const override { return type.Info() == typeid(T); }

    virtual void WriteJson(JsonOutput& output, const T& value) = 0;
    virtual void ReadJson(JsonInput& input, const JsonValue& json, T& value) = 0;

private:
    void WriteJson(JsonOutput& output, const Type& type, const void* value) final {
        WriteJson(output, *static_cast<const T*>(value));
    }
    void ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* value) final {
        ReadJson(input, json, *static_cast<T*>(value));
    }
};

// For references. If it writes texts, its objects can also be the keys of maps.
class ObjectJsonConverter : public JsonConverter {
public:
    virtual void WriteJson(JsonOutput& output, Object* object) = 0;
    virtual Ref<Object> ReadJson(JsonInput& input, const JsonValue& json) = 0;

private:
    void WriteJson(JsonOutput& output, const Type& type, const void* value) final;
    void ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* value) final;
};

} // namespace Engine
