#pragma once
// Switches a view among named states: locked, available, claimed. Code only names the state, by a text or by a member
// of an enumeration; what it looks like is up to the view's author. The stored state is applied at creation.

#include "engine/Engine.h"
#include "engine/reflection/Enum.h"

namespace Qorv {

class AMultiStateBehaviour : public Component {
public:
    static void Describe(TypeBuilder<AMultiStateBehaviour>& type);

    // The last that was asked for, also if there is no such state.
    const std::string& CurrentState() const { return CurrentState_; }
    void CurrentState(std::string stateID) { ApplyState(std::move(stateID)); }

    // False, with an error in the log, if there is no such state.
    bool ApplyState(std::string stateID);
    template <Enumeration E> bool ApplyState(E stateID) { return ApplyState(Engine::ToString(stateID)); }

    virtual std::vector<std::string> GetAvailableStates() const = 0;

protected:
    virtual bool ShowState(const std::string& stateID) = 0;
    void OnCreate() override { ApplyState(CurrentState_); }

private:
    std::string CurrentState_;
};

} // namespace Qorv
