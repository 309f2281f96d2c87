#pragma once
// The converters that translators offer to the save serializer.

#include "engine/serialization/JsonConverter.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

// What both have in common: they stand for one class or interface, and ask one translator.
class ATranslatingConverter : public ObjectJsonConverter {
public:
    ATranslatingConverter(const Type& convertedType, WeakRef<IDefinitionsTranslator> translator);

    bool CanConvert(const Type& type) const override { return type.IsA(convertedType_); }
    bool IsSameKindAs(const JsonConverter& other) const override;

protected:
    void WriteSaveID(JsonOutput& output, const ISavedDefinition& definition, std::string_view definitionName) const;

    const Type& convertedType_;
    WeakRef<IDefinitionsTranslator> translator_;
};

// Writes a definition as its save ID and none as "", for values and for the keys of maps alike.
class DefinitionsConverter : public ATranslatingConverter {
public:
    using ATranslatingConverter::ATranslatingConverter;

    bool CanRead() override;
    bool CanWrite() override { return CanRead(); }
    void WriteJson(JsonOutput& output, Object* object) override;
    Ref<Object> ReadJson(JsonInput& input, const JsonValue& json) override;
};

// For an interface that definitions and plain objects both have: writes the first as save IDs, the others in full.
class InterfaceConverter : public ATranslatingConverter {
public:
    InterfaceConverter(const Type& interface, const Type& definitionType, WeakRef<IDefinitionsTranslator> translator);

    bool CanRead() override { return !isStandingAside_; }
    bool CanWrite() override { return !isStandingAside_; }
    void WriteJson(JsonOutput& output, Object* object) override;
    Ref<Object> ReadJson(JsonInput& input, const JsonValue& json) override;

private:
    // Lets the serializer do the work itself, with "$type" on every object.
    void StandAside(JsonSerializer& serializer, FunctionRef<void()> work);

    const Type& definitionType_;
    bool isStandingAside_ = false;
};

} // namespace Qorv
