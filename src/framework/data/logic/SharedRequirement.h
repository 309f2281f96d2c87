#pragma once
// A requirement in a definition of its own, and the stand-in through which many owners refer to it.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/data/logic/ARequirement.h"

namespace Qorv {

class SharedRequirementDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<SharedRequirementDefinition>& type);

    const Ref<IRequirement>& Requirement() const { return Requirement_; }

    // The requirement watches its inputs from when the first owner comes until the last one leaves.
    void AddOwner();
    void RemoveOwner();

protected:
    void PlayModeEnded() override;

private:
    Ref<IRequirement> Requirement_;
    int ownerCount_ = 0;
};

class SharedRequirementDefinitionsTranslator
    : public ADefinitionsTranslator<SharedRequirementDefinition, SharedRequirementDefinitionsTranslator> {};

// Without a requirement to stand in for, it isn't met and has no signal.
class SharedRequirement : public ARequirement {
public:
    static void Describe(TypeBuilder<SharedRequirement>& type);

    Ref<Signal<>> StateChangedSignal() override;
    void RegisterListeners() override;
    void UnregisterListeners() override;
    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

private:
    Ref<IRequirement> Target() const;

    Ref<SharedRequirementDefinition> RequirementDefinition_;
};

} // namespace Qorv
