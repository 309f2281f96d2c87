#pragma once
// Three converters for single members, `.With<DictionaryConverter>()`, through which remote data changes the objects
// that are there instead of replacing them. New keys add entries; entries that the JSON doesn't name stay.

#include "engine/Engine.h"
#include "engine/serialization/JsonConverter.h"

namespace Qorv {

// For a map.
class DictionaryConverter : public JsonConverter {
public:
    bool CanConvert(const Type& type) const override { return true; }
    void WriteJson(JsonOutput& output, const Type& type, const void* map) override { output.Write(type, map); }
    void ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* map) override;
};

// For a reference: its object keeps the members that the JSON doesn't name.
class InPlaceConverter : public JsonConverter {
public:
    bool CanConvert(const Type& type) const override { return true; }
    void WriteJson(JsonOutput& output, const Type& type, const void* value) override { output.Write(type, value); }
    void ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* value) override {
        input.Read(json, type, value, ObjectCreationHandling::Reuse);
    }
};

class IListAsDictionaryJsonItem {
public:
    virtual ~IListAsDictionaryJsonItem() = default;
    virtual std::string ID() const = 0;
};

// For a list of references to such items, which stands in JSON as an object with each item under its ID.
class ListAsDictionaryConverter : public JsonConverter {
public:
    bool CanConvert(const Type& type) const override;
    void WriteJson(JsonOutput& output, const Type& type, const void* list) override;
    void ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* list) override;
};

} // namespace Qorv
