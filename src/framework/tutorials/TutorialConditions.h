#pragma once
// How other data asks about tutorials, and the action by which a step marks one as done.

#include "framework/data/logic/ACondition.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/tutorials/ATutorialStep.h"

namespace Qorv {

class ATutorialStepList;
class TutorialFlag;

class IsTutorialActiveCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<IsTutorialActiveCondition>& type);

protected:
    bool GetValue() const override;
};

// Needs the tutorials service.
class HasUncompletedTutorialsCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<HasUncompletedTutorialsCondition>& type);

protected:
    bool GetValue() const override;
};

class IsTutorialReadyCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<IsTutorialReadyCondition>& type);

protected:
    bool GetValue() const override;

private:
    Ref<ATutorialStepList> Tutorial_;
};

class AIntReference : public Object {
public:
    static void Describe(TypeBuilder<AIntReference>& type) {}

    virtual int GetValue() const = 0;
};

// Compares a number, 0 without a source.
class TutorialCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<TutorialCondition>& type);

    int CurrentValue() const { return SourceVal_ ? SourceVal_->GetValue() : 0; }
    bool Evaluate() const override { return Evaluate(CurrentValue()); }
    bool Evaluate(int value) const;
    // For a source that is a switch: which of its two values the condition asks for. Throws if it takes both or none.
    BoolActivationRule GetPassingBool() const;

private:
    Ref<AIntReference> SourceVal_;
    ComparisonActivationRule ActivationRule_ = ComparisonActivationRule::GreaterOrEqualsTo;
    int ActivationVal_ = 0;
};

// 1 if the remote data says true, otherwise 0, also while it isn't there yet. Prefer a condition of its own kind.
class RemoteConfigTutorialCondition : public AIntReference {
public:
    static void Describe(TypeBuilder<RemoteConfigTutorialCondition>& type);

    const std::string& RemoteConfigId() const { return RemoteConfigId_; }
    int GetValue() const override;

private:
    std::string RemoteConfigId_;
};

// Evaluated again after every tutorial.
class IsTutorialFlagCompleted : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<IsTutorialFlagCompleted>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    Ref<TutorialFlag> Flag_;
};

class MarkTutorialFlagCompleted : public ATutorialAction {
public:
    static void Describe(TypeBuilder<MarkTutorialFlagCompleted>& type);

    void Execute() override;

private:
    Ref<TutorialFlag> Flag_;
};

} // namespace Qorv
