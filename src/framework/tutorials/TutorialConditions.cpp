/*
 * Lets data ask about tutorials and mark their flags. Some conditions ask the tutorials service,
 * one asks a step list directly, and TutorialCondition compares a number that an AIntReference
 * supplies. The flag classes work on the TutorialFlag itself, after a shared check that it is
 * usable. The flag requirement also listens to the service, so that it can report a change when a
 * tutorial ends.
 */
#include "framework/tutorials/TutorialConditions.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/persistence/remote/RemoteValues.h"
#include "framework/tutorials/ATutorialStepList.h"
#include "framework/tutorials/ITutorialsManager.h"
#include "framework/tutorials/TutorialFlag.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Logs the same error for an unset flag and for one with an empty save ID. Callers test this
// before they touch the flag, so an unset one is never dereferenced.
bool CanBeFound(const Ref<TutorialFlag>& flag) {
    if (flag && !flag->SaveID().empty()) return true;
    Debug::LogError("Missing tutorial flag!");
    return false;
}

} // namespace

REGISTER_TYPE(IsTutorialActiveCondition);
REGISTER_TYPE(HasUncompletedTutorialsCondition);
REGISTER_TYPE(IsTutorialReadyCondition);
REGISTER_TYPE(AIntReference);
REGISTER_TYPE(TutorialCondition);
REGISTER_TYPE(RemoteConfigTutorialCondition);
REGISTER_TYPE(IsTutorialFlagCompleted);
REGISTER_TYPE(MarkTutorialFlagCompleted);

void IsTutorialActiveCondition::Describe(TypeBuilder<IsTutorialActiveCondition>& type) {
    type.Base<ABoolCondition>();
    type.StoredName("TutorialActiveCondition");
}

bool IsTutorialActiveCondition::GetValue() const {
    const auto tutorials = AGame::Service<ITutorialsManager>();
    // No service counts as no tutorial running.
    return tutorials && tutorials->IsTutorialActive();
}

void HasUncompletedTutorialsCondition::Describe(TypeBuilder<HasUncompletedTutorialsCondition>& type) {
    type.Base<ABoolCondition>();
    type.StoredName("UncompletedTutsCond");
}

bool HasUncompletedTutorialsCondition::GetValue() const {
    return AGame::Service<ITutorialsManager>()->HasAnyUncompletedTutorials();
}

void IsTutorialReadyCondition::Describe(TypeBuilder<IsTutorialReadyCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("Tutorial", &IsTutorialReadyCondition::Tutorial_);
}

bool IsTutorialReadyCondition::GetValue() const {
    // The manager isn't asked, so this can be true while another tutorial runs. An unset list is
    // never ready.
    return Tutorial_ && Tutorial_->IsReadyToStart();
}

void TutorialCondition::Describe(TypeBuilder<TutorialCondition>& type) {
    type.Implements<ICondition>();
    type.Field("SourceVal", &TutorialCondition::SourceVal_).Saved("_SourceVal").SavedWas("SourceVal");
    type.Field("ActivationRule", &TutorialCondition::ActivationRule_)
        .Saved("_ActivationRule")
        .SavedWas("ActivationRule");
    type.Field("ActivationVal", &TutorialCondition::ActivationVal_).Saved("_ActivationVal").SavedWas("ActivationVal");
}

bool TutorialCondition::Evaluate(int value) const {
    return ComparisonActivationRuleExtension::CompareValues(ActivationRule_, value, ActivationVal_);
}

BoolActivationRule TutorialCondition::GetPassingBool() const {
    // A switch can only be 0 or 1, so equal answers for both mean that the condition doesn't
    // depend on it. With GreaterOrEqualsTo and 1, 0 fails and 1 passes, which gives IsTrue; with
    // the default 0 both pass, and this throws.
    if (Evaluate(0) == Evaluate(1))
        throw ArgumentException("condition " + (SourceVal_ ? SourceVal_->TypeName() : "NULL") +
                                " always passes, will be skipped");
    return Evaluate(1) ? BoolActivationRule::IsTrue : BoolActivationRule::IsFalse;
}

void RemoteConfigTutorialCondition::Describe(TypeBuilder<RemoteConfigTutorialCondition>& type) {
    type.Base<AIntReference>();
    type.Field("RemoteConfigId", &RemoteConfigTutorialCondition::RemoteConfigId_)
        .Saved("_RemoteConfigId")
        .SavedWas("RemoteConfigId");
}

// The answer may come when this object is long gone.
int RemoteConfigTutorialCondition::GetValue() const {
    // Without an ID the switch reads as off, and nothing is fetched.
    if (RemoteConfigId_.empty()) return 0;
    // The callback shares ownership of the result, so a late answer still writes to living memory;
    // a plain local would be gone by then.
    const auto isOn = std::make_shared<bool>(false);
    RemoteConfigFetcher::GetValue(RemoteConfigId_, [isOn](const RemoteDataValue& value) {
        // A value that can't be read as a bool counts as false.
        bool answer = false;
        *isOn = value.TryGetTypedValue(answer) && answer;
    });
    // Only an answer that arrives during the call above counts. A later one isn't kept for the
    // next call, which asks again.
    return *isOn ? 1 : 0;
}

void IsTutorialFlagCompleted::Describe(TypeBuilder<IsTutorialFlagCompleted>& type) {
    type.Base<ABoolRequirement>();
    type.StoredName("IsTutorialFlagCompleted");
    type.Was("Qorv.Tutorials.IsTutorialFlagCompleted");
    type.Field("Flag", &IsTutorialFlagCompleted::Flag_).Saved("TutorialFlag");
}

bool IsTutorialFlagCompleted::GetValue() const {
    // An unusable flag counts as not completed.
    return CanBeFound(Flag_) && Flag_->IsCompleted();
}

void IsTutorialFlagCompleted::RegisterListeners() {
    // The signal tells of a tutorial's end, not of a flag being written, so a flag marked in the
    // middle of a tutorial is noticed only when that ends.
    AGame::Service<ITutorialsManager>()->TutorialDeactivated().AddListener(
        Bind<&IsTutorialFlagCompleted::DispatchStateChanged>(this).Weak());
}

void IsTutorialFlagCompleted::UnregisterListeners() {
    // The service may already be gone, and then there is nothing to unsubscribe from.
    if (const auto tutorials = AGame::Service<ITutorialsManager>())
        tutorials->TutorialDeactivated().RemoveListener(Bind<&IsTutorialFlagCompleted::DispatchStateChanged>(this));
}

void MarkTutorialFlagCompleted::Describe(TypeBuilder<MarkTutorialFlagCompleted>& type) {
    type.Base<ATutorialAction>();
    type.Was("Qorv.Tutorials.MarkTutorialFlagCompleted, Qorv");
    type.Field("Flag", &MarkTutorialFlagCompleted::Flag_);
}

void MarkTutorialFlagCompleted::Execute() {
    // An unusable flag only leads to the logged error.
    if (CanBeFound(Flag_)) Flag_->IsCompleted(true);
}

} // namespace Qorv
