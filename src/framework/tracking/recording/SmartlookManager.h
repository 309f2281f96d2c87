#pragma once
// The settings and the player's saved state for a service that records sessions, to see how the game is played. No such
// service is connected: nothing evaluates the triggers, and nothing is ever recorded.

#include "framework/core/services/AService.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Qorv {

class SmartlookSettings;

enum class UserTrackedState { Undefined, NotTracked, Tracked };

class UserTrackedStatePersistantVariable : public APersistentStructVariable<UserTrackedState> {
public:
    operator UserTrackedState() { return GetValue(); }
};

class SmartlookManager : public ALoadableServiceManager<SmartlookManager> {
public:
    static void Describe(TypeBuilder<SmartlookManager>& type);

    const Ref<SmartlookSettings>& Settings() const { return Settings_; }
    bool IsRecording() const { return isRecording_; }

    Qorv::UserTrackedState UserTrackedState() const { return UserTrackedStateVariable_->GetValue(); }
    void UserTrackedState(Qorv::UserTrackedState state) { UserTrackedStateVariable_->SetValue(state); }
    // How many sessions have to pass before a trigger may fire again.
    int SessionCooldown() const { return SessionCooldownVariable_->GetValue(); }
    void SessionCooldown(int sessions) { SessionCooldownVariable_->SetValue(sessions); }

protected:
    Task<> LoadRoutine(Action<float> progress) override { return {}; }

private:
    Ref<SmartlookSettings> Settings_;
    Ref<AVariable<Qorv::UserTrackedState>> UserTrackedStateVariable_;
    Ref<AVariable<int>> SessionCooldownVariable_;
    bool isRecording_ = false;
};

} // namespace Qorv
