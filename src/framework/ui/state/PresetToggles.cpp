/*
 * Applies stored lists of value presets when an on/off state changes. An ObjectToggleStatePreset
 * holds one target with a list for each state, and setting its state applies the matching list.
 * ToggleState and WidescreenToggleState pass their state on to several such presets, the first
 * from a toggle and the second from the screen's shape. The short JSON form is expanded into the
 * same presets at load.
 */
#include "framework/ui/state/PresetToggles.h"

#include "framework/ui/state/ValuePreset.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// "#Icon": {"on": {"color": "#ffffff"}, "off": {"color": "#808080"}}
std::vector<JsonValue> ExpandBothStates(const JsonMember& target) {
    // The presets for "on" and "off" are appended one after the other, not merged, so one target
    // can yield several presets.
    std::vector<JsonValue> presets;
    for (const JsonMember& state : target.value.Members()) {
        // Also catches a value written straight under the target, such as "#A": {"color":
        // "#ffffff"}, where the state level was left out.
        if (state.name != "on" && state.name != "off") throw InvalidDataException("Expected \"on\" or \"off\".");
        const std::string list = state.name == "on" ? "OnStateValuePresets" : "OffStateValuePresets";
        std::ranges::move(ValuePresetKeys::Expand(target.name, state.value, list), std::back_inserter(presets));
    }
    return presets;
}

} // namespace

REGISTER_TYPE(ObjectToggleStatePreset);
void ObjectToggleStatePreset::Describe(TypeBuilder<ObjectToggleStatePreset>& type) {
    type.Implements<IToggleable>();
    type.Field("Target", &ObjectToggleStatePreset::Target_).Was("target");
    type.Field("OnStateValuePresets", &ObjectToggleStatePreset::OnStateValuePresets_);
    type.Field("OffStateValuePresets", &ObjectToggleStatePreset::OffStateValuePresets_);
    type.Field("state", &ObjectToggleStatePreset::state_);
    // Lets a list of these be written as an object keyed by target as well as a plain array.
    type.KeyedForm(ExpandBothStates);
}

void ObjectToggleStatePreset::State(bool state) {
    // Stored before UpdateState, which picks the list by it. There is no test for a change, so
    // setting the same state again applies its list again.
    state_ = state;
    UpdateState();
}

void ObjectToggleStatePreset::UpdateState() {
    const StateValuePresets& presets = state_ ? OnStateValuePresets_ : OffStateValuePresets_;
    // Without a target nothing is applied or logged; the log line below needs the target for its
    // name. An empty entry is logged with its index and the later ones still apply.
    for (int index = 0; Target_ && index < std::ssize(presets); ++index) {
        if (presets[index])
            presets[index]->ApplyTo(Target_);
        else
            Debug::LogErrorFormat(Target_, "{0}Value preset in '{1}' at index {2} is null!", Log::I(this),
                                  NameOfTarget(Target_), index);
    }
}

REGISTER_TYPE(ToggleState);
void ToggleState::Describe(TypeBuilder<ToggleState>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("Presets", &ToggleState::Presets_).Was("ObjectToggleStatePreset");
}

void ToggleState::UpdateState(bool) {
    // The presets keep their own state as well, so this hands it to them instead of applying
    // values itself.
    for (const Ref<ObjectToggleStatePreset>& preset : Presets_)
        if (preset) preset->State(State());
}

REGISTER_TYPE(ToggleObjectState);
void ToggleObjectState::Describe(TypeBuilder<ToggleObjectState>& type) {
    type.Base<Component>();
    type.Implements<IToggleable>();
    type.Field("Preset", &ToggleObjectState::Preset_).Was("objectToggleStatePreset");
}

REGISTER_TYPE(WidescreenToggleState);
void WidescreenToggleState::Describe(TypeBuilder<WidescreenToggleState>& type) {
    type.Base<AWidescreenResponsiveBehaviour>();
    type.Field("Presets", &WidescreenToggleState::Presets_).Was("ObjectToggleStatePreset");
}

void WidescreenToggleState::OnWidescreenStateChange(bool state) {
    for (const Ref<ObjectToggleStatePreset>& preset : Presets_)
        if (preset) preset->State(state);
}

} // namespace Qorv
