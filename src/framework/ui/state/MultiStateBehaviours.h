#pragma once
// The two kinds of multi-state behaviour. Of several states with one ID only the first counts.

#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

class StatePreset;

// Each state sets values. Nothing is reset: what a state doesn't name stays as earlier ones left it.
class MultiStatePresetBehaviour : public AMultiStateBehaviour {
public:
    static void Describe(TypeBuilder<MultiStatePresetBehaviour>& type);

    std::vector<std::string> GetAvailableStates() const override;

private:
    bool ShowState(const std::string& stateID) override;

    std::vector<Ref<StatePreset>> StatePresets_;
};

class StagelItem {
public:
    static void Describe(TypeBuilder<StagelItem>& type);

    StagelItem() = default;
    StagelItem(std::string stateID, std::vector<Ref<SceneObject>> targets)
        : StateID_(std::move(stateID)), Targets_(std::move(targets)) {}

    const std::string& StateID() const { return StateID_; }
    const std::vector<Ref<SceneObject>>& Targets() const { return Targets_; }
    void SetActive(bool active) const;

private:
    std::string StateID_;
    std::vector<Ref<SceneObject>> Targets_;
};

// Each state lists the objects that are active in it; those that only other states list are switched off.
class MultiStateStagelBehaviour : public AMultiStateBehaviour {
public:
    static void Describe(TypeBuilder<MultiStateStagelBehaviour>& type);

    std::vector<std::string> GetAvailableStates() const override;

private:
    bool ShowState(const std::string& stateID) override;

    std::vector<StagelItem> StatePresets_;
};

} // namespace Qorv
