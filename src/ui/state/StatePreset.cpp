/*
 * Applies stored values to objects when a UI state is entered. A StatePresetField goes through its
 * object presets in order, and ApplyValuePresets hands one target to a list of value presets. Gaps
 * in either list are logged and skipped, so one missing entry doesn't keep the others from being
 * applied.
 */
#include "ui/state/StatePreset.h"

#include "engine/assets/Cloner.h"
#include "engine/reflection/Describe.h"
#include "utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AStateValuePreset);
REGISTER_TYPE(AStatePreset);
REGISTER_TYPE(ObjectStatePreset);

namespace {

// Used for log messages. The object must not be null, which ApplyValuePresets makes sure of before
// it calls this.
std::string NameOf(const Ref<Object>& object) {
    if (const auto component = object.As<Component>()) return component->Name();
    if (const auto sceneObject = object.As<SceneObject>()) return sceneObject->Name();
    return object->ToString();
}

} // namespace

bool AStateValuePreset::IsValidFor(const Ref<Object>& targetObject) const {
    // The null check comes first because the type is read from the object itself.
    return targetObject && IsValidForType(Type::Of(*targetObject));
}

bool AStateValuePreset::IsValidForType(const Type& targetType) const {
    // A type derived from the target type is accepted as well.
    return targetType.IsA(TargetType());
}

Ref<AStateValuePreset> AStateValuePreset::GetCopy() const {
    return Cloner::CopyValue(*this).As<AStateValuePreset>();
}

void ApplyValuePresets(const StateValuePresets& presets, const Ref<Object>& target) {
    // A missing target is passed over silently, unlike a missing preset.
    if (!target) return;
    for (const Ref<AStateValuePreset>& preset : presets) {
        if (preset)
            preset->ApplyTo(target);
        else
            Debug::LogError("Name: " + NameOf(target) + ", Value preset is null!");
    }
}

void AStatePreset::Describe(TypeBuilder<AStatePreset>& type) {
    type.Implements<IStatePreset>();
}

void ObjectStatePreset::Describe(TypeBuilder<ObjectStatePreset>& type) {
    type.Base<AStatePreset>();
    type.Field("Target", &ObjectStatePreset::Target_).Was("target");
    type.Field("ValuePresets", &ObjectStatePreset::ValuePresets_);
}

void StatePresetField::Describe(TypeBuilder<StatePresetField>& type) {
    type.Field("ObjectPresets", &StatePresetField::ObjectPresets_);
}

void StatePresetField::Apply() const {
    for (const Ref<ObjectStatePreset>& preset : ObjectPresets_) {
        if (preset)
            preset->Apply();
        else
            Debug::LogError("Object preset is null!");
    }
}

} // namespace Qorv
