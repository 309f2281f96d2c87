/*
 * Binds the objects of one player to shared reference assets while a storyboard is built.
 * WhileAssigned puts a temporary value on each reference, runs the build, during which segments
 * read those values back, and then clears them. The bound value is stored in the asset itself, so
 * two value sets that use the same reference must not be assigned at the same time.
 */
#include "framework/ui/tweens/TweenObjectReference.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TweenObjectReference);

namespace {

// Turns the map form into the preset list: {"a": "#B"} becomes {"Presets": [{"Reference": "a",
// "Value": "#B"}]}. A key named "Presets" marks the long form, which is returned unchanged.
JsonValue ExpandValueSet(const JsonValue& json) {
    if (json.Find("Presets")) return json;
    JsonValue presets = JsonValue::Array();
    for (const JsonMember& member : json.Members())
        presets.Add(JsonValue::Object({{"Reference", member.name}, {"Value", member.value}}));
    return JsonValue::Object({{"Presets", presets}});
}

} // namespace

Ref<Object> TweenTargetOfKind(const Ref<Object>& object, const Type& kind) {
    // Null comes back as null. The kind Object accepts any object, so a scene object then stays
    // itself and is not searched for a component.
    if (!object || kind.Info() == typeid(Object) || Type::Of(*object).IsA(kind)) return object;
    const Ref<SceneObject> sceneObject = object.As<SceneObject>();
    return sceneObject ? sceneObject->GetComponent(kind) : nullptr;
}

void TweenObjectReference::Describe(TypeBuilder<TweenObjectReference>& type) {
    type.Base<DataAsset>();
    type.Field("ValueType", &TweenObjectReference::ValueType_);
}

void TweenObjectReference::SetTempValue(const Ref<Object>& value) {
    const Type& kind = ValueType() ? *ValueType() : TypeOf<Object>();
    // Assigned before the checks below, so a missing or unfitting value also replaces an earlier
    // binding with none.
    tempValue_ = TweenTargetOfKind(value, kind);
    if (!value)
        Debug::LogWarning("[TweenObjectReference] Value is null for type " + kind.Name(), this);
    else if (!tempValue_)
        Debug::LogErrorFormat(this, "[TweenObjectReference] {0} is not compatible with the defined value type {1}",
                              value->TypeName(), kind.Name());
}

void TweenObjectReferenceValueSet::ReferencePreset::Describe(TypeBuilder<ReferencePreset>& type) {
    type.Field("Reference", &ReferencePreset::Reference_);
    type.Field("Value", &ReferencePreset::Value_);
}

void TweenObjectReferenceValueSet::Describe(TypeBuilder<TweenObjectReferenceValueSet>& type) {
    type.Field("Presets", &TweenObjectReferenceValueSet::Presets_);
    type.ShortForm(&ExpandValueSet);
}

void TweenObjectReferenceValueSet::WhileAssigned(FunctionRef<void()> build) const {
    // Declared before the assignment, so that the references are cleared even if assigning or
    // building throws.
    const Finally clear([&] { ClearTempReferences(); });
    AssignTempReferences();
    build();
}

void TweenObjectReferenceValueSet::AssignTempReferences() const {
    for (const ReferencePreset& preset : Presets_)
        if (preset.Reference()) preset.Reference()->SetTempValue(preset.Value());
}

void TweenObjectReferenceValueSet::ClearTempReferences() const {
    for (const ReferencePreset& preset : Presets_)
        if (preset.Reference()) preset.Reference()->ClearTempValue();
}

bool TweenObjectReferenceValueSet::TryGetPreset(const Ref<TweenObjectReference>& reference,
                                                ReferencePreset& preset) const {
    const auto found = std::ranges::find(Presets_, reference, &ReferencePreset::Reference);
    if (found == Presets_.end()) return false;
    preset = *found;
    return true;
}

TweenReferencesDictionary TweenObjectReferenceValueSet::GetReferencesDictionary() const {
    TweenReferencesDictionary values;
    // emplace keeps the first value when a reference is listed twice.
    for (const ReferencePreset& preset : Presets_)
        if (preset.Reference()) values.emplace(preset.Reference(), preset.Value());
    return values;
}

} // namespace Qorv
