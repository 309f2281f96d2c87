/*
 * Finds the state with the requested ID and shows it, either by applying its preset or by
 * switching objects on and off. An unknown ID is logged and changes nothing on the view, though
 * the base class has stored it by then.
 */
#include "framework/ui/state/MultiStateBehaviours.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/StatePreset.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(MultiStatePresetBehaviour);
void MultiStatePresetBehaviour::Describe(TypeBuilder<MultiStatePresetBehaviour>& type) {
    type.Base<AMultiStateBehaviour>();
    type.Field("StatePresets", &MultiStatePresetBehaviour::StatePresets_).Was("statePresets");
}

std::vector<std::string> MultiStatePresetBehaviour::GetAvailableStates() const {
    std::vector<std::string> ids;
    // Empty slots are left out, but an ID that occurs twice is listed twice, even though ShowState
    // reaches only the first.
    for (const Ref<StatePreset>& state : StatePresets_)
        if (state) ids.push_back(state->StateID());
    return ids;
}

bool MultiStatePresetBehaviour::ShowState(const std::string& stateID) {
    for (const Ref<StatePreset>& state : StatePresets_) {
        if (!state || state->StateID() != stateID) continue;
        state->Apply();
        // Stops at the first match, so a later preset with the same ID isn't applied on top.
        return true;
    }
    Debug::LogErrorFormat(this, "[MultiStateBehaviour] No state with ID '{0}' at object '{1}'", stateID,
                          GetObject().Path());
    return false;
}

void StagelItem::Describe(TypeBuilder<StagelItem>& type) {
    type.Field("StateID", &StagelItem::StateID_).Was("stateID");
    type.Field("Targets", &StagelItem::Targets_).Was("targets");
    type.KeyedForm("StateID", "Targets");
}

void StagelItem::SetActive(bool active) const {
    for (const Ref<SceneObject>& target : Targets_)
        if (target) target->SetActive(active);
}

REGISTER_TYPE(MultiStateStagelBehaviour);
void MultiStateStagelBehaviour::Describe(TypeBuilder<MultiStateStagelBehaviour>& type) {
    type.Base<AMultiStateBehaviour>();
    type.Field("StatePresets", &MultiStateStagelBehaviour::StatePresets_).Was("statePresets");
}

std::vector<std::string> MultiStateStagelBehaviour::GetAvailableStates() const {
    std::vector<std::string> ids;
    for (const StagelItem& state : StatePresets_)
        ids.push_back(state.StateID());
    return ids;
}

bool MultiStateStagelBehaviour::ShowState(const std::string& stateID) {
    const auto chosen = std::ranges::find(StatePresets_, stateID, &StagelItem::StateID);
    // Checked before anything is switched off, so that an unknown ID leaves the objects as they
    // were.
    if (chosen == StatePresets_.end()) {
        Debug::LogErrorFormat(this, "[MultiStateBehaviour] No state with ID '{0}' at {1}", stateID, Name());
        return false;
    }
    // Everything goes off before the chosen state goes on, because states may share objects. If A
    // lists x and y, and B lists y and z, choosing A switches off all three and then x and y back
    // on. In the other order, B would take y away again.
    for (const StagelItem& state : StatePresets_)
        state.SetActive(false);
    chosen->SetActive(true);
    return true;
}

} // namespace Qorv
