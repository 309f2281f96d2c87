/*
 * Watches the weighted requirements and evaluates all of them again whenever one reports a change.
 * UpdateState compares the outcome with the previous one and raises signals only for what differs.
 * The persistent kind starts out unlocked if its saved state says so, and otherwise follows the
 * same path until its first unlock.
 */
#include "framework/data/logic/BaseUnlocker.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BaseUnlocker);
REGISTER_TYPE(APersistentUnlocker);

void WeightedRequirementEntry::Describe(TypeBuilder<WeightedRequirementEntry>& type) {
    type.Field("Requirement", &WeightedRequirementEntry::Requirement);
    type.Field("ProgressWeight", &WeightedRequirementEntry::ProgressWeight);
}

void BaseUnlocker::Describe(TypeBuilder<BaseUnlocker>& type) {
    type.Field("UnlockRequirements", &BaseUnlocker::UnlockRequirements_);
}

void BaseUnlocker::Initialize() {
    isWatching_ = true;
    for (const WeightedRequirementEntry& entry : UnlockRequirements_)
        Watch(entry.Requirement, Bind<&BaseUnlocker::UpdateState>(this));
    // Evaluates once at the start, since requirements that are already met may never report a
    // change.
    UpdateState();
}

void BaseUnlocker::Terminate() {
    UnregisterListeners();
    isUnlocked_ = false;
    unlockProgress_ = 0;
}

void BaseUnlocker::UnregisterListeners() {
    // One time too many would cut a shared requirement off from its other owners.
    if (!std::exchange(isWatching_, false)) return;
    for (const WeightedRequirementEntry& entry : UnlockRequirements_)
        Unwatch(entry.Requirement, Bind<&BaseUnlocker::UpdateState>(this));
}

void BaseUnlocker::UpdateState() {
    const bool wasUnlocked = isUnlocked_;
    const float oldProgress = unlockProgress_;
    // Sets state and progress together before any signal goes out, so listeners see a matching
    // pair.
    EvaluateRequirements();
    if (unlockProgress_ != oldProgress) unlockProgressChangedSignal_.Dispatch();
    if (isUnlocked_ == wasUnlocked) return;
    OnUnlockedStateChanged();
    if (isUnlocked_) OnNewlyUnlocked();
}

void BaseUnlocker::EvaluateRequirements() {
    bool areAllMet = true;
    float weightedSum = 0;
    float totalWeight = 0;
    for (const auto& [requirement, weight] : UnlockRequirements_) {
        // A missing requirement neither blocks the unlock nor counts towards the progress.
        if (!requirement) continue;
        bool isMet = false;
        float progress = 0;
        requirement->Evaluate(isMet, progress);
        areAllMet &= isMet;
        weightedSum += weight * Math::Clamp01(progress);
        totalWeight += weight;
    }
    isUnlocked_ = areAllMet;
    // Weights 1 and 3 with progress 1 and 0.5 give 2.5 / 4 = 0.625. Without any weight the
    // progress follows the verdict, so an empty list is unlocked with progress 1.
    unlockProgress_ = totalWeight > 0 ? weightedSum / totalWeight : areAllMet ? 1 : 0;
}

void APersistentUnlocker::Initialize() {
    // With a saved unlock nothing is watched, and only the state change is announced, not a new
    // unlock.
    if (!GetSavedState()) return BaseUnlocker::Initialize();
    isUnlocked_ = true;
    unlockProgress_ = 1;
    UnlockedStateChangedSignal().Dispatch();
}

void APersistentUnlocker::OnUnlockedStateChanged() {
    // Stored before the signal goes out, so listeners already find the saved state.
    SetSavedState(true);
    BaseUnlocker::OnUnlockedStateChanged();
}

void APersistentUnlocker::OnNewlyUnlocked() {
    BaseUnlocker::OnNewlyUnlocked();
    UnregisterListeners();
}

} // namespace Qorv
