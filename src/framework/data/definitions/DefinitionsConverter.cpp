/*
 * Turns definitions into save IDs on writing and asks a translator for them on reading.
 * DefinitionsConverter handles definitions alone, while InterfaceConverter passes whatever is no
 * definition back to the serializer. Each can decline through CanRead and CanWrite, which is how
 * the serializer gets to do an object itself.
 */
#include "framework/data/definitions/DefinitionsConverter.h"

#include "framework/data/json/SaveSerializer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

ATranslatingConverter::ATranslatingConverter(const Type& convertedType, WeakRef<IDefinitionsTranslator> translator)
    : convertedType_(convertedType), translator_(std::move(translator)) {}

// The base check comes first because the cast relies on it. Types are compared by address.
bool ATranslatingConverter::IsSameKindAs(const JsonConverter& other) const {
    return JsonConverter::IsSameKindAs(other) &&
           &static_cast<const ATranslatingConverter&>(other).convertedType_ == &convertedType_;
}

// An empty ID is reported but still written, so the output gets a string in either case.
void ATranslatingConverter::WriteSaveID(JsonOutput& output, const ISavedDefinition& definition,
                                        std::string_view definitionName) const {
    if (definition.SaveID().empty())
        Debug::LogErrorFormat("[{0}<{1}>] Definition '{2}' has null or empty SaveID - will not be saved!",
                              TypeName(typeid(*this)), convertedType_.Name(), definitionName);
    output.String(definition.SaveID());
}

// Asking uses up the flag: after a disable the first call returns false and the next returns true.
// CanWrite shares this, so an extra call to either changes what the next one answers.
bool DefinitionsConverter::CanRead() {
    const bool isDisabled = DefinitionsConverterUtility::IsDisabled();
    DefinitionsConverterUtility::IsDisabled(false);
    return !isDisabled;
}

void DefinitionsConverter::WriteJson(JsonOutput& output, Object* object) {
    if (!object) return output.String("");
    WriteSaveID(output, dynamic_cast<ISavedDefinition&>(*object), static_cast<DataAsset&>(*object).Name());
}

// Only JSON null is answered here; an empty string goes to the translator like any other ID.
Ref<Object> DefinitionsConverter::ReadJson(JsonInput& input, const JsonValue& json) {
    if (json.IsNull()) return nullptr;
    if (!json.IsString())
        throw JsonSerializationException(
            Format("Expected the save ID of a {0}. Path '{1}'.", convertedType_.Name(), input.Path()));
    return translator_->Translate(json.AsString());
}

InterfaceConverter::InterfaceConverter(const Type& interface, const Type& definitionType,
                                       WeakRef<IDefinitionsTranslator> translator)
    : ATranslatingConverter(interface, std::move(translator)), definitionType_(definitionType) {}

void InterfaceConverter::WriteJson(JsonOutput& output, Object* object) {
    if (object && Type::Of(*object).IsA(definitionType_))
        return WriteSaveID(output, dynamic_cast<ISavedDefinition&>(*object), object->TypeName());
    StandAside(output.Serializer(), [&] { output.WriteObject(object, &convertedType_); });
}

// Whatever the translator yields no object for goes to the serializer, an unknown ID included.
Ref<Object> InterfaceConverter::ReadJson(JsonInput& input, const JsonValue& json) {
    if (json.IsString() && json.AsString().empty()) return nullptr; // It was a definition without an ID.
    Ref<Object> object = json.IsString() ? translator_->Translate(json.AsString()) : nullptr;
    if (!object) StandAside(input.Serializer(), [&] { object = input.ReadObject(json, convertedType_); });
    return object;
}

// While the flag is up this converter declines, so the serializer doesn't choose it again for the
// same object and recurse without end.
void InterfaceConverter::StandAside(JsonSerializer& serializer, FunctionRef<void()> work) {
    TypeNameHandling& handling = serializer.Settings().typeNameHandling;
    // The capture already switches the handling. The setting belongs to the serializer, so it is
    // put back even if the work throws; otherwise later objects would be written with the changed
    // handling.
    const Finally restore([&, usual = std::exchange(handling, TypeNameHandling::Objects)] {
        handling = usual;
        isStandingAside_ = false;
    });
    isStandingAside_ = true;
    work();
}

} // namespace Qorv
