#pragma once
// A requirement in a definition of its own, and the stand-in through which many owners refer to it.

#include "data/definitions/ADefinitionsTranslator.h"
#include "data/logic/ARequirement.h"

namespace Qorv {

class SharedRequirementDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<SharedRequirementDefinition>& type);

    const Ref<IRequirement>& Requirement() const { return Requirement_; }

private:
    Ref<IRequirement> Requirement_;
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
