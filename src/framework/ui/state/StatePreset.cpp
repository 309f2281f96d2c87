/*
 * Applies stored values to objects at three levels: a state runs through its object presets, each
 * of these runs through its value presets, and each value preset sets something on the target.
 * Empty entries are logged at both list levels and the rest still apply. StatePresetBehaviour puts
 * one state on a component so that others can apply it, and the Describe methods give the form in
 * which all this is loaded.
 */
#include "framework/ui/state/StatePreset.h"

#include "engine/assets/Cloner.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/state/ValuePreset.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AStateValuePreset);
REGISTER_TYPE(AStatePreset);
REGISTER_TYPE(ObjectStatePreset);
REGISTER_TYPE(BaseStatePreset);
REGISTER_TYPE(StatePreset);
REGISTER_TYPE(StatePresetBehaviour);

namespace {

// Shared by StatePresetField and BaseStatePreset, which hold the same kind of list but have no
// common base.
void ApplyObjectPresets(const std::vector<Ref<ObjectStatePreset>>& presets) {
    for (const Ref<ObjectStatePreset>& preset : presets) {
        if (preset)
            preset->Apply();
        else
            Debug::LogError("Object preset is null!");
    }
}

} // namespace

bool AStateValuePreset::IsValidFor(const Ref<Object>& targetObject) const {
    // The null check has to come first, because the type is read from the object itself.
    return targetObject && IsValidForType(Type::Of(*targetObject));
}

bool AStateValuePreset::IsValidForType(const Type& targetType) const {
    return targetType.IsA(TargetType());
}

Ref<AStateValuePreset> AStateValuePreset::GetCopy() const {
    return Cloner::CopyValue(*this).As<AStateValuePreset>();
}

void ApplyValuePresets(const StateValuePresets& presets, const Ref<Object>& target) {
    // Also guards the log line below, as NameOfTarget dereferences its argument. Without a target,
    // empty entries therefore go unreported.
    if (!target) return;
    for (const Ref<AStateValuePreset>& preset : presets) {
        if (preset)
            preset->ApplyTo(target);
        else
            Debug::LogError("Name: " + NameOfTarget(target) + ", Value preset is null!");
    }
}

void AStatePreset::Describe(TypeBuilder<AStatePreset>& type) {
    type.Implements<IStatePreset>();
}

void ObjectStatePreset::Describe(TypeBuilder<ObjectStatePreset>& type) {
    type.Base<AStatePreset>();
    type.Field("Target", &ObjectStatePreset::Target_).Was("target");
    type.Field("ValuePresets", &ObjectStatePreset::ValuePresets_);
    // The key names the target and the value holds what to set on it. The last argument has to
    // match the field name "ValuePresets" registered above.
    type.KeyedForm(
        [](const JsonMember& member) { return ValuePresetKeys::Expand(member.name, member.value, "ValuePresets"); });
}

void StatePresetField::Describe(TypeBuilder<StatePresetField>& type) {
    type.Field("ObjectPresets", &StatePresetField::ObjectPresets_);
}

void StatePresetField::Apply() const {
    ApplyObjectPresets(ObjectPresets_);
}

void BaseStatePreset::Describe(TypeBuilder<BaseStatePreset>& type) {
    type.Base<AStatePreset>();
    type.Field("ObjectPresets", &BaseStatePreset::ObjectPresets_);
}

void BaseStatePreset::Apply() const {
    ApplyObjectPresets(ObjectPresets_);
}

void StatePreset::Describe(TypeBuilder<StatePreset>& type) {
    type.Base<BaseStatePreset>();
    type.Field("StateID", &StatePreset::StateID_);
    // The key becomes the StateID and the value its object presets, as in "Open": {"#A": {"width":
    // 200}}.
    type.KeyedForm("StateID", "ObjectPresets");
}

void StatePresetBehaviour::Describe(TypeBuilder<StatePresetBehaviour>& type) {
    type.Base<Component>();
    type.Implements<IStatePreset>();
    type.Field("statePreset", &StatePresetBehaviour::statePreset_);
    // Registered by name so that it can be picked as a call in data, such as for a button's click.
    type.Method<&StatePresetBehaviour::Apply>("Apply");
}

void StatePresetBehaviour::Apply() const {
    if (statePreset_) statePreset_->Apply();
}

std::string NameOfTarget(const Ref<Object>& target) {
    // A component is named by its own Name() and a scene object by its; anything else falls back
    // to ToString(), which needs a target that is not null.
    if (const auto component = target.As<Component>()) return component->Name();
    if (const auto sceneObject = target.As<SceneObject>()) return sceneObject->Name();
    return target->ToString();
}

} // namespace Qorv
