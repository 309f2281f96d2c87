#pragma once
// Turns a list of weighted requirements into one unlocked state and one progress, and follows them from Initialize
// until Terminate. It locks again when a requirement is no longer met; only the persistent kind doesn't.

#include "framework/data/logic/IRequirement.h"

namespace Qorv {

struct WeightedRequirementEntry {
    static void Describe(TypeBuilder<WeightedRequirementEntry>& type);

    Ref<IRequirement> Requirement;
    float ProgressWeight = 1;
};

class BaseUnlocker : public Object {
public:
    static void Describe(TypeBuilder<BaseUnlocker>& type);

    // May already announce the unlock.
    virtual void Initialize();
    // Locks silently.
    virtual void Terminate();

    bool IsUnlocked() const { return isUnlocked_; }
    float UnlockProgress() const { return unlockProgress_; }

    // In the order in which they are raised.
    Signal<>& UnlockProgressChangedSignal() { return unlockProgressChangedSignal_; }
    Signal<>& UnlockedStateChangedSignal() { return unlockedStateChangedSignal_; }
    Signal<>& UnlockedSignal() { return unlockedSignal_; }

protected:
    virtual void OnUnlockedStateChanged() { unlockedStateChangedSignal_.Dispatch(); }
    virtual void OnNewlyUnlocked() { unlockedSignal_.Dispatch(); }
    void UnregisterListeners();

    bool isUnlocked_ = false;
    float unlockProgress_ = 0;

private:
    void UpdateState();
    void EvaluateRequirements();

    std::vector<WeightedRequirementEntry> UnlockRequirements_;
    bool isWatching_ = false;
    Signal<> unlockProgressChangedSignal_;
    Signal<> unlockedStateChangedSignal_;
    Signal<> unlockedSignal_;
};

// Once unlocked it stops watching, and stays unlocked across restarts. Its subclass decides where that is stored.
class APersistentUnlocker : public BaseUnlocker {
public:
    void Initialize() override;

protected:
    virtual bool GetSavedState() const = 0;
    virtual void SetSavedState(bool isUnlocked) = 0;

    void OnUnlockedStateChanged() override;
    void OnNewlyUnlocked() override;
};

} // namespace Qorv
